import { expect, signedIn, test } from './app'

test('the app starts where work goes on, also without a connection', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  platform.faults.add({ path: '/api', kind: 'drop' })
  await page.goto('/')
  await expect(page).toHaveURL(/pages\/chat\/index/)
  await expect(page.locator('.tab-bar:visible .current')).toHaveText('消息')
})

test('somebody who still waits for a company stays signed in', async ({ page, context, platform }) => {
  await signedIn(context, platform, '13800000005')
  await page.goto('/')
  await expect(page).toHaveURL(/pages\/launch\/join-entry\/index/)
})
