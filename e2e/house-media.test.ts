/*
 * Tests the pages that change the panoramas, the video, the VR tour and the way to the door of a
 * house, with a finger rather than a mouse. A test takes a house from platform.world, changes it
 * through a page and reads the same live object again. edit goes through the page of the house
 * first, since submit waits for the return to it before the record is read. The answers of the
 * album and the place chooser are set before the tap that asks for them.
 */
import type { BrowserContext, Locator, Page } from '@playwright/test'
import type { House } from '../platform/world/house'
import { button, dialogButton, expect, fill, open, otherPhone, signedIn, test } from './app'
import { device } from './device'
import { dragFinger, tapTwice } from './finger'
import type { Query } from './pageQueries'

/**
 * With type 'link' in the query, the first two pages ask for something kept elsewhere instead of
 * an upload.
 */
const PANORAMA = 'pages/workspace/house-detail2/changePanorama'
const VIDEO = 'pages/workspace/house-detail2/changeVideo'
const NAVIGATION = 'pages/workspace/house-detail2/navigationInfos'

/** Comes from the page of a house, which keeps it, to one of the pages that change it. */
async function edit(context: BrowserContext, house: House, route: string, query: Query = { id: house.id }) {
  const page = await context.newPage()
  await open(page, 'pages/house/detail/secondhand/index', { id: house.id })
  // The number of the project shows that the house has loaded. Going on earlier, the next page
  // could open before the house is kept.
  await expect(page.getByText(house.projectNo)).toBeVisible()
  await open(page, route, query)
  return page
}

/** The page goes back by itself. */
async function submit(page: Page) {
  await button(page, '提交').tap()
  await expect(page).toHaveURL(/secondhand/)
}

/** Moves a finger from the middle of an element by so many pixels. */
async function drag(page: Page, mark: Locator, right: number, down: number) {
  // boundingBox gives null for an element that isn't visible, so the mark has to be in sight. A
  // mark of 20 by 40 at 100,200 is grasped at 110,220.
  const { x, y, width, height } = (await mark.boundingBox())!
  const middle = { x: x + width / 2, y: y + height / 2 }
  await dragFinger(page, middle, { x: middle.x + right, y: middle.y + down })
}

test('panorama points set with a finger are there after going back, and on a colleague\'s phone', async ({ context, platform, browser, contextOptions }) => {
  const { received: house } = platform.world.houses.samples
  // Set before the page opens: a floor plan to place the point on, and no panorama, so that the
  // new point is the first.
  Object.assign(house, { houseLayoutList: [platform.world.gallery.plans[2].fileId], panoramaInfo: '' })
  await signedIn(context, platform)
  const page = await edit(context, house, PANORAMA)
  await page.getByText('新增全景点位').tap()
  // The point is submitted half done twice: first its type is asked for, then its picture.
  await button(page, '提交').tap()
  await expect(page.getByText('请选择点位1的类型！')).toBeVisible()
  await page.getByText('点位类型').tap()
  expect(await tapTwice(page.locator('.wd-action-sheet').getByText('主卧'))).toBe(true)
  await expect(page.locator('.wd-action-sheet')).toBeHidden()
  await button(page, '提交').tap()
  await expect(page.getByText('请上传点位1的全景图！')).toBeVisible()
  await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
  await page.getByText('上传照片').tap()
  await expect(page.locator('.upload-tiles .done')).toHaveCount(1)

  await page.getByText('0,0').tap()
  const frame = page.locator('.change-position .frame')
  await expect(frame).toBeVisible()
  await page.waitForTimeout(400)
  const { width, height } = (await frame.boundingBox())!
  // A new point lies at 0,0. Moved by half the width and a quarter of the height of the frame, it
  // has to end at about 50,25, as positions are percentages.
  await drag(page, page.getByLabel('定位标'), width / 2, height / 4)
  await button(page, '确定').tap()

  await page.getByText('预览').tap()
  const viewer = page.frameLocator('iframe')
  await expect(viewer.getByAltText('主卧')).toHaveJSProperty('complete', true)
  await expect(viewer.getByAltText('户型图')).toBeVisible()
  await page.goBack()
  await submit(page)
  const [{ position: [x, y] }] = JSON.parse(house.panoramaInfo).plat
  expect([Math.round(x), Math.round(y)]).toEqual([50, 25])

  const phone = await otherPhone(browser, contextOptions, platform, '13800000002')
  for (const each of [await edit(context, house, PANORAMA), await edit(phone.context(), house, PANORAMA)]) {
    await expect(each.locator('.point-row')).toContainText(`主卧${x},${y}`)
    await expect(each.locator('.point-row .done')).toHaveCount(1)
    // The own page is only looked at, and the colleague's, which comes second, deletes the point.
    if (each.context() === context) continue
    await each.getByLabel('删除点位').tap()
    await dialogButton(each, '确定').tap()
    await submit(each)
  }
  // With the last point gone, the text is emptied instead of keeping a list without entries.
  expect(house.panoramaInfo).toBe('')
  await phone.context().close()
})

test('a panorama from elsewhere is kept beside the points, and only the web is opened', async ({ page, context, platform }) => {
  const { complete: house } = platform.world.houses.samples
  const panorama = () => JSON.parse(house.panoramaInfo)
  const tour = `${platform.origin}/static/house/house-no-img.png`
  await signedIn(context, platform)
  platform.faults.add({ path: 'getHouseZxdm', kind: 'error', times: 1 })
  await open(page, PANORAMA, { id: house.id, type: 'link' })
  // An empty form would replace what is stored.
  await expect(page.getByText('加载失败，点击重试')).toBeVisible()
  await expect(button(page, '提交')).toHaveCount(0)
  await page.getByText('加载失败，点击重试').tap()

  await fill(page, '请输入全景链接', 'javascript:alert(1)')
  await page.getByText('预览').tap()
  await expect(page.getByText('链接无法打开')).toBeVisible()
  // The message of the preview has to go first, or it would pass for that of the submit.
  await expect(page.getByText('链接无法打开')).toBeHidden()
  await button(page, '提交').tap()
  await expect(page.getByText('链接无法打开')).toBeVisible()
  await page.locator('.fc-input input').fill(tour)
  await page.getByText('预览').tap()
  await expect(page.locator('iframe')).toHaveAttribute('src', tour)
  await page.goBack()
  await button(page, '提交').tap()
  // The three points stay under plat and the address comes beside them as link; clearing it later
  // takes only the key link away.
  await expect.poll(panorama).toMatchObject({ plat: [{ type: 1 }, { type: 3 }, { type: 6 }], link: tour })

  const again = await edit(context, house, PANORAMA, { id: house.id, type: 'link' })
  await expect(again.locator('.fc-input input')).toHaveValue(tour)
  await button(again, '清空').tap()
  await dialogButton(again, '确定').tap()
  await expect.poll(() => Object.keys(panorama())).toEqual(['plat'])

  // One value holds an address that is no web page, the other is no JSON at all. Each gets its own
  // message, and neither gets an iframe.
  for (const [panos, message] of [[{ link: 'file:///etc/hosts' }, '链接无法打开'], ['{', '全景图数据格式错误！']] as const) {
    const viewer = await context.newPage()
    await open(viewer, 'pages/workspace/vr-house/index', { panos })
    await expect(viewer.getByText(message)).toBeVisible()
    await expect(viewer.locator('iframe')).toHaveCount(0)
  }
})

test('a VR tour that can\'t be opened is not saved, and none is', async ({ page, context, platform }) => {
  const { complete: house } = platform.world.houses.samples
  await signedIn(context, platform)
  await open(page, 'pages/workspace/house-detail2/received', { id: house.id })
  // Hides the submit above: this one goes through a menu and a field of its own and doesn't wait
  // for a return to another page.
  const submit = async (link: string) => {
    await page.locator('.bar-entry:visible', { hasText: '更多' }).tap()
    await page.getByText('上传VR', { exact: true }).tap()
    await page.locator('.wd-input:visible input').fill(link)
    await button(page, '提交').tap()
  }
  const before = house.vrUrl
  await submit('www.example.com/vr')
  await expect(page.getByText('链接无法打开')).toBeVisible()
  expect(house.vrUrl).toBe(before)
  // The field is still open after the refusal, so only its text is changed. An empty one is
  // accepted and removes the tour.
  await page.locator('.wd-input:visible input').fill('')
  await button(page, '提交').tap()
  await expect.poll(() => house.vrUrl).toBe('')
})

test('the panoramas of a community are shown by the same viewer', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  await open(page, 'pages/house/detail/community/index', { id: platform.world.communities.all[0].id })
  await page.locator('.media-strip').getByText('全景').tap()
  await page.getByLabel('全景看房').tap()
  const picture = page.frameLocator('iframe').locator('#view img')
  // naturalWidth is 0 until a picture has loaded, and stays 0 if it fails.
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
})

test('a video brings its cover, and one of a channel leaves it alone', async ({ context, platform }) => {
  const { files, gallery, houses: { samples: { received: house } } } = platform.world
  await signedIn(context, platform)
  const page = await edit(context, house, VIDEO)
  platform.faults.add({ path: 'uploadAnonVideo', kind: 'refuse', message: '视频超过100MB', times: 1 })
  await device(page).answer('album.chooseVideo', files.url(gallery.video))
  await page.getByText('点击上传视频').tap()
  await expect(page.getByText('视频超过100MB')).toBeVisible()
  await page.getByText('未上传成功，点击重试').tap()
  await expect(page.getByLabel('删除视频封面')).toBeVisible()
  await submit(page)
  const { introVideo, introVideoCoverImg } = house
  expect([introVideo, introVideoCoverImg].every(Boolean)).toBe(true)

  const channel = await edit(context, house, VIDEO, { id: house.id, type: 'link' })
  await fill(channel, '请输入视频号ID', 'sphTest')
  await fill(channel, '请输入视频ID', 'export/1')
  await submit(channel)
  // The video of a channel is kept in fields of its own, so saving one kind must leave the other
  // as it was; clearing the uploaded video below leaves feedId in place.
  expect(house).toMatchObject({ introVideo, introVideoCoverImg, finderUserName: 'sphTest', feedId: 'export/1' })

  const again = await edit(context, house, VIDEO)
  await expect(again.locator('.media-field video')).toBeVisible()
  await button(again, '清空').tap()
  await dialogButton(again, '确定').tap()
  await expect(again.getByText('点击上传视频')).toBeVisible()
  expect(house).toMatchObject({ introVideo: '', introVideoCoverImg: '', feedId: 'export/1' })
})

test('the way to the door is saved with its pictures, for the house that was asked for', async ({ context, platform }) => {
  const { complete, received: house } = platform.world.houses.samples
  await signedIn(context, platform)
  // The phone keeps another house than the one that is edited.
  const page = await edit(context, complete, NAVIGATION, { id: house.id })
  await expect(page.getByText('上传照片')).toBeVisible()
  // complete has a picture of its own and received has none, so an empty field shows that the id
  // in the query was followed.
  await expect(page.locator('.upload-tiles .done')).toHaveCount(0)
  await device(page).answer('placeChooser.choose', { name: '东门岗亭', address: '狮山路18号东门', latitude: 31.30000049, longitude: 120.6 })
  await page.locator('.form-item', { hasText: '房源位置' }).locator('.fc-value').tap()
  await expect(page.getByText('31.3,120.6')).toBeVisible()
  await device(page).answer('album.choose', Array(3).fill('/static/house/house-no-img.png'))
  await page.getByText('上传照片').tap()
  await expect(page.locator('.upload-tiles .done')).toHaveCount(3)
  await page.locator('.upload-tiles .remove').nth(1).tap()
  await button(page, '提交').tap()
  await expect(page.getByText('提交成功')).toBeVisible()
  // 31.30000049 is stored as 31.3, and X is the longitude, 120.6.
  expect(house.details).toMatchObject({ villagePosX: 120.6, villagePosY: 31.3, villageAddress: '狮山路18号东门' })
  expect(house.navigateImgList).toHaveLength(2)
  expect(complete.navigateImgList).toHaveLength(1)
})
