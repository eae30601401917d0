/*
 * Plays the life of a house in the browser: taken from the public pool, shelved, taken down, freed
 * of its contract, unlocked. A test signs in, picks its records from platform.world, then
 * alternates between clicking through pages and reading those same records. The records are live,
 * so changing one alters what a page gets the next time it loads. What a page shows and what the
 * world holds are checked in turn, which makes the order of steps matter: an expectation on the
 * page often has to pass before the world is read.
 */
import type { Page } from '@playwright/test'
import { button, dialogButton, expect, fill, open, section, signedIn, test } from './app'
import { device } from './device'
import { pane, rows } from './lists'

const RECEIVED = 'pages/workspace/house-detail2/received'
const INCLUDED = 'pages/workspace/house-detail2/include'
const RECOMMENDED = 'pages/workspace/house-detail/recommend'

const tab = (page: Page, name: string) => page.locator('.tab-btn:visible').getByText(name)
const bar = (page: Page) => page.locator('.fixed-bottom-bar:visible')
/** An entry of the menu behind "更多". */
async function choose(page: Page, entry: string) {
  await bar(page).getByText('更多').click()
  // A click needs a single match. The exact text rules out longer texts that merely contain the
  // entry, and visible=true leaves out hidden copies.
  await page.getByText(entry, { exact: true }).locator('visible=true').click()
}

test('a house of the public pool becomes one of the company\'s own', async ({ page, context, platform }) => {
  const { companyId } = await signedIn(context, platform)
  const { recommendations, houses, communities } = platform.world
  // The price of 321 is the mark by which the row is found in two lists below. The owner's phone
  // is looked for twice at the end: once where it must appear, once where it must not.
  const wanted = recommendations.add({
    villageId: communities.all[0].id, buildingNo: '77', unitNo: '1', houseNo: '707', houseArea: 90, priceTotal: 321, publicFlag: 1, ownerPhone: '13700001111',
    recommendedBy: recommendations.all[0].recommendedBy,
  })
  await open(page, 'pages/house/index')
  await pane(page, '推荐房源').click()
  await tab(page, '公开池').click()
  await rows(page).filter({ hasText: '321' }).click()
  await button(page, '评价并加到我的推荐列表').click()
  await page.getByText('B类', { exact: true }).locator('visible=true').click()
  await button(page, '提交').click()

  await expect(page).toHaveURL(/pages\/house\/index/)
  await tab(page, 'B类').click()
  await rows(page).filter({ hasText: '321' }).click()
  await button(page, '申请收录').click()
  // This is a function because the list changes during the test: it filters afresh on each call,
  // before the application is sent and again once it waits for a decision.
  const waiting = () => recommendations.applications.filter((each) => each.companyId === companyId && each.approvalStatus === 'INIT')
  // Counted before the click that sends the application, so the menu has to show one more: with 2
  // waiting it must contain 3.
  const before = waiting().length
  await button(page, '一键收录房源').click()
  await expect(page).toHaveURL(/pages\/house\/index/)
  const applications = page.locator('.header-menus:visible .menu', { hasText: '收录申请' })
  await expect(applications).toContainText(String(before + 1))
  await applications.click()
  await expect(page).toHaveURL(/copy-apply/)
  await expect(page.getByText('狮山星湖花园').locator('visible=true').first()).toBeVisible()
  await page.goBack()

  // The decision is made directly in the world, not through a page. Both indexes of 0 rely on the
  // newest entry standing first, and referHouseId ties the new house to the recommendation it came
  // from.
  recommendations.decide(waiting()[0].id, 'PASS')
  expect(houses.all[0].referHouseId).toBe(wanted.id)
  await pane(page, '已收录').click()
  await rows(page).filter({ hasText: '77幢1单元707' }).click()
  await button(page, '联系业主').click()
  await expect(page.getByText('业主电话：13700001111')).toBeVisible()
  await page.getByLabel('关闭').locator('visible=true').click()

  await button(page, '房源评分').click()
  // The stored text is an object whose data field holds the house. It is also checked as a raw
  // string, so the phone number would be noticed at whatever depth it was nested.
  const kept = await page.evaluate(() => localStorage.getItem('scoringHouseInfo'))
  expect(JSON.parse(kept!).data).toMatchObject({ type: 'include', infos: { houseNo: '707' } })
  expect(kept, 'whom a house belongs to stays out of the phone\'s storage').not.toContain(wanted.ownerPhone)
})

test('a house leaves the shelf, returns to it and loses its contract: the lists have it where it stands', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const { complete, bare } = platform.world.houses.samples
  // Among the newest it stands on the first page of each list.
  complete.createTime = complete.agreementTime = bare.createTime
  // A locator is looked up anew on each use, so this one constant finds the house in whichever
  // list is visible.
  const house = rows(page).filter({ hasText: '狮山星湖花园·8幢1单元1602' })
  await open(page, 'pages/house/index')
  // Every list is shown once before the house moves, so one that kept its old rows would be caught
  // later. The last click leaves 已上架 open, where the house stands at the start.
  for (const name of ['已收房', '已收录', '已上架']) await pane(page, name).click()

  await house.click()
  await choose(page, '下架房源')
  await expect(page.getByText('下架成功')).toBeVisible()
  await expect(page.getByLabel('分享')).toHaveCount(0)
  await page.goBack()
  await expect(house).toHaveCount(0)
  await pane(page, '已收房').click()

  await house.click()
  await choose(page, '上架销售')
  await fill(page, '请输入总价', '380')
  await page.getByText('请选择开锁权限类型').click()
  await page.getByText('团队经纪人无需审核').click()
  await fill(page, '例如：（成交佣金', '成交佣金1%')
  await page.getByText('请选择代理人').click()
  await page.locator('.colleague:visible', { hasText: '王磊' }).click()
  await button(page, '确定选择').click()
  await button(page, '提交').click()
  // This button appears once the house is on the shelf again. Waiting for it keeps the step back
  // from overtaking the submission.
  await expect(bar(page)).toContainText('营销数据')
  await page.goBack()
  await expect(house).toHaveCount(0)
  await pane(page, '已上架').click()

  await house.click()
  await choose(page, '解约合同')
  await dialogButton(page, '解约').click()
  await expect(page).toHaveURL(/pages\/house\/index/)
  await expect(house).toHaveCount(0)
  // Ending the contract doesn't remove the house: it moves from 已上架 to 已收录 and must stand there
  // exactly once.
  await pane(page, '已收录').click()
  await expect(house).toHaveCount(1)
})

test('only founder and administrators end a contract or delete a house', async ({ page, context, platform }) => {
  // The third argument is the phone number to sign in with, here that of a member who is neither
  // founder nor administrator.
  await signedIn(context, platform, '13800000002')
  const { complete, bare } = platform.world.houses.samples
  await open(page, RECEIVED, { id: complete.id })
  await choose(page, '解约合同')
  await dialogButton(page, '解约').click()
  await expect(page.getByText('仅创建人和管理员有权限操作！')).toBeVisible()
  // Read after the message has appeared, so the refusal has already arrived and an unchanged
  // status means that the contract still holds.
  expect(complete.projectStatus).toBe('SIGNED')

  // The page words this status as 暂不售. It is set before the page opens, because the page takes it
  // over on loading.
  bare.houseStatus = '0'
  await open(page, INCLUDED, { id: bare.id, type: 'include' })
  await expect(page.getByText('自己录入 · 暂不售')).toBeVisible()
  await choose(page, '删除房源')
  await expect(page.getByText('您没有权限执行此操作')).toBeVisible()
  await dialogButton(page, '确定').click()
  await expect(page.getByText('删除房源')).toBeVisible()
})

test('each page shows what its house has, and offers what fits', async ({ context, platform }) => {
  await signedIn(context, platform)
  const { complete, bare, received, sold, foreign } = platform.world.houses.samples
  const basic = ['基础信息', '房源亮点', '小区信息', '跟进记录']
  // A row holds the route, the id, the buttons of the bottom bar and the sections expected besides
  // the basic ones. The recommended route takes referHouseId, not the id of the house itself.
  // Thanks to "as const" each position keeps its own type when the loop takes a row apart.
  const pages = [
    [RECEIVED, complete.id, ['营销数据', '写跟进', '一键开锁'], ['装修进度', '所属学区', '角色信息', '带看与开锁记录', '成交佣金奖励']],
    [RECEIVED, received.id, ['变更角色', '写跟进', '一键开锁'], ['角色信息', '带看与开锁记录']],
    [RECEIVED, sold.id, ['变更角色', '营销数据', '一键开锁', '联系房主'], ['角色信息']],
    [RECEIVED, foreign.id, [], ['角色信息']],
    [INCLUDED, bare.id, ['录入合同', '写跟进', '联系业主'], ['角色信息']],
    // Links to them may be older than their contracts, or than the end of these.
    [INCLUDED, received.id, ['变更角色', '写跟进', '一键开锁'], ['角色信息', '带看与开锁记录']],
    [RECEIVED, bare.id, ['录入合同', '写跟进', '联系业主'], ['角色信息']],
    [RECOMMENDED, complete.referHouseId, ['房源评级', '写跟进', '经纪人'], ['所属学区', '其他经纪也推荐了本房源']],
  ] as const
  for (const [route, id, buttons, sections] of pages) {
    // A new page per row starts without anything left from the row before, while the shared
    // context keeps the sign-in.
    const page = await context.newPage()
    await open(page, route, { id })
    for (const title of [...basic, ...sections]) await expect(section(page, title), `${title} of ${route}`).toBeVisible()
    // Given an array, toHaveText compares number and order too, so an extra button fails the test.
    // For the foreign house the empty array demands a bar without buttons. Sections, by contrast,
    // are only checked for being there.
    await expect(bar(page).locator('.wd-button')).toHaveText([...buttons])
    await page.close()
  }
})

test('the door opens and the opening stands in the records; without an answer it says so, without a lock it leads to one', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const { complete } = platform.world.houses.samples
  // A cellar has no network: the record is sent later.
  platform.faults.add({ path: 'addLockLog', kind: 'drop', times: 1 })
  await open(page, RECEIVED, { id: complete.id })
  await expect(section(page, '带看与开锁记录')).toContainText('共3条')
  await button(page, '一键开锁').click()
  await expect(page.getByText('操作成功')).toBeVisible()
  // The first attempt to send the record was dropped, so going from 3 to 4 shows that it was sent
  // again.
  await expect(section(page, '带看与开锁记录')).toContainText('共4条')

  // From here the simulated lock reports a failure, which the page has to turn into a message
  // about the lost connection.
  await device(page).answer('lock.unlock', { fail: 'failed' })
  await button(page, '一键开锁').click()
  await expect(page.getByText('连接超时')).toBeVisible()

  // The open page still knows the old lock, hence the reload before the next attempt.
  complete.lock = null
  await page.reload()
  await button(page, '一键开锁').click()
  await expect(page.getByText('该房源还未绑锁是否去绑锁')).toBeVisible()
  await dialogButton(page, '去绑定').click()
  // Either outcome counts as having been led to the locks: the address of their list, or the
  // notice that the page isn't open yet. Polling gives the navigation time to finish.
  const isAtLocks = async () => page.url().includes('received-house/lockList') || (await page.getByText('页面暂未开放').isVisible())
  await expect.poll(isAtLocks).toBe(true)
})
