import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { expect } from './app'

export const submit = (page: Page) => page.locator('.fixed-bottom-bar:visible .wd-button').click()

/** The app refuses a second write to the same endpoint for two seconds: waits for what is left of them since the last one. */
export async function untilRepeatable(page: Page, endpoint: string) {
  const write = (await page.requests()).filter((request) => request.url().endsWith(`/${endpoint}`)).at(-1)
  if (!write) throw new Error(`${endpoint} was not called lately`)
  // Its time is only known with its response.
  await write.response()
  await page.waitForTimeout(Math.max(0, write.timing().startTime + 2000 - Date.now()))
}

/** The platform refuses the first save, the second one never reaches it. Nothing that was typed goes. */
export async function saveAtLast(page: Page, platform: Platform, endpoint: string, success: string | RegExp = '提交成功') {
  platform.faults.add({ path: endpoint, kind: 'refuse', message: '系统繁忙', times: 1 })
  await submit(page)
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await page.context().setOffline(true)
  await submit(page)
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await page.context().setOffline(false)
  await submit(page)
  await expect(page.getByText(success)).toBeVisible()
  await expect(page).not.toHaveURL(/publish/)
}
