import { button, expect, signedIn, test } from './app'

test('the app starts where work goes on, also without a connection', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  await context.addInitScript(() => new MutationObserver(() => {
    if (document.querySelector('.welcome-sheet .form')) sessionStorage.setItem('loginForm', 'was shown')
  }).observe(document, { childList: true, subtree: true }))
  platform.faults.add({ path: '/api', kind: 'drop' })
  await page.goto('/')
  await expect(page).toHaveURL(/pages\/chat\/index/)
  await expect(page.locator('.tab-bar:visible .current')).toHaveText('消息')
  expect(await page.evaluate(() => sessionStorage.getItem('loginForm'))).toBeNull()
})

test('somebody who still waits for a company stays signed in', async ({ page, context, platform }) => {
  await signedIn(context, platform, '13800000005')
  await page.goto('/')
  await expect(page).toHaveURL(/pages\/launch\/join-entry\/index/)
})

test('who broke off their registration is not told at the next start that a session has expired', async ({ page, context }) => {
  await context.addInitScript(() => localStorage.setItem('token', 'of a WeChat account without a user'))
  await page.goto('/')
  await expect(button(page, '账号登录')).toBeVisible()
  const asked = (await page.requests()).filter((request) => request.url().includes('/prod-api/'))
  expect(asked.map((request) => request.url())).toEqual([])
})
