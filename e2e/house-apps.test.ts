import type { Page } from '@playwright/test'
import { button, dialogButton, expect, field, fill, open, signedIn, test } from './app'
import { device } from './device'
import { asked, menu, panel, readThrough } from './lists'

/** The platform refuses a repeated write for so long. */
const THROTTLE = 2100
const toast = (page: Page) => page.locator('uni-toast')

test('a house gets another lock, at the second attempt when the first ends half way', async ({ page, context, platform }) => {
  const { companyId } = await signedIn(context, platform)
  const { houses, locks } = platform.world
  const { complete: house } = houses.samples
  const old = house.lock!
  const free = locks.all.filter((lock) => lock.companyId === companyId && !locks.houseOf(lock))
  Object.assign(free[0], { electricQuantity: 50 })
  Object.assign(free[1], { electricQuantity: 20 })
  const card = (name: string) => page.locator('.lock-item', { has: page.getByText(name, { exact: true }) })

  // The house's page knows the lock, and hands it on with the passcodes.
  await open(page, 'pages/house/detail/secondhand/index', { id: house.id })
  await page.getByText('动态密码').click()
  await expect(page).toHaveURL(/password-list/)
  await open(page, 'pages/workspace/received-house/lockList', { houseId: house.id })
  await expect(page.locator('.lock-item').first()).toContainText(new RegExp(`${old.customName}.*已绑定`))
  await expect(card(free[0].customName).locator('.battery')).toHaveClass(/middle/)
  await expect(card(free[1].customName).locator('.battery')).toHaveClass(/low/)
  const names = await readThrough(page, '.name', page.locator('.lock-item'))
  expect(names).toEqual([old, ...free].map(({ customName }) => customName))

  platform.faults.add({ path: 'bindLock', kind: 'refuse', message: '门锁正忙', times: 1 })
  const last = free.at(-1)!
  await card(last.customName).click()
  await expect(page.getByText('此房源已绑定门锁，是否解绑并绑定此门锁？')).toBeVisible()
  await dialogButton(page, '确定').click()
  await expect(page.getByText('原门锁已解绑，新门锁绑定失败')).toBeVisible()
  await dialogButton(page, '确定').click()
  expect(house.lock).toBeNull()
  await expect(page.getByText('已绑定门锁')).toHaveCount(0)
  await expect(card(old.customName)).toContainText('未绑定')

  await page.waitForTimeout(THROTTLE)
  await card(last.customName).click()
  await expect(page.getByText('确定绑定此智能门锁?')).toBeVisible()
  await dialogButton(page, '确定').click()
  await expect(toast(page)).toHaveText('添加成功')
  await expect(page).toHaveURL(/password-list/)
  expect(house.lock).toBe(last)
  houses.remove(house)
  expect(locks.record(last)).toMatchObject({ installFlag: 0, projectId: '' })
})

test('an owner gets a quote, which outlives a refusal, and a message', async ({ page, context, platform }) => {
  const { companyId } = await signedIn(context, platform)
  const { quotations, communities, contacts, chat } = platform.world
  const request = quotations.add({ ...quotations.all[0], villageId: communities.all[0].id, customerId: contacts.addCustomer('卖房的人', '13512340000').id })
  const here = quotations.all.filter((each) => communities.find(each.villageId)!.cityId === '320500')
  const { villageName } = communities.all[0]
  const rows = page.locator('.request-row')

  await open(page, 'pages/workspace/commission/list')
  expect(await readThrough(page, '.title', rows)).toEqual([...new Set(here.map((each) => communities.find(each.villageId)!.villageName))])
  await fill(page, '请输入小区名', villageName)
  await page.locator('.search-field input').press('Enter')
  await expect(rows.filter({ hasNotText: villageName })).toHaveCount(0)
  await rows.first().getByLabel('打电话').click()
  expect(await device(page).calls('calls.dial')).toEqual([['13512340000']])
  await rows.first().click()

  await expect(page.getByText('未报价')).toBeVisible()
  await button(page, '评估报价').click()
  platform.faults.add({ path: 'quote', kind: 'refuse', message: '系统繁忙', times: 1 })
  await fill(page, '请输入估计信息', '市场价约三百万')
  await button(page, '提交').click()
  await expect(toast(page)).toHaveText('系统繁忙')
  await expect(page.locator('.sheet textarea')).toHaveValue('市场价约三百万')
  await page.waitForTimeout(THROTTLE)
  await button(page, '提交').click()
  await expect(toast(page)).toHaveText('报价成功！')
  await expect(page.locator('.page-section', { hasText: '评估报价' })).toContainText('市场价约三百万')
  expect(request.quoteList).toMatchObject([{ publishCompanyId: companyId, contentInfo: '市场价约三百万' }])

  await button(page, '在线聊').click()
  await page.locator('.input-bar textarea').fill('您好，想和您聊聊房子')
  await page.getByText('发送', { exact: true }).tap()
  await expect.poll(() => chat.sessions(request.customerId).length).toBeGreaterThan(0)
  await page.goBack()

  await page.getByText('删除', { exact: true }).click()
  await dialogButton(page, '删除').click()
  await expect(page).toHaveURL(/commission\/list/)
  expect(quotations.all.filter((each) => each.deletedBy.includes(companyId!))).toEqual([request])
})

test('an application is found by its status and withdrawn', async ({ page, context, platform }) => {
  const { companyId } = await signedIn(context, platform)
  const { recommendations, houseFacts } = platform.world
  const rows = page.locator('.application-row')
  const [first, ...others] = recommendations.applications.filter((each) => each.companyId === companyId && each.approvalStatus === 'INIT')
  const villageName = houseFacts.villageName(recommendations.find(first.referHouseId))!

  await open(page, 'pages/workspace/copy-apply/list')
  await expect(rows).toHaveCount(others.length + 1)
  await rows.filter({ hasText: villageName }).locator('.wd-button').click()
  await page.getByText('取消收录').click()
  await expect(rows).toHaveCount(others.length)
  expect(first.approvalStatus).toBe('CANCEL')
  await page.getByText('已取消', { exact: true }).click()
  await expect(rows).toContainText([new RegExp(`${villageName}.*（已取消）`)])
  await expect(page.getByText('操作')).toHaveCount(0)
  await field(page, '请输入收录人姓名').fill('没有这个人')
  await page.locator('.search-field input').press('Enter')
  await expect(page.getByText('暂无列表')).toBeVisible()
})

test('what owners and buyers ask for is listed to its end, as the menus want it', async ({ page, context, platform }) => {
  const { companyId } = await signedIn(context, platform)
  const { demands, communities, contacts } = platform.world
  const own = demands.all.filter((each) => each.companyId === companyId)
  const cards = page.locator('.demand-card')

  expect(await asked(page, () => open(page, 'pages/workspace/landlord-entrust/index'), 'listSellerDemandByPage')).toMatchObject({ pageNo: 1, pageSize: 10, entrustType: '1' })
  const forSale = own.filter((each) => each.entrustType === '1')
  expect(forSale.length).toBeGreaterThan(20)
  const times = (rows: typeof own) => rows.map((each) => `委托时间：${each.createTime}`)
  expect(await readThrough(page, '.time', cards)).toEqual(times(forSale))

  await menu(page, '区域').click()
  const { areaId } = communities.find(forSale[0].house!.villageId)!
  await panel(page).getByText(platform.world.places.district(areaId)!.name).click()
  await expect(panel(page).getByText('不限')).toHaveCount(2)
  await panel(page).getByText('不限').last().click()
  expect(await asked(page, () => panel(page).getByText('确定').click(), 'listSellerDemandByPage')).toMatchObject({ expectAreaId: [areaId], tradeIds: [], status: '', use: '' })
  const inArea = forSale.filter((each) => communities.find(each.house!.villageId)!.areaId === areaId)
  expect(await readThrough(page, '.time', cards)).toEqual(times(inArea))
  await cards.first().click()
  await button(page, '打电话').click()
  await expect(toast(page)).toHaveText('暂未开放')

  await open(page, 'pages/workspace/landlord-clue/index')
  await menu(page, '更多').click()
  await panel(page).getByText('300-400万').click()
  const filtered = await asked(page, () => panel(page).getByText('确定').click(), 'listBuyerDemandByPage')
  expect(filtered).toMatchObject({ entrustType: 3, filters: { minPrice: 300, maxPrice: 400 } })
  expect(filtered).not.toHaveProperty('filterLabels')
  await menu(page, '排序').click()
  await asked(page, () => panel(page).getByText('最近活跃').click(), 'listBuyerDemandByPage')
  const found = own
    .filter(({ entrustType, wishes }) => entrustType === '3' && wishes!.maxPrice! >= 300 && wishes!.minPrice! <= 400)
    .sort((one, other) => other.activeTime.localeCompare(one.activeTime))
  expect(found.length).toBeGreaterThan(1)
  await expect(cards.locator('.title')).toHaveText(found.map((each) => contacts.person(each.customerId).nickname))
  expect(await asked(page, () => page.getByText('求租客户').click(), 'listBuyerDemandByPage')).toMatchObject({ entrustType: 4, sort: '', filters: { minPrice: 300 } })
  await expect(page.getByText('暂无列表')).toBeVisible()
})
