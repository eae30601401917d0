/*
 * Tests the house list with its panes, filters, tabs, search, failed loads and the way back after
 * a deletion. Expected rows are worked out from the platform's own world, with the same conditions
 * and order as the list, and compared with what is on the screen. Most steps wrap a tap in a wait
 * for the list request, so that both the parameters sent and the rows drawn can be checked. Every
 * test starts signed in, and platform faults or held requests bring about the bad cases.
 */
import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import type { House } from '../platform/world/house'
import { expect, fill, open, signedIn, test } from './app'
import { asked, menu, messages, pane, panel, pullDown, readThrough, rows, scrollTop } from './lists'

const chips = (page: Page) => page.locator('.dropdown-menu-panel:visible .chip')
const tab = (page: Page, name: string) => page.locator('.tab-btn:visible').getByText(name)
/**
 * One pattern for each house, in the given order. Building 8 with number 1602 gives a pattern that
 * matches "8幢1单元1602", whatever stands between the two.
 */
const doors = (houses: House[]) => houses.map(({ buildingNo, houseNo }) => new RegExp(`${buildingNo}幢.*${houseNo}`))

test.beforeEach(async ({ page, platform }) => void (await signedIn(page.context(), platform)))

/** The company's houses for sale, in the order of a list. */
function own({ world: { houses } }: Platform, newestBy: 'agentTime' | 'agreementTime' | 'createTime', isWanted: (house: House) => unknown) {
  // The sample house stands for the user's company and for the type of house on sale, so houses of
  // other companies or types never count as expected.
  const { companyId, houseType } = houses.samples.complete
  return houses.all.filter((house) => house.companyId === companyId && house.houseType === houseType && isWanted(house))
    .sort((one, other) => other[newestBy].localeCompare(one[newestBy]))
}
const isSigned = (house: House) => house.projectStatus === 'SIGNED'
/**
 * On the shelf is a part of signed. The signed houses that are left over make up the received pane
 * below.
 */
const isOnShelf = (house: House) => isSigned(house) && house.agentPublicFlag === 1

test('the panes show the houses of each stage, all their pages, and keep their place', async ({ page, platform }) => {
  // Each pane sorts by a date of its own, so the expected order differs along with the condition.
  const selling = own(platform, 'agentTime', isOnShelf)
  const received = own(platform, 'agreementTime', (house) => isSigned(house) && !isOnShelf(house))
  const included = own(platform, 'createTime', (house) => house.projectStatus === 'INIT')

  await open(page, 'pages/house/index')
  await expect(page.getByText(`共筛出${selling.length}套房源`)).toBeVisible()
  const titles = await readThrough(page)
  expect(titles).toHaveLength(selling.length)
  doors(selling).forEach((door, index) => expect(titles[index]).toMatch(door))
  // Reading on the way down was needed for this reason: at the end of the list fewer rows exist
  // than were read.
  expect(await rows(page).count(), 'rows far from the screen are not drawn').toBeLessThan(selling.length)
  await page.mouse.wheel(0, -1500)
  // The page goes on scrolling for a moment.
  let place = 0
  // The left side is evaluated first, so the former position is compared with the one just read,
  // which is then stored. Two equal readings 300 ms apart mean that the page has come to rest.
  await expect.poll(async () => place === (place = await scrollTop(page)), { intervals: [300] }).toBe(true)
  // Far from the top, so that finding the same place again at the end can't be mere chance.
  expect(place).toBeGreaterThan(2000)

  for (const [name, houses, since] of [['已收房', received, /已(施工|签约)\d+天/], ['已收录', included, /已收录\d+天/]] as const) {
    await pane(page, name).click()
    await expect(page.getByText(`共筛出${houses.length}套房源`)).toBeVisible()
    // Given an array, the check wants as many rows as patterns, in the same order. That holds for
    // the first page of 20, as nothing has been scrolled here yet.
    await expect(rows(page)).toContainText(doors(houses.slice(0, 20)))
    await expect(rows(page).first()).toContainText(since)
  }

  await pane(page, '已上架').click()
  await expect.poll(() => scrollTop(page)).toBe(place)
})

test('filters, tabs and search reach the platform and stand on the screen', async ({ page, platform }) => {
  await open(page, 'pages/house/index')
  await expect(rows(page)).toHaveCount(20)

  // Opens the filter panel, taps the choices and returns the body of the request that the
  // confirmation sends. The exact match keeps "南" from also hitting "南北通透".
  const choose = async (choices: string[]) => {
    await menu(page, '筛选').click()
    for (const choice of choices) await panel(page).getByText(choice, { exact: true }).click()
    return asked(page, () => panel(page).getByText('确定').click())
  }
  const oneOfEach = ['出售中', '3室', '2厅', '1卫', '2-4层', '精装', '南', '住宅', '唯一', '出让', '南北通透']
  expect(await choose(oneOfEach)).toMatchObject({
    houseStatus: '1', houseRoom: [3], houseHall: [2], houseToilet: [1], minFloorOn: 2, maxFloorOn: 4, houseRenovation: [4], houseOrientation: [2],
    housePropertyRight: [1], isOnly: [1], landNature: [1], houseTags: [expect.anything()], orderBy: 'AGENT_TIME_DESC', areaId: [], tradeId: [], pageNo: 1,
  })
  await expect(chips(page)).toHaveText(oneOfEach)
  // Taking off one chip sends the list request at once, and the other choices stay in it.
  expect(await asked(page, () => page.getByLabel('去掉出让').click())).toMatchObject({ landNature: [], houseRoom: [3] })
  await asked(page, () => page.locator('.dropdown-menu-panel:visible').getByText('重置').click())
  await expect(chips(page)).toHaveCount(0)

  await choose(['3室'])
  await asked(page, () => tab(page, '必看好房').click())
  // The tabs add up with each other and with the filter: the second tap keeps the flag of the
  // first and the three rooms.
  const both = await asked(page, () => tab(page, '智能门锁').click())
  expect(both).toMatchObject({ recommendBkFlag: 1, lockIdExists: 1, houseRoom: [3] })
  expect(both).not.toHaveProperty('buildingStatus')
  const found = own(platform, 'agentTime', (house) =>
    isOnShelf(house) && String(house.houseRoom) === '3' && house.recommendBkFlag && house.lock)
  // With no such house in the world, the two checks below would pass on an empty list.
  expect(found.length).toBeGreaterThan(0)
  await expect(rows(page)).toHaveCount(found.length)
  await expect(rows(page)).toContainText(doors(found))

  await asked(page, () => tab(page, '智能门锁').click())
  // A second tap turns a tab off. With the last one gone "全部" is active again, and buildingStatus
  // is sent as null, while it was absent with the two tabs on.
  expect(await asked(page, () => tab(page, '必看好房').click())).toMatchObject({ buildingStatus: null })
  await expect(page.locator('.tab-btn:visible .active')).toHaveText('全部')
  await page.locator('.dropdown-menu-panel:visible').getByText('重置').click()
  await fill(page, '请输入小区名称', '狮山星湖')
  expect(await asked(page, () => page.keyboard.press('Enter'))).toMatchObject({ keyword: '狮山星湖' })
  await expect(rows(page).first()).toContainText('狮山星湖花园')
  await expect(rows(page).filter({ hasNotText: '狮山星湖' })).toHaveCount(0)

  await page.locator('.mode:visible').click()
  await page.getByText('经纪人', { exact: true }).click()
  await page.locator('.search-field:visible input').fill('陈宇')
  const byAgent = await asked(page, () => page.locator('.agent:visible').click())
  const agent = platform.world.houses.samples.complete.people.agent
  // The agent is searched by id, so the typed name must not go along as a keyword.
  expect(byAgent).toMatchObject({ keyword: '', brokerCompanyUserId: agent, brokerType: 'AGENT' })
  const sold = own(platform, 'agentTime', (house) => isOnShelf(house) && house.people.agent === agent)
  await expect(page.getByText(`共筛出${sold.length}套房源`)).toBeVisible()
  await expect(rows(page)).toContainText(doors(sold.slice(0, 20)))

  // The agent filters for as long as the name stands there, also when no key of the field says so.
  await page.locator('.search-field:visible input').fill('陈')
  await page.locator('.mask:visible').click()
  // Changing the name drops the id of the agent, but the search stays in agent mode.
  expect(await asked(page, () => pullDown(page))).toMatchObject({ brokerCompanyUserId: '', brokerType: 'AGENT' })
  await expect(page.getByText(`共筛出${own(platform, 'agentTime', isOnShelf).length}套房源`)).toBeVisible()
})

test('a district that is only tapped is filtered by as a whole, until another one is', async ({ page }) => {
  await open(page, 'pages/house/index')
  const region = page.locator('.dropdown-menu:visible .entry').first()
  // Opens the first menu, taps the names in turn and returns the areas and trades that were asked
  // for. Without names it only confirms what stands there. The last match is taken, as a name may
  // appear more than once in the panel.
  const filter = async (...taps: string[]) => {
    await region.click()
    for (const name of taps) await panel(page).getByText(name, { exact: true }).last().click()
    const { areaId, tradeId } = await asked(page, () => panel(page).getByText('确定').click())
    return [areaId, tradeId]
  }
  expect(await filter('姑苏区')).toEqual([['320508'], []])
  expect(await filter()).toEqual([['320508'], []])
  expect(await filter('工业园区', '虎丘区')).toEqual([['320505'], []])
  // The second tap only agrees. From then on "不限" is taken back as ever.
  expect(await filter('姑苏区', '不限')).toEqual([['320508'], []])
  // Nothing was tapped in this round but "不限", so it clears the district, unlike in the round
  // before, where it followed a tap on one.
  expect(await filter('不限')).toEqual([[], []])
  await region.click()
  await panel(page).getByText('虎丘区').click()
  await panel(page).getByText('重置').click()
  // A district that was tapped but not confirmed must not survive the reset.
  expect(await asked(page, () => panel(page).getByText('确定').click())).toMatchObject({ areaId: [], tradeId: [] })
})

test('recommended houses come from the company or from the public pool', async ({ page }) => {
  await open(page, 'pages/house/index')
  // This pane asks an endpoint of its own, so the wait has to be told its name. The public pool
  // below has yet another, and there the level chosen before is gone.
  expect(await asked(page, () => pane(page, '推荐房源').click(), 'listCompanyReferHouseByPage')).toMatchObject({ levelFlag: null, orderBy: 'PUBLISH_TIME_DESC' })
  expect(await asked(page, () => tab(page, 'B类').click(), 'listCompanyReferHouseByPage')).toMatchObject({ levelFlag: 'B' })
  await expect(rows(page).first()).toContainText('B类')
  expect(await asked(page, () => tab(page, '公开池').click(), 'listPublicReferHouseByPage')).toMatchObject({ levelFlag: null })
  await expect(rows(page).first()).toContainText(/已推荐\d+天/)
})

test('a list that does not arrive can be asked for again, and a late reply is dropped', async ({ page, platform }) => {
  platform.faults.add({ path: 'listHouseZxdmByPage', kind: 'drop', times: 1 })
  await open(page, 'pages/house/index')
  await page.getByText('加载失败，点击重试').click()
  await expect(rows(page)).toHaveCount(20)

  platform.faults.add({ path: 'listHouseZxdmByPage', kind: 'error', times: 1 })
  await rows(page).last().scrollIntoViewIfNeeded()
  // A failed page is also asked for again as the list reaches its end.
  await page.getByText('加载失败，点击重试').click().catch(() => undefined)
  await expect(rows(page).nth(39)).toBeAttached()

  let answer = () => {}
  const held = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/listHouseZxdmByPage', async (call) => {
    // Only the request of the "在售中" tab is held, until answer is called. Those of the later tabs
    // pass, so the oldest reply arrives last.
    if (call.request().postDataJSON().isOnSale) await held
    await call.continue()
  })
  const late = page.waitForResponse((reply) => Boolean(reply.request().postData()?.includes('isOnSale')))
  await tab(page, '在售中').click()
  await expect(rows(page)).toHaveCount(0)
  await tab(page, '全部').click()
  await tab(page, '预售中').click()
  await expect(rows(page).first()).toContainText('开盘')
  answer()
  // The check below means something only once the late reply has arrived in full.
  await (await late).finished()
  await expect(rows(page).filter({ hasNotText: '开盘' })).toHaveCount(0)
})

test('who has left the page is not told what it has found', async ({ page, platform }) => {
  await open(page, 'pages/house/index')
  await expect(rows(page)).toHaveCount(20)
  platform.faults.add({ path: 'listHouseZxdmByPage', kind: 'slow', delay: 1500 })
  const [reply] = await Promise.all([page.waitForResponse('**/listHouseZxdmByPage'), (async () => {
    await tab(page, '智能门锁').click()
    await page.locator('.tab-bar:visible').getByText('消息').click()
  })()])
  await reply.finished()
  // Gives the page time to act on the reply. The check below looks only once and doesn't wait, as
  // a retrying one would also pass after a message had come and gone.
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/chat\/index/)
  expect(await page.getByText('共筛出').isVisible()).toBe(false)
})

test('a house that is deleted on its own page leaves the list, however often that fails to load', async ({ page, platform }) => {
  const { complete } = platform.world.houses.samples
  await open(page, 'pages/house/index')
  const house = rows(page).filter({ hasText: '8幢1单元1602' })
  await expect(house).toBeVisible()
  await open(page, 'pages/house/detail/secondhand/index', { id: complete.id })
  await page.getByText('更多').click()
  await page.getByText('删除房源').click()
  // The notes must start before the deletion is confirmed, or the first message could be missed.
  const said = await messages(page)
  // Two failures each, so that the list has to drop the house without a fresh reply and recover
  // afterwards.
  for (const path of ['listHouseZxdmByPage', 'getApprovalNumber']) platform.faults.add({ path, kind: 'error', times: 2 })
  await page.getByText('确定', { exact: true }).click()
  await expect(page).toHaveURL(/pages\/house\/index/)
  await expect(house).toHaveCount(0)
  expect(await said()).toEqual(['删除中', '删除成功'])
  await expect(rows(page)).toHaveCount(20)
})
