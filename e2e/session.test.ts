import { expect, signedIn, test } from './app'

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
