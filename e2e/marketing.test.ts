import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { create } from 'qrcode'
import { button, expect, open, signedIn, test } from './app'
import { device } from './device'
import { asked } from './lists'

const toast = (page: Page) => page.locator('uni-toast')

test('the overview counts what was done in the chosen period, and a whole year can be read', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const { organisation, houses, houseLogs, figures } = platform.world
  const member = organisation.memberIn(userId, companyId)!
  const section = (title: string) => page.locator('.figure-section', { hasText: title })
  const choose = async (title: string, period: string) => {
    await section(title).getByText('筛选周期').click()
    await page.getByText(period, { exact: true }).click()
    await button(page, '确认').click()
    await expect(page.locator('.wd-popup:visible')).toHaveCount(0)
  }

  houseLogs.add(houses.samples.complete.id, 'SHARE', member.id)
  const today = new Date().toLocaleDateString('sv')
  const { shareNum, shareQoq } = figures.market(member, { startTime: `${today} 00:00:00`, endTime: `${today} 23:59:59` })
  await open(page, 'pages/workspace/main-data/index')
  await expect(section('数据统计').locator('.figure').first()).toHaveText(`${shareNum}分享次数${shareQoq === null ? '' : `较昨日${shareQoq}%`}`)

  // What can't be loaded leaves the period with its figures.
  platform.faults.add({ path: 'getMarketData', kind: 'drop', times: 1 })
  await choose('数据统计', '近30天')
  await expect(section('数据统计')).toContainText(`${today}至${today}`)

  // Days that were turned to count with the lower button, too.
  await section('数据统计').getByText('筛选周期').click()
  await page.locator('.day-range-selector .filter').click()
  const [start, end] = await page.locator('.day-range-selector .end').allInnerTexts()
  const year = page.locator('.day-range-selector .wheels .uni-picker-view-group').first()
  const [, period] = await Promise.all([
    year.dispatchEvent('wheel', { deltaY: -100 }),
    asked(page, () => button(page, '确认').click(), 'getMarketData'),
  ])
  expect(period).toMatchObject({ startTime: `${parseInt(start, 10) - 1}${start.slice(4)} 00:00:00`, endTime: `${end} 23:59:59` })

  const { startTime, endTime } = await asked(page, () => choose('数据分析', '近半年'), 'getMarketDailyData')
  const days = figures.daily(member, { startTime, endTime })
  const chart = page.locator('.chart').first()
  await expect(chart.locator('.title')).toHaveText(new RegExp(`^\\S+ 至 ${days.at(-1)!.time}$`))
  const plot = (await chart.locator('.plot').boundingBox())!
  await page.touchscreen.tap(plot.x + plot.width / 2, plot.y + 40)
  await expect(chart.locator('.title')).not.toContainText(days.at(-1)!.time)
  const [first, last] = (await chart.locator('.title').innerText()).split(' 至 ').map((time) => days.findIndex((day) => day.time === time))
  const visits = days.slice(first, last + 1).reduce((sum, day) => sum + day.shareLogNum, 0)
  await expect(chart.locator('.value').nth(1)).toHaveText(`访客次数${visits}`)

  await page.getByText('基础数据').click()
  await expect(page.locator('.counter')).toHaveCount(9)
  await expect(page.locator('.counter').first()).toHaveText(`分享次数(${shareNum})`)
})

/** The modules of a code, dark or light, read from its place on the poster and from the platform's own picture of it. */
const readCodes = (page: Page, poster: string, code: string, modules: number) => page.evaluate(([pictures, count]) =>
  Promise.all(pictures.map(async (address, index) => {
    const image = new Image()
    image.src = address
    await image.decode()
    const unit = image.width / 750
    const [x, y, size] = index ? [0, 0, image.width] : [496 * unit, 900 * unit, 188 * unit]
    const canvas = Object.assign(document.createElement('canvas'), { width: count * 9, height: count * 9 })
    const context = canvas.getContext('2d')!
    context.drawImage(image, x, y, size, size, 0, 0, canvas.width, canvas.height)
    const isDark = (row: number, column: number) => context.getImageData(column * 9 + 4, row * 9 + 4, 1, 1).data[0] < 128
    return Array.from({ length: count }, (_, row) => Array.from({ length: count }, (__, column) => (isDark(row, column) ? '#' : '.')).join(''))
  })), [[poster, code], modules] as const)

test('the store poster is saved with a code that leads to the store, and not without', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const { id } = platform.world.organisation.memberIn(userId, companyId)!
  platform.faults.add({ path: 'createUnlimit', kind: 'drop', times: 1 })
  await open(page, 'pages/workspace/store-house/index')
  await button(page, '店铺海报').click()

  const retry = page.getByText('二维码获取失败，点击重试')
  await expect(retry).toBeVisible()
  await page.getByText('微信好友').click()
  await page.getByText('保存相册').click()
  const [reply] = await Promise.all([page.waitForResponse(/createUnlimit/), retry.click()])
  expect(reply.request().postDataJSON()).toEqual({ page: 'packageA/pages/store/houseStore', scene: `scuid=${id}` })
  const { data: { fileUrl } } = await reply.json()
  const poster = page.locator('.poster img').first()
  await expect(poster).toBeAttached({ timeout: 20_000 })
  expect(await device(page).calls('wechat.sharePicture')).toEqual([])
  expect(await device(page).calls('album.save')).toEqual([])

  await page.getByLabel('更换样式').click()
  await page.getByText('招聘', { exact: true }).click()
  const earlier = await poster.getAttribute('src')
  await page.locator('.poster-styles .banner').last().click()
  await expect(poster).not.toHaveAttribute('src', earlier!, { timeout: 20_000 })
  await page.getByText('确认').click()

  const [download] = await Promise.all([page.waitForEvent('download'), page.getByText('保存相册').dblclick()])
  await expect(toast(page)).toHaveText('保存成功')
  expect(await device(page).calls('album.save')).toHaveLength(1)
  const file = readFileSync(await download.path())
  expect(file.subarray(0, 3).toString('hex')).toBe('ffd8ff')
  // All links are as long as this one, and two modules stay white around each code.
  const modules = create(`${platform.origin}/prod-api/link/0000`, {}).modules.size + 4
  const [printed, drawn] = await readCodes(page, `data:image/jpeg;base64,${file.toString('base64')}`, fileUrl, modules)
  expect(drawn[2]).toMatch(/^\.\.#{7}\..*#{7}\.\.$/)
  expect(printed).toEqual(drawn)
})

test('the receiving standard invites agents to the team and is shared with the company\'s code', async ({ page, context, platform }) => {
  const { companyId } = await signedIn(context, platform)
  const { savedForms, organisation } = platform.world
  const [{ id }] = savedForms.of(companyId!, 'HOUSE_STANDARD')

  await open(page, 'pages/workspace/receive-house/index')
  await expect(page.getByText('区域：虎丘区，工业园区')).toBeVisible()
  await button(page, '邀请经纪人').click()
  await expect(page.locator('.sheet textarea')).toHaveValue(/^苏州安居房产经纪有限公司邀请您加入团队：诚邀/)

  await open(page, 'pages/workspace/receive-house/detail', { id })
  await expect(page.getByText('80-400')).toBeVisible()
  platform.faults.add({ path: 'getJoinReferCode', kind: 'refuse', times: 1 })
  await button(page, '一键分享').click()
  await expect(toast(page)).toHaveText('未获取到公司邀请码，暂时无法分享')
  expect(await device(page).calls('wechat.shareMiniProgram')).toEqual([])
  await button(page, '一键分享').click()
  const { companyCode } = organisation.company(companyId)!
  await expect.poll(() => device(page).calls('wechat.shareMiniProgram')).toMatchObject([[{ path: `packageA/pages/company/standard?code=${companyCode}&id=${id}` }]])

  savedForms.of(companyId!, 'HOUSE_STANDARD')[0].type = ''
  const later = await context.newPage()
  await open(later, 'pages/workspace/receive-house/index')
  await expect(later.getByText('还未设置收房标准请先设置')).toBeVisible()
})
