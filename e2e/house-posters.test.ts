/*
 * Drives the share posters of a house, a community, a store and an agent, and reads the code
 * painted into each picture to see where it leads. The tests sign in, open a detail page, tap
 * through to the posters and then work on the card in front. A poster counts as painted once its
 * image is attached, so they wait for that before they read or swipe. What leaves the app, such as
 * a picture sent or previewed, is checked through the calls noted by the device.
 */
import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { expect, open, signedIn, test } from './app'
import { device } from './device'
import { readPoster } from './posterCode'

const toast = (page: Page) => page.locator('uni-toast')
const inFront = (page: Page) => page.locator('.card.active .picture img')
const retry = (page: Page) => page.locator('.card.active').getByText('生成失败，点击重试')

async function openPosters(page: Page) {
  await page.getByLabel('分享').first().tap()
  await page.getByText('海报', { exact: true }).tap()
}

/** Moves a finger over the poster in front, to the next one. */
async function swipe(page: Page) {
  // Raw touch events go through the DevTools protocol. The finger lands at x 320, takes twelve
  // steps from 300 down to 80, and lifts with an empty list of points, as touchEnd demands.
  const touch = await page.context().newCDPSession(page)
  const move = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: 400 }] })
  await move('touchStart', 320)
  for (let x = 300; x >= 80; x -= 20) await move('touchMove', x)
  await move('touchEnd')
}

test('a house has four posters to swipe, save and send, and their codes lead to it', async ({ page, context, platform }) => {
  const { complete: house } = platform.world.houses.samples
  await signedIn(context, platform)
  await open(page, 'pages/workspace/house-detail2/received', { id: house.id, type: 'selling' })
  // The wait starts along with the taps, so a quick reply is not missed. The share id in it is
  // what the codes must carry.
  const [registered] = await Promise.all([page.waitForResponse(/createHouseZxdmShareEvent/), openPosters(page)])
  const { data: shareId } = await registered.json()
  const toHouse = `小程序页面：packageA/pages/house/houseDetail\n参数：${shareId}`

  const files: string[] = []
  for (const leadsTo of [toHouse, 'no code', toHouse, 'no code']) {
    await expect(inFront(page)).toBeAttached({ timeout: 20_000 })
    const file = (await inFront(page).getAttribute('src'))!
    // A source that was seen before would mean that the swipe has brought no other card to the
    // front.
    expect(files).not.toContain(file)
    files.push(file)
    expect(await readPoster(inFront(page))).toBe(leadsTo)
    await page.getByText('微信好友').tap()
    await page.getByText('朋友圈').tap()
    // The noted calls pile up over the rounds, so only the last two belong to this poster.
    expect((await device(page).calls('wechat.sharePicture')).slice(-2)).toEqual([[{ picture: file, to: 'friend' }], [{ picture: file, to: 'timeline' }]])
    // There is no swipe after the fourth poster. It stays in front for the steps below, which
    // expect the preview to start at index 3.
    if (files.length < 4) await swipe(page)
  }

  const [download] = await Promise.all([page.waitForEvent('download'), page.getByText('保存相册').tap()])
  await expect(toast(page)).toHaveText('保存成功')
  // A JPEG file begins with the bytes ff d8 ff.
  expect(readFileSync(await download.path()).subarray(0, 3).toString('hex')).toBe('ffd8ff')
  await page.locator('.card.active').tap()
  expect(await device(page).calls('album.preview')).toEqual([[files, 3]])
})

test('a poster whose cover or code can\'t be loaded says so, and is painted at the next try', async ({ page, context, platform }) => {
  const { complete: house } = platform.world.houses.samples
  await signedIn(context, platform)
  await open(page, 'pages/workspace/house-detail2/received', { id: house.id, type: 'selling' })
  let code = ''
  await context.route('**/createUnlimit', async (route) => {
    // The fetch rejects when the platform drops the connection. The page then has to see a failed
    // request too, hence the abort.
    const response = await route.fetch().catch(() => undefined)
    if (!response) return route.abort()
    code = (await response.json()).data.fileUrl
    // The picture is blocked before the page learns its address, or it could be loaded in between.
    await context.route(code, (picture) => picture.abort())
    await route.fulfill({ response })
  })
  // The first request for a code is dropped, which gives the toast. The second gets an address
  // whose picture is blocked, which gives the failed card.
  platform.faults.add({ path: 'createUnlimit', kind: 'drop', times: 1 })
  await openPosters(page)
  await expect(toast(page)).toBeVisible()
  await page.getByText('海报', { exact: true }).tap()

  await expect(page.locator('.card.active')).toContainText('图片或二维码加载失败')
  await expect(toast(page)).toHaveText('海报生成失败')
  await page.getByText('保存相册').tap()
  expect(await device(page).calls('album.save')).toEqual([])
  // Only the picture is let through again. The handler of createUnlimit stays, and would block the
  // picture of any code requested anew, so the retry has to get by with the address it has.
  await context.unroute(code)
  await retry(page).tap()
  await expect(inFront(page)).toBeAttached({ timeout: 20_000 })
  expect(await readPoster(inFront(page))).toContain('packageA/pages/house/houseDetail')
})

test('the posters of a community show nothing of the house that was opened before', async ({ page, context, platform }) => {
  const { communities, houses } = platform.world
  const { id } = communities.all[0]
  await signedIn(context, platform)

  /** The second poster has no code: two of them are the same to the last pixel. */
  async function paintedPoster() {
    await open(page, 'pages/house/detail/community/index', { id })
    await openPosters(page)
    await expect(inFront(page)).toBeAttached({ timeout: 20_000 })
    expect(await readPoster(inFront(page))).toMatch(new RegExp(`^小程序页面：packageB/village/villageDetail\n参数：id=${id}&scuid=`))
    const first = await inFront(page).getAttribute('src')
    await swipe(page)
    await expect(inFront(page)).not.toHaveAttribute('src', first!, { timeout: 20_000 })
    // The bytes are compared by their hash, since the source differs from one painting to the next
    // even for equal pictures. The hash is returned as text, which toBe can compare.
    return inFront(page).evaluate(async (image: HTMLImageElement) => {
      const file = await (await fetch(image.src)).arrayBuffer()
      return [...new Uint8Array(await crypto.subtle.digest('SHA-256', file))].join(' ')
    })
  }

  const before = await paintedPoster()
  await open(page, 'pages/workspace/house-detail2/received', { id: houses.samples.complete.id, type: 'selling' })
  // The house must be in storage before the community is opened again, otherwise the second
  // painting would prove nothing.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('nowHouseDetailInfos'))).toContain(String(houses.samples.complete.id))
  expect(await paintedPoster()).toBe(before)
})

test('a store and an agent have a poster each, with a code that leads to them, also after a chat lay above', async ({ page, context, platform }) => {
  const { stores, organisation, chat } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  // The code names the sender by the member id within the company, not by the user id.
  const { id } = organisation.memberIn(userId, companyId)!
  await open(page, 'pages/workspace/enterprise-manage/store-manage/detail/index', { id: stores.all[0].id })
  await openPosters(page)
  await expect(page).toHaveURL(/shareStore/)
  // The poster is being painted.
  await device(page).emit('push.click', { sessionType: 'SINGLE', roomNo: chat.samples.colleague })
  await expect(page).toHaveURL(/conversation/)
  await page.getByLabel('返回').locator('visible=true').tap()
  await expect(inFront(page)).toBeAttached({ timeout: 20_000 })
  expect(await readPoster(inFront(page))).toBe(`小程序页面：packageB/outlet/outletDetail\n参数：id=${stores.all[0].id}&scuid=${id}`)

  // The page's query is taken from behind the last question mark. The search params decode the
  // value once and decodeURIComponent a second time, before it is parsed.
  const data = JSON.parse(decodeURIComponent(new URLSearchParams(page.url().split('?').pop()).get('data')!))
  await open(page, 'pages/other/shareAgent', { data })
  await expect(page).toHaveURL(/shareAgent/)
  await expect(inFront(page)).toBeAttached({ timeout: 20_000 })
  expect(await readPoster(inFront(page))).toContain('outletDetail')
  await page.getByText('朋友圈').tap()
  expect(await device(page).calls('wechat.sharePicture')).toMatchObject([[{ to: 'timeline' }]])
})
