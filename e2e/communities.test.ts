import type { Page } from '@playwright/test'
import { expect, memberOf, open, section, signedIn, test } from './app'
import { device } from './device'
import { asked, menu, panel, pullDown, rows } from './lists'

const CITY = '320500'
const titles = (page: Page) => rows(page).locator('.title')
const here = ({ cityId }: { cityId: string }) => cityId === CITY

test.beforeEach(async ({ context, platform }) => void (await signedIn(context, platform)))

test('the communities are filtered, sorted and searched, and measured from where the phone is', async ({ page, platform }) => {
  const { communities } = platform.world
  const positions: number[] = []
  page.on('request', (each) => each.url().includes('listVillageByPage') && positions.push(Math.round(each.postDataJSON().posX * 100)))
  const first = await asked(page, () => open(page, 'pages/house/list/community-list'), 'listVillageByPage')
  expect(first).toMatchObject({
    keyword: '', pageNo: 1, pageSize: 20, cityId: [CITY], posX: 120.518127, posY: 31.274979, orderBy: 'UPDATE_TIME_DESC', scopeType: 'ALL',
    areaId: [], tradeId: [], filterLabels: [], landNature: [], minVillageBuiltYear: null,
  })
  await expect(page.getByText(`共筛出${communities.all.filter(here).length}个小区`)).toBeVisible()
  await expect.poll(() => positions).toEqual([12052, 12068])

  await menu(page, '筛选').click()
  for (const choice of ['住宅', '公寓', '20年内']) await panel(page).getByText(choice, { exact: true }).click()
  expect(await asked(page, () => panel(page).getByText('确定').click(), 'listVillageByPage')).toMatchObject({
    minVillageBuiltYear: 0, maxVillageBuiltYear: 20, villagePropertyRight: [1, 2], orderBy: 'DEFAULT', pageNo: 1,
    filterLabels: [{ prop: 'villagePropertyRight', type: 'checkbox', value: [1, 2] }],
  })
  await menu(page, '排序').click()
  await panel(page).getByText('在售房源最多').click()
  await page.locator('.search-field input').fill('湖')
  // Typed, but not searched yet.
  await expect(rows(page).first()).toBeVisible()
  await page.locator('.search-field input').press('Enter')
  const year = new Date().getFullYear()
  const found = communities.all.filter((each) =>
    here(each) && [1, 2].includes(Number(each.villagePropertyRight)) && year - Number(each.villageBuiltYear) <= 20 && each.villageName.includes('湖'))
  await expect.poll(async () => (await titles(page).allInnerTexts()).sort()).toEqual(found.map(({ villageName }) => villageName).sort())
  const forSale = async () => (await page.locator('.offers').allInnerTexts()).map((text) => Number(/在售(\d+)/.exec(text)![1]))
  await expect.poll(async () => (await forSale()).every((count, index, all) => !index || count <= all[index - 1])).toBe(true)

  await page.locator('.search-field input').fill('')
  expect(await asked(page, () => pullDown(page), 'listVillageByPage')).toMatchObject({ keyword: '', villagePropertyRight: [1, 2] })
  await expect(rows(page)).not.toHaveCount(found.length)
  await titles(page).first().click()
  await expect(page.getByText('小区详情')).toBeVisible()
})

test('the schools are filtered under the keys of their menus, and asked for again when they did not arrive', async ({ page, platform }) => {
  platform.faults.add({ path: 'listSchoolByPage', kind: 'error', times: 1 })
  expect(await asked(page, () => open(page, 'pages/house/list/school-list'), 'listSchoolByPage')).toEqual({
    keyword: '', pageNo: 1, pageSize: 20, type: 'ALL', sort: 'DEFAULT', mode: null, areaIds: [], tradeIds: [],
    orderBy: 'DEFAULT', schoolNature: null, scopeType: 'ALL',
  })
  await page.getByText('加载失败，点击重试').click()
  await expect(rows(page)).toHaveCount(20)
  await rows(page).last().scrollIntoViewIfNeeded()
  await expect(rows(page)).toHaveCount(40)

  await menu(page, '全部学校').click()
  expect(await asked(page, () => panel(page).getByText('中学').click(), 'listSchoolByPage'))
    .toMatchObject({ scopeType: 'MIDDLE', orderBy: 'UPDATE_TIME_DESC', schoolNature: '' })
  await menu(page, '区域').click()
  await panel(page).getByText('虎丘区').click()
  await panel(page).getByText('确定').click()
  const found = platform.world.schools.all.filter((each) => each.areaId === '320505' && each.schoolLevel === 'MIDDLE')
  await expect(titles(page)).toHaveText(found.map(({ schoolName }) => schoolName))
  await menu(page, '类型').click()
  expect(await asked(page, () => panel(page).getByText('私立').click(), 'listSchoolByPage')).toMatchObject({ schoolNature: 2, areaIds: ['320505'] })
})

test('a community with everything shows it, leads on, and can be kept and shared', async ({ page, platform }) => {
  const { communities, collections, organisation, houses } = platform.world
  const [community] = communities.all
  const { id: _, ...facts } = houses.samples.complete
  for (let index = 0; index < 3; index += 1) houses.add({ ...facts })
  const isFavourite = () => collections.has(organisation.users[0].id, 'village', community.id)
  await open(page, 'pages/house/detail/community/index', { id: community.id })

  const media = page.locator('.media-strip')
  await expect(media.locator('.tab')).toHaveText(['VR', '全景', '图片', '视频'])
  await media.getByText('图片').click()
  await expect(media.locator('.counter')).toHaveText('1/3')
  await expect(media.getByLabel('播放视频')).toBeHidden()
  await media.getByText('视频', { exact: true }).click()
  await media.getByLabel('播放视频').click()
  await expect.poll(() => device(page).calls('wechat.openMiniProgram'))
    .toMatchObject([[{ path: `packageB/village/villageDetail?from=app&id=${community.id}` }]])

  await page.getByLabel('收藏', { exact: true }).click()
  await expect(page.getByText('收藏成功')).toBeVisible()
  expect(isFavourite()).toBe(true)
  await page.getByLabel('取消收藏').click()
  await expect(page.getByText('取消成功')).toBeVisible()
  expect(isFavourite()).toBe(false)
  await page.getByLabel('分享').click()
  await page.getByText('微信', { exact: true }).click()
  await expect.poll(async () => JSON.stringify(await device(page).calls('wechat.shareMiniProgram'))).toContain(`packageB/village/villageDetail?id=${community.id}&scuid=`)
  await page.getByText('取消', { exact: true }).click()

  await expect(section(page, '小区户型').locator('.plan').first()).toContainText('室')
  await expect(section(page, '所属学区').locator('.listing-cell')).toHaveCount(2)
  await section(page, '周边配套').getByText('导航到小区').click()
  await expect.poll(() => device(page).calls('placeChooser.open')).toMatchObject([[{ latitude: Number(community.villagePosY), name: community.villageName }]])
  await page.locator('.place-sheet').getByText('返回').click()

  const offers = page.locator('.place-listings')
  await offers.getByText('附近小区').click()
  await expect(offers.locator('.listing-cell:visible')).toHaveCount(3)
  await expect(offers.locator('.listing-cell:visible').first()).toContainText('狮山金色家园')
  await offers.getByText('在售房源').click()
  const forSale = /(\d+)套在售套数/.exec(await page.locator('.figures').innerText().then((text) => text.replace(/\s/g, '')))![1]
  expect(Number(forSale)).toBeGreaterThan(3)
  await offers.locator('.wd-button', { hasText: `查看更多（共${forSale}套）` }).click()
  await expect(rows(page)).toHaveCount(Number(forSale))
})

test('a house that is deleted elsewhere is gone from the community and from the list', async ({ page, platform }) => {
  const { houses, organisation } = platform.world
  const { complete } = houses.samples
  // Two are offered there.
  const offers = houses.list('2', organisation.member(memberOf(platform, '13800000001'))!, { villageId: complete.villageId, houseStatus: '1' })
  offers.filter((house) => house !== complete).slice(1).forEach(houses.remove)

  await open(page, 'pages/house/list/community-list')
  const row = rows(page).filter({ hasText: '狮山星湖花园' })
  await expect(row).toContainText('在售2套')
  await row.click()
  await page.locator('.place-listings').getByText(`${complete.priceTotal}万`).click()
  await page.getByText('更多', { exact: true }).click()
  await page.getByText('删除房源').click()
  await page.getByText('确定', { exact: true }).click()
  await expect(page.getByText('删除成功')).toBeVisible()

  await expect(page.locator('.figures:visible')).toContainText(/1\s*套\s*在售套数/)
  await expect(page.locator('.place-listings .listing-cell')).toHaveCount(1)
  await page.goBack()
  await expect(row).toContainText('在售1套')
})

test('a school with everything shows it, and leads to its communities', async ({ page, platform }) => {
  const [school] = platform.world.schools.all
  platform.faults.add({ path: 'getSchool', kind: 'error', times: 1 })
  await open(page, 'pages/house/detail/school/index', { id: school.id })
  await page.getByText('加载失败，点击重试').click()
  const media = page.locator('.media-strip')
  await expect(media.locator('.tab')).toHaveText(['VR', '全景', '图片', '视频'])
  await media.getByText('视频', { exact: true }).click()
  await media.getByLabel('播放视频').click()
  await expect.poll(() => device(page).calls('wechat.openMiniProgram'))
    .toMatchObject([[{ path: `packageB/school/schoolDetail?from=app&id=${school.id}` }]])
  await page.getByText(school.schoolPhone).click()
  await expect.poll(() => device(page).calls('calls.dial')).toHaveLength(1)
  await page.locator('.wd-button', { hasText: '入学方式' }).click()
  await expect(page.getByText(school.enrollmentMethod)).toBeVisible()
  await page.getByLabel('关闭').locator('visible=true').click()

  const listings = page.locator('.place-listings')
  await expect(listings.locator('.listing-cell').first()).toContainText('出售中')
  // A reply that comes late belongs to its own tab.
  expect(await asked(page, () => listings.getByText('查看附近学校').click(), 'listSchoolByPage')).toMatchObject({ orderBy: 'DISTANCE_ASC', excludeIdList: [school.id], pageSize: 3 })
  await expect(listings.locator('.listing-cell:visible')).toHaveCount(3)
  await section(page, '学校施教小区').getByText('狮山金色家园').click()
  await expect(page.getByText('小区详情')).toBeVisible()
})

test('a community and a school with nothing are complete as well', async ({ page, platform }) => {
  const place = { cityId: CITY, areaId: '320505', tradeId: '3205051' }
  const community = platform.world.communities.add({ ...place, villageName: '新楼盘' })
  const school = platform.world.schools.add({ ...place, schoolName: '新学校', schoolLevel: 'PRIMARY' })

  await open(page, 'pages/house/detail/community/index', { id: community.id })
  await expect(page.locator('.media-strip .tab')).toHaveText(['图片'])
  for (const text of ['暂无介绍', '暂无户型图', '暂无学区', '暂无推荐房源']) await expect(page.getByText(text)).toBeVisible()
  await expect(page.getByText('纠错学区')).toHaveCount(0)
  await expect(page.getByText('导航到小区')).toHaveCount(0)

  await open(page, 'pages/house/detail/school/index', { id: school.id })
  await expect(page.locator('.detail-summary', { hasText: '新学校' })).toContainText('暂无学区均价')
  for (const text of ['暂无学区', '暂无施教范围', '暂无介绍', '暂无推荐房源']) await expect(page.getByText(text, { exact: true }).locator('visible=true')).toBeVisible()
})

test('a place leads to all that belongs to it: a single school, every house of a catchment, what was sold', async ({ page, platform }) => {
  const { communities, houses, schools } = platform.world
  const school = schools.find(communities.all[0].primarySchoolId)!
  const { id: _, ...facts } = { ...houses.samples.complete, primarySchoolId: school.id }
  const place = { cityId: CITY, areaId: '320505', tradeId: '3205051' }
  const community = communities.add({ ...place, villageName: '新楼盘', primarySchoolId: school.id })
  houses.add({ ...facts, villageId: community.id, houseStatus: '3', priceTotal: 377 })
  houses.add({ ...facts, villageId: community.id, houseStatus: '1' })

  await open(page, 'pages/house/detail/community/index', { id: community.id })
  await page.getByText('历史成交').click()
  await expect(rows(page)).toContainText(['377万'])
  await page.goBack()
  await section(page, '所属学区').getByText(school.schoolName).click()
  await expect(page.locator('.figures:visible')).toContainText('在售套数')
  const forSale = /(\d+)套在售套数/.exec((await page.locator('.figures:visible').innerText()).replace(/\s/g, ''))![1]
  await expect(page.locator('.place-listings:visible')).toContainText(`查看更多（共${forSale}套）`)
})

test('the map finds the houses of a community', async ({ page, platform }) => {
  const { communities, houses, organisation } = platform.world
  const label = (text: string | RegExp) => page.locator('.street-map-marker .label').filter({ hasText: text })
  await open(page, 'pages/house/map/index')
  await expect(label(/套/).first()).toBeVisible()

  await page.getByLabel('我的位置').click()
  const isNear = (each: { villagePosX: string; villagePosY: string }) => Math.hypot(Number(each.villagePosX) - 120.683, Number(each.villagePosY) - 31.319) < 0.02
  await expect.poll(() => label('2个小区').count()).toBeGreaterThan(1)
  await page.getByLabel('放大').click()
  // Too close together for markers of their own: a tap shows them apart.
  await label('2个小区').click()
  const [community] = communities.all.filter(isNear)
  await label(community.villageName).click()

  const sheet = page.locator('.community-houses')
  await expect(sheet).toContainText(community.villageName)
  const { saleHouseNum } = houses.market(organisation.member(memberOf(platform, '13800000001'))!)(community.id)
  await expect(sheet.locator('.listing-cell')).toHaveCount(Math.min(10, saleHouseNum))
  await sheet.getByLabel('关闭').click()

  // The communities of the new view take the place of the old ones.
  const box = (await page.locator('.map-view').boundingBox())!
  const before = await asked(page, () => page.getByLabel('放大').click(), 'listVillageByPage')
  const after = await asked(page, async () => {
    await page.mouse.move(box.x + 340, box.y + 600)
    await page.mouse.down()
    await page.mouse.move(box.x + 40, box.y + 100, { steps: 8 })
    await page.mouse.up()
  }, 'listVillageByPage')
  expect(after.minPosX).toBeGreaterThan(before.minPosX)
  const shown = communities.all.filter(({ villagePosX, villagePosY }) =>
    Number(villagePosX) >= after.minPosX && Number(villagePosX) <= after.maxPosX && Number(villagePosY) >= after.minPosY && Number(villagePosY) <= after.maxPosY)
  await expect(page.locator('.summary')).toHaveText(shown.length ? `共${shown.length}个小区` : '这里还没有小区')
})
