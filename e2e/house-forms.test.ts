/*
 * Drives the forms that publish houses, communities and schools, and compares the stored records
 * with what was typed. The tests reach the same records from two sides: the browser fills and
 * submits a form, while platform.world gives the stored objects, to prepare them, change them
 * behind the form's back or read the result. Faults added to the platform, an offline context and
 * aborted requests stand for a bad line. What the device is to answer has to be set before the tap
 * that asks for it. Record objects are live, so earlier values are copied before a form saves.
 */
import type { Locator, Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { button, expect, fill, open, section, signedIn, test } from './app'
import { device } from './device'
import { saveAtLast, submit, untilRepeatable } from './forms'
import { pane, rows } from './lists'

/**
 * The text is looked for anywhere in the item, value and placeholder included, and as a part of
 * it, so a short label such as 面积 can match several items. The first visible one wins, which makes
 * the order on the page matter.
 */
const item = (page: Page, label: string) => page.locator('.form-item:visible', { hasText: label }).first()
/**
 * The status is a class with its dot: '.done' gives .tile.done:not(.add), and none counts the
 * tiles in whatever state. The tile for adding is left out.
 */
const tiles = (page: Page, status = '') => page.locator(`.tile${status}:not(.add)`)

/** Chooses the first option of a wheel. */
async function pick(page: Page, label: string) {
  await item(page, label).locator('.fc-value').click()
  await item(page, label).locator('.wd-picker__action:visible', { hasText: '确认' }).click()
  await expect(item(page, label).locator('.placeholder')).toHaveCount(0)
}

/** Takes the place of what the field holds. */
async function paste(page: Page, input: Locator, text: string) {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.evaluate((copied) => navigator.clipboard.writeText(copied), text)
  await input.press('Control+a')
  await input.press('Control+v')
}

async function closeSheet(page: Page) {
  await page.locator('.sheet:visible .wd-button').click()
  // A sheet that is still closing would also match .sheet:visible, and the next click could land
  // in it or find two.
  await expect(page.locator('.sheet:visible')).toHaveCount(0)
}

/** Chooses in the sheet behind a row. */
async function tick(page: Page, row: Locator, ...options: string[]) {
  await row.locator('.fc-value').click()
  for (const option of options) await page.locator('.sheet:visible').getByText(option, { exact: true }).click()
  await closeSheet(page)
}

test.beforeEach(async ({ context, platform }) => void (await signedIn(context, platform)))

test('a house is registered with 18 photos over a line that breaks', async ({ page, platform }) => {
  const { houses, communities } = platform.world
  const [community] = communities.all
  const before = houses.all.length
  await open(page, 'pages/house/index')
  await pane(page, '已收录').click()
  await expect(rows(page).first()).toBeVisible()
  await page.getByText('录房源').click()

  await submit(page)
  await expect(page.getByText('请完善内容！')).toBeVisible()
  await expect(item(page, '小区名称')).toContainText('请输入小区名称')
  await page.getByText('请输入小区名称').first().click()
  await page.getByText(community.villageName, { exact: true }).click()
  await expect(item(page, '所属小学')).not.toContainText('请选择')

  // As a phone's camera takes them.
  const photos = await page.evaluate(async () => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 4032, height: 3024 })
    const pencil = canvas.getContext('2d')!
    // Scattered coloured blocks keep the JPEG from shrinking to the size of a plain picture. The
    // remainders let them start inside the canvas: block 5 starts at 4885 % 4032 = 853 and 3155 %
    // 3024 = 131.
    for (let stripe = 0; stripe < 4000; stripe += 1) {
      pencil.fillStyle = `hsl(${(stripe * 47) % 360} 60% 50%)`
      pencil.fillRect((stripe * 977) % 4032, (stripe * 631) % 3024, 90, 60)
    }
    const photo = await new Promise<Blob>((done) => canvas.toBlob((blob) => done(blob!), 'image/jpeg', 0.95))
    // The same blob gets 18 different addresses, so the album seems to hold 18 photos. They live
    // as long as this document, so the page must not be reloaded before the uploads are through.
    return Array.from({ length: 18 }, () => URL.createObjectURL(photo))
  })
  await device(page).answer('album.choose', photos)
  platform.faults.add({ path: 'uploadAnonFile', kind: 'slow', delay: 150 })
  await page.getByText('点击上传').first().click()
  // Counting from 0, this is the fourth finished tile, so at least four photos have arrived when
  // the line breaks.
  await expect(tiles(page, '.done').nth(3)).toBeVisible({ timeout: 30_000 })
  await page.context().setOffline(true)
  await expect(page.getByText('全部重试')).toBeVisible()
  const arrived = await tiles(page, '.done').count()

  await fill(page, '楼幢号（仅经纪人可见）', '12')
  await fill(page, '门牌号（仅经纪人可见）', '801')
  const phone = item(page, '业主电话').locator('input')
  await paste(page, phone, '+86 139 1234 5678')
  await expect(phone).toHaveValue('13912345678')
  // What the field holds already, or refuses, doesn't stay in sight either.
  for (const text of ['+86 139 1234 5678', '0512-66668888']) {
    await paste(page, phone, text)
    await expect(phone).toHaveValue('13912345678')
  }
  await fill(page, '请输入面积', '89.5')
  await fill(page, '请输入总价', '260')
  await tick(page, item(page, '户型'), '3室', '2厅')
  await item(page, '楼层').locator('.fc-value').click()
  await fill(page, '所在楼层', '8')
  await fill(page, '总楼层', '18')
  await closeSheet(page)
  // Six are ticked but the house keeps five: 临近地铁, ticked first, gives way, and houseTags below
  // has five codes.
  await tick(page, item(page, '房源标签'), '临近地铁', '交通便利', '采光好', '复式', '湖景房', '带院子')
  await expect(item(page, '房源标签')).toContainText('交通便利,采光好,复式,湖景房,带院子')
  // Still offline: a house with photos that failed must be refused, and the refused submit must
  // not change the number of finished tiles.
  await submit(page)
  await expect(page.getByText('有文件未上传成功，请重试或删除后再提交')).toBeVisible()
  expect(await tiles(page, '.done').count()).toBe(arrived)

  await page.context().setOffline(false)
  await page.getByText('全部重试').click()
  await expect(tiles(page, '.done')).toHaveCount(18)
  await saveAtLast(page, platform, 'saveHouseZxdm')

  await expect(rows(page).first()).toContainText('12幢801')
  expect(houses.all.length).toBe(before + 1)
  // A new house stands first in the list of the platform, while new communities and schools are
  // found at the end of theirs.
  const [house] = houses.all
  expect(house).toMatchObject({
    villageId: community.id, houseArea: 89.5, priceTotal: 260, floorOn: 8, floorTotal: 18, houseRoom: '3', houseTags: '2,9,7,12,13', ownerPhone: '13912345678',
    primarySchoolId: community.primarySchoolId, middleSchoolId: community.middleSchoolId,
  })
  // A Set drops duplicates, so 18 means that the retry has stored no photo twice in place of
  // another.
  expect(new Set(house.imgStrList).size).toBe(18)
  await open(page, 'pages/house/detail/secondhand/index', { id: house.id })
  await expect(page.locator('.media-strip .counter')).toHaveText('1/18')
})

test('a community is registered without a floor plan, and gets two later', async ({ page, platform }) => {
  const { communities } = platform.world
  const before = communities.all.length
  await open(page, 'pages/house/list/community-list')
  await page.getByText('录小区').click()
  await fill(page, '请输入小区名称', '湖滨新苑')
  // A tap waits for what a slow line has not brought yet.
  platform.faults.add({ path: 'listTradeArea', kind: 'slow', delay: 1000 })
  await pick(page, '所属区域')
  await pick(page, '所属商圈')
  // The latitude is stored as 31.3: rounded to six decimals 31.30000049 gives 31.300000, while
  // seven would leave 31.3000005. Longitude goes to villagePosX and latitude to villagePosY.
  await device(page).answer('placeChooser.choose', { name: '湖滨新苑', address: '狮山路18号', latitude: 31.30000049, longitude: 120.6 })
  await item(page, '地图位置').locator('.fc-value').click()
  await submit(page)
  await expect(item(page, '产权性质')).toContainText('请选择产权性质')
  await tick(page, item(page, '产权性质'), '住宅')
  await saveAtLast(page, platform, 'saveVillage')
  expect(communities.all.length).toBe(before + 1)
  const community = communities.all.at(-1)!
  expect(community).toMatchObject({ villageName: '湖滨新苑', villagePosX: 120.6, villagePosY: 31.3, villageAddress: '狮山路18号', houseLayout: '[{}]' })

  await open(page, 'pages/house/detail/community/index', { id: community.id })
  await section(page, '小区户型').getByText('添加户型').click()
  const plans = page.locator('.house-type-controller')
  await plans.getByText('删除').click()
  await expect(page.getByText('至少录入一个户型图')).toBeVisible()
  await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
  await button(page, '添加户型图').click()
  // The second plan gets no area, so that the submit fails for this plan alone. 88 and the later
  // 119.5 come back in the last check.
  for (const [index, room, area] of [[0, '2室', '88'], [1, '3室', '']] as const) {
    const plan = plans.nth(index)
    await plan.getByText('上传照片').click()
    await tick(page, plan, room, '1厅', '1卫')
    await fill(plan, '户型面积', area)
  }
  await submit(page)
  await expect(plans.nth(1)).toContainText('请将户型信息输入完整')
  await expect(plans.first()).not.toContainText('请将户型信息输入完整')
  await fill(plans.nth(1), '户型面积', '119.5')
  await expect(plans.nth(1)).not.toContainText('请将户型信息输入完整')
  await untilRepeatable(page, 'saveVillage')
  await submit(page)
  await expect(section(page, '小区户型').locator('.plan')).toHaveText([/2室1厅1卫（88㎡）/, /3室1厅1卫（119.5㎡）/])
})

test('a school is added to the library', async ({ page, platform }) => {
  const { schools } = platform.world
  const before = schools.all.length
  await open(page, 'pages/house/list/school-list')
  await page.getByText('录学区').click()
  await expect(item(page, '当前城市')).toContainText('苏州市')
  await fill(page, '请填写学校名称', '湖滨小学')
  await fill(page, '请输入学校电话', '0512-66668888')
  for (const label of ['所属区域', '学校类型', '办学性质']) await pick(page, label)
  await device(page).answer('placeChooser.choose', { name: '湖滨小学', address: '狮山路19号', latitude: 31.3, longitude: 120.6 })
  await item(page, '地图位置').locator('.fc-value').click()
  await saveAtLast(page, platform, 'saveSchool')
  expect(schools.all.length).toBe(before + 1)
  expect(schools.all.at(-1)).toMatchObject({ schoolName: '湖滨小学', schoolLevel: 'PRIMARY', schoolPhone: '0512-66668888', schoolAddress: '狮山路19号' })
})

test('numbers of an owner that the platform keeps to itself are not removed', async ({ page, platform }) => {
  const house = platform.world.houses.samples.complete
  const { ownerPhone } = house
  // The real answer is fetched and passed on without the number, while the stored house keeps it.
  // The form therefore shows an empty field for a number that exists.
  await page.route('**/getHouseZxdm?*', async (route) => {
    const reply = await (await route.fetch()).json()
    delete reply.data.ownerPhone
    await route.fulfill({ json: reply })
  })
  await open(page, 'pages/workspace/index')
  await open(page, 'pages/house/publish/secondhand/index', { id: house.id })
  await fill(page, '手机号（仅自己可见）', '139')
  // Typed and emptied again, the field is back where it was after loading, so this must not count
  // as removing the number.
  await item(page, '业主电话').locator('input').fill('')
  await item(page, '售价').locator('input').fill('390')
  await submit(page)
  // Waiting for the price shows that the save has arrived. Checked earlier, the phone number would
  // be unchanged in any case.
  await expect.poll(() => house.priceTotal).toBe(390)
  expect(house.ownerPhone).toBe(ownerPhone)
})

test('what another phone has changed in a house since it was opened stays, but for what is changed here', async ({ page, platform }) => {
  const house = platform.world.houses.samples.complete
  const before = structuredClone(house)
  await open(page, 'pages/workspace/index')
  await open(page, 'pages/house/publish/secondhand/index', { id: house.id })
  await item(page, '面积').locator('input').fill('91')
  await item(page, '亮点标题').locator('input').fill('满五唯一')
  await tiles(page).locator('.remove').first().click()

  const others = { priceTotal: 365, ownerPhone: '13911112222', houseTags: '2', houseLayoutList: [], remark: '' }
  // The area is changed on both sides: 88 by the other phone, 91 in this form, and 91 has to win.
  // The price of 365 and the rest of others were not touched here and have to stay.
  Object.assign(house, others, { houseArea: 88 })
  await submit(page)
  await expect(page.getByText('提交成功')).toBeVisible()
  // The time of the update is blanked on both sides because saving may change it. The other fields
  // are compared in full, so a stray overwrite shows up as well.
  expect({ ...house, updateTime: '' }).toEqual({
    ...before, ...others, houseArea: 91, highlightTitle: '满五唯一', imgStrList: before.imgStrList.slice(1), updateTime: '',
  })
})

test('what was saved before the line broke can be taken back, and what another phone changes meanwhile stays', async ({ page, platform }) => {
  const house = platform.world.houses.samples.complete
  const { priceTotal, highlightTitle } = house
  await open(page, 'pages/workspace/index')
  await open(page, 'pages/house/publish/secondhand/index', { id: house.id })
  const price = item(page, '售价').locator('input')
  const title = item(page, '亮点标题').locator('input')
  /** The platform takes it, and its answer is lost. */
  const saveUnanswered = async () => {
    await page.route('**/saveHouseZxdm', async (route) => {
      // fetch carries the request to the platform, which stores the house; abort then makes it
      // fail for the page.
      await route.fetch()
      await route.abort()
    }, { times: 1 })
    const lost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/saveHouseZxdm'))
    await submit(page)
    await lost
    await expect(page.getByText('后端接口连接异常')).toBeVisible()
  }
  await price.fill('366')
  await saveUnanswered()
  await title.fill('满五唯一')
  platform.faults.add({ path: 'getHouseZxdm', kind: 'drop', times: 1 })
  await saveUnanswered()
  expect(house).toMatchObject({ priceTotal: 366, highlightTitle: '满五唯一' })

  house.houseArea = 88
  // These are the values the form was loaded with. Compared with that loading alone nothing would
  // seem changed and 366 would stay, so the form has to reckon with saves whose answer was lost.
  await price.fill(String(priceTotal))
  await title.fill(highlightTitle)
  await submit(page)
  await expect(page.getByText('提交成功')).toBeVisible()
  expect(house).toMatchObject({ priceTotal, highlightTitle, houseArea: 88 })
})

test.describe('saved untouched, a record stays as it was, and is never saved before it has loaded:', () => {
  type World = Platform['world']
  const pictures = ({ files }: World, count: number) => Array.from({ length: count }, () => files.add('image/svg+xml', '<svg xmlns="http://www.w3.org/2000/svg"/>').fileId)

  // The record comes from a function because the world exists only while a test runs. Called
  // before the form opens, it can still give the record its pictures or odd values.
  const forms: [name: string, route: string, get: string, record: (world: World) => { id: string }][] = [
    ['a house', 'secondhand', 'getHouseZxdm', (world) => Object.assign(world.houses.samples.complete, { imgStrList: pictures(world, 18) })],
    ['a house with little', 'secondhand', 'getHouseZxdm', ({ houses }) => Object.assign(houses.samples.bare, { liftRate: '3' })],
    ['a community', 'community', 'getVillage', (world) => Object.assign(world.communities.all[0], { villageIntroImgList: pictures(world, 10) })],
    ['a community with little', 'community', 'getVillage', ({ communities }) =>
      communities.add({ cityId: '320500', areaId: '320505', tradeId: '3205051', villageName: '新楼盘', villageAddress: '狮山路', villagePosX: '120.6', villagePosY: '31.3' })],
    ['a school', 'school', 'getSchool', (world) => Object.assign(world.schools.all[0], { schoolIntroImgList: pictures(world, 10), schoolPhone: '0512-66668888,13912345678' })],
  ]
  for (const [name, route, get, prepare] of forms) {
    test(name, async ({ page, platform }) => {
      const record = prepare(platform.world)
      // Opening and saving may change these two, so they only have to be there. The rest is a
      // copy, since record itself is the live object.
      const before = { ...structuredClone(record), updateTime: expect.anything(), viewNum: expect.anything() }
      platform.faults.add({ path: get, kind: 'refuse', times: 1 })
      await open(page, 'pages/workspace/index')
      await open(page, `pages/house/publish/${route}/index`, { id: record.id })
      await expect(page.locator('.uni-page-head__title')).toContainText('修改')
      // The first loading was refused, and this click asks for the record again. The submit
      // follows at once, with no wait here for the record to arrive.
      await page.locator('.record-state.failed, .record-state.retry, .record-state.refused').click()
      await submit(page)
      await expect(page.getByText('提交成功')).toBeVisible()
      // A record without updateTime gets an empty one, because expect.anything() doesn't accept
      // undefined.
      expect({ updateTime: '', ...record }).toEqual(before)
    })
  }
})
