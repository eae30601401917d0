import type { Page } from '@playwright/test'
import { button, expect, open, otherPhone, signedIn, test } from './app'
import { device } from './device'

test.beforeEach(async ({ page, platform }) => void (await signedIn(page.context(), platform)))

const card = (page: Page, name: string) => page.locator('.camera-item:visible', { hasText: name })
const picture = (page: Page) => page.locator('.stage canvas')

/** Puts a finger on something; answers with how to lift it. */
async function press(page: Page, name: string) {
  const { x, y, width, height } = (await page.getByLabel(name).boundingBox())!
  const finger = await page.context().newCDPSession(page)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + width / 2, y: y + height / 2 }] })
  return () => finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('a camera is added by its label and plays upright and across the screen', async ({ page, platform }) => {
  const { cameras, fitments, houses } = platform.world
  const { id: fitmentId } = fitments.of(houses.samples.complete)!
  const [taken] = cameras.all
  await open(page, 'pages/video/list', { fitmentId })
  await button(page, '添加监控').click()
  await device(page).answer('scanner.scan', `www.example.com\n${taken.deviceSerial}\nabcdef`)
  await page.getByText('扫码').click()
  await button(page, '保存').click()
  await expect(page.getByText('该设备已被添加')).toBeVisible()

  await device(page).answer('scanner.scan', 'TS7654321\nabcdef')
  await page.getByText('扫码').click()
  const name = page.locator('.form-item', { hasText: '监控名称' }).locator('input')
  await expect(name).toHaveValue('TS7654321')
  await name.fill('次卧')
  await button(page, '保存').click()
  await card(page, '次卧').click()
  expect(cameras.all[0]).toMatchObject({ deviceSerial: 'TS7654321', validateCode: 'ABCDEF', isEncrypted: false, fitmentId })

  await expect(picture(page)).toHaveAttribute('data-url', /\/TS7654321\/1\.hd\.live$/)
  await expect(page.getByText('加载中...')).toHaveCount(0)
  await expect(picture(page)).toHaveJSProperty('width', 390)
  await page.getByLabel('全屏').click()
  await page.setViewportSize({ width: 844, height: 390 })
  await expect(picture(page)).toHaveJSProperty('width', 844)
  await expect(picture(page)).toHaveJSProperty('height', 390)
  await page.waitForTimeout(500)
  await page.getByLabel('返回').last().click()
  await page.setViewportSize({ width: 390, height: 844 })
  await expect(picture(page)).toHaveJSProperty('height', 219)
  expect(await device(page).calls('orientation.lock')).toEqual([['landscape-primary'], ['portrait-primary']])

  await page.getByText('清晰度').click()
  await page.getByText('流畅').click()
  await expect(picture(page)).toHaveAttribute('data-url', /\.sd\.live$/)
  await page.getByLabel('截图').click()
  await expect(page.getByText('已截图')).toBeVisible()
})

test('a camera turns while an arrow is held, and stands still after the shortest tap, a lost answer and a closed page', async ({ page, platform }) => {
  const camera = platform.world.cameras.all.find(({ customName }) => customName === '主卧')!
  await open(page, 'pages/video/play', { id: camera.id })
  const lift = await press(page, '向左转动')
  await expect.poll(() => camera.movement?.direction).toBe(2)
  await page.waitForTimeout(300)
  // A tap that is over before the app knows that the camera stands still is dropped.
  const isStopped = page.waitForResponse(/ptzStop/).then((answer) => answer.finished())
  await lift()
  await isStopped
  await expect.poll(() => camera.movement).toBeNull()
  expect(camera.view.pan).toBeLessThan(0)

  platform.faults.add({ path: 'ptzStart', kind: 'slow', delay: 500, times: 1 })
  platform.faults.add({ path: 'ptzStop', kind: 'drop', times: 1 })
  const { tilt } = camera.view
  await (await press(page, '向上转动'))()
  await expect.poll(() => camera.view.tilt).toBeGreaterThan(tilt)
  expect(camera.movement).toBeNull()

  await press(page, '向右转动')
  await expect.poll(() => camera.movement?.direction).toBe(3)
  await page.getByLabel('返回').click()
  await expect.poll(() => camera.movement).toBeNull()
})

test('without the player, and for a camera that is offline, the page says so and offers another try', async ({ page, platform }) => {
  const [camera] = platform.world.cameras.all
  platform.faults.add({ path: '/static/ezuikit/ezuikit.js', kind: 'error', times: 2 })
  await open(page, 'pages/video/play', { id: camera.id, mode: 'playback' })
  await expect(page.locator('.notice')).toContainText('播放器脚本加载失败')
  await page.getByText('重试').click()
  await expect(picture(page)).toBeVisible()
  await expect(page.getByText('录像回放请使用')).toBeVisible()

  camera.onlineStatus = 0
  await expect(page.locator('.notice')).toContainText('设备不在线')
  camera.onlineStatus = 1
  await page.getByText('重试').click()
  await expect(picture(page)).toBeVisible()
})

test('an application to open a door is passed, and stands as passed on a second phone', async ({ page, platform, browser, contextOptions }) => {
  const { unlockApplications, houses, organisation } = platform.world
  const applicant = organisation.members.find(({ companyId }) => companyId !== houses.samples.complete.companyId)!
  organisation.user(applicant.userId)!.realName = '欧阳上官司徒诸葛长名'
  const application = unlockApplications.file(houses.samples.complete.id, applicant.id)
  await open(page, 'pages/workspace/open-door/list')
  const row = (phone: Page) => phone.locator('.application-row:visible', { hasText: '欧阳上官司徒诸葛...' }).filter({ hasText: '8栋1单元1602室' })
  await row(page).locator('.wd-button').click()
  await page.locator('.wd-action-sheet:visible').getByText('通过').click()
  await expect(page.getByText('已通过').last()).toBeVisible()
  await expect(row(page)).toHaveCount(0)
  expect(application.approvalStatus).toBe('PASS')

  const agent = await otherPhone(browser, contextOptions, platform, '13800000002')
  await open(agent, 'pages/workspace/open-door/list')
  await agent.locator('.tab-btn').getByText('已通过').click()
  await expect(row(agent)).toContainText('已通过')
  await expect(row(agent).locator('.wd-button')).toHaveCount(0)
  await row(agent).locator('.address').click()
  await expect(agent).toHaveURL(/house-detail2\/received/)
  await agent.context().close()
})
