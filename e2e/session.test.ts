import { expect, fill, open, signedIn, test } from './app'

test('a password sign-in lands on the messages tab and survives a restart', async ({ page }) => {
  await page.goto('/')
  await fill(page, '请输入手机号', '13800000002')
  await fill(page, '请输入密码', 'tessaro123')
  await page.locator('.wd-button', { hasText: '登录' }).click()
  await expect(page).toHaveURL(/pages\/chat\/index/)
  await page.goto('/')
  await expect(page).toHaveURL(/pages\/chat\/index/)
})

test('a page that is not there yet says so', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  await open(page, 'pages/house/index')
  await expect(page.locator('.tab-page')).toBeVisible()
})
