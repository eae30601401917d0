/*
 * Covers the work on a house held under contract: handing over roles, changing commission terms,
 * filling in the shelf form and choosing from the pickers. Each test starts signed in through the
 * shared hook and compares the form with the record in platform.world. Faults are registered just
 * before the step they should hit and are used up after one request, so a second press of the same
 * button goes through. A recurring concern is cooperateDesc, a JSON string that holds both rewards
 * and the emergency contact, so saving one part must not wipe out the other.
 */
import type { Page } from '@playwright/test'
import type { House } from '../platform/world/house'
import { button, expect, field, fill, memberOf, open, signedIn, test } from './app'
import { asked, readThrough, rows } from './lists'

const WANG = '13800000004'

// void discards what signedIn returns, so the hook itself yields nothing.
test.beforeEach(async ({ page, platform }) => void (await signedIn(page.context(), platform)))

const colleague = (page: Page, name: string) => page.locator('.colleague:visible', { hasText: name })

async function chooseColleague(page: Page, name: string) {
  await colleague(page, name).click()
  await button(page, '确定选择').click()
}

test('a role goes to a colleague, while the emergency contact that is being typed stays', async ({ page, platform }) => {
  const house: House = platform.world.houses.samples.complete
  const { organisation } = platform.world
  // The agent leaves the organisation first, so the role is handed over from somebody who is no
  // longer a member.
  organisation.leave(organisation.member(house.people.agent)!)
  await open(page, 'pages/workspace/house-detail2/changeRoles', { id: house.id })
  await expect(field(page, '请输入姓名、角色称号')).toHaveValue('前台')
  await fill(page, '请输入姓名、角色称号', '店长')

  await button(page, '变更角色人').last().click()
  // The spaces around the digits must not spoil the search: 0004 matches the end of 13800000004
  // and leaves one person.
  await fill(page, '搜索同事姓名或手机号', ' 0004 ')
  await expect(page.getByText('共 1 人')).toBeVisible()
  // The new agent shows although the house can't be loaded at once.
  platform.faults.add({ path: 'getHouseZxdm', kind: 'error', times: 1 })
  await chooseColleague(page, '王磊')
  await expect(page.getByText('变更成功！')).toBeVisible()
  await expect(page.locator('.person-row', { hasText: '王磊（代理人）' })).toBeVisible()
  expect(house.people).toMatchObject({ publish: memberOf(platform, '13800000001'), agent: memberOf(platform, WANG) })

  // Ten digits, one short of a valid number, so the form must refuse it before anything is saved.
  await fill(page, '请输入手机号', '1380000000')
  await button(page, '保存紧急联络人').click()
  await expect(page.getByText('请输入正确的11位手机号码')).toBeVisible()
  await fill(page, '请输入手机号', '13800000004')
  // The first save is lost and the second goes through with what is still in the fields. The log
  // must then hold one entry for the change, not two.
  platform.faults.add({ path: 'updateCommission', kind: 'drop', times: 1 })
  await button(page, '保存紧急联络人').click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await button(page, '保存紧急联络人').click()
  await expect(page.getByText('修改成功！')).toBeVisible()
  // cooperateDesc is compared as text, so the order of its keys counts as well. Both rewards have
  // to survive although only name and phone were edited.
  expect(house).toMatchObject({
    commissionRecommendUser: '成交佣金1%',
    cooperateDesc: '{"price1":"带看奖励10元红包","price2":"分享5次奖励20元红包","name":"店长","phone":"13800000004"}',
  })
  expect(platform.world.houseLogs.list(house.id).filter(({ contentInfo }) => contentInfo === '修改了佣金奖励')).toHaveLength(1)
})

test('new terms of a commission leave alone whom a colleague has named for emergencies meanwhile', async ({ page, platform }) => {
  const house = platform.world.houses.samples.complete
  await open(page, 'pages/workspace/house-detail2/received', { id: house.id })
  await button(page, '写跟进').click()
  await expect(page).toHaveURL(/followUp/)
  // Changed behind the page's back: what it loaded earlier knows nothing of this contact.
  house.cooperateDesc = '{"price1":"带看奖励10元红包","name":"店长","phone":"13800000004"}'
  // The pop-up opens before the house has been loaded again.
  platform.faults.add({ path: 'getHouseZxdm', kind: 'slow', delay: 1500, times: 1 })
  // The wait is set up before going back, otherwise the response could arrive unnoticed and the
  // await below would run into its timeout.
  const loaded = page.waitForResponse(/getHouseZxdm/)
  await page.goBack()
  await button(page, '佣金奖励').click()
  // nth counts from 0, so this is the third visible input. It is filled while the slow response is
  // still under way, so the reload must not overwrite it.
  await page.locator('.fc-input:visible input').nth(2).fill('20元红包')
  await loaded
  await button(page, '提交').click()
  await expect(page.getByText('修改成功！')).toBeVisible()
  // The saved text has to combine both sources: price1 from the pop-up, name and phone from the
  // record as changed meanwhile.
  expect(JSON.parse(house.cooperateDesc)).toMatchObject({ price1: '20元红包', name: '店长', phone: '13800000004' })
})

test('a refused shelf form keeps every field', async ({ page, platform }) => {
  const house: House = platform.world.houses.samples.received
  // An emergency contact the shelf form isn't asked to change; it must come out unaltered next to
  // the new reward.
  house.cooperateDesc = '{"name":"前台","phone":"13800000002"}'
  await open(page, 'pages/workspace/house-detail2/putShelves', { id: house.id })
  const submit = () => button(page, '提交').click()
  await submit()
  // Submitting the empty form must bring up exactly these four messages, in this order.
  await expect(page.locator('.form-item .error')).toHaveText(['请输入售卖价格', '请选择开锁权限配置', '请输入基础佣金信息', '请选择代理人'])

  await page.getByText('新装房源').click()
  await fill(page, '请输入总价', '288.5')
  await page.getByText('请选择开锁权限类型').click()
  await page.getByText('团队经纪人无需审核').click()
  await fill(page, '例如：（成交佣金', '成交佣金1%')
  await fill(page, '例如：带看奖励', '10元红包')
  // The validation message above has the same wording, so without first() two matches could make
  // the click fail.
  await page.getByText('请选择代理人').first().click()
  await chooseColleague(page, '王磊')

  platform.faults.add({ path: 'setPublicFlagON', kind: 'refuse', message: '房源正在审核', times: 1 })
  await submit()
  await expect(page.getByText('房源正在审核')).toBeVisible()
  // Nothing is typed again between the two attempts, so success here shows that the refusal left
  // the form filled.
  await submit()
  await expect(page.getByText('上架成功！')).toBeVisible()
  expect(house).toMatchObject({
    agentPublicFlag: 1, agentType: 'NEW_DECORATION_HOUSE', priceTotal: 288.5, sellerUnlockFlag: 3, commissionRecommendUser: '成交佣金1%',
    cooperateDesc: '{"price1":"10元红包","price2":null,"name":"前台","phone":"13800000002"}', people: { agent: memberOf(platform, WANG) },
  })
  // No time was entered in this test, yet one is stored, to the minute and without seconds.
  expect(house.bookedSaleTime).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d$/)
})

test('the pickers list what matches, and a choice outlasts the next search', async ({ page, platform }) => {
  const { all, samples } = platform.world.houses
  const picker = 'pages/workspace/search/search-house'
  await open(page, picker, { type: 'multi', houseType: 'selling' })
  await rows(page).first().waitFor()
  // A second click takes a choice back: row 0 is chosen and dropped again, so rows 2 and 1 remain,
  // the 2 counted after the search.
  for (const row of [2, 0, 1, 0]) await rows(page).nth(row).click()
  // The expected number is worked out from the world: houses of the same company that are signed
  // and on the shelf.
  const selling = all.filter(({ companyId, projectStatus, agentPublicFlag }) => companyId === samples.complete.companyId && projectStatus === 'SIGNED' && agentPublicFlag)
  expect(await readThrough(page)).toHaveLength(selling.length)
  await fill(page, '请输入小区名', '星湖花园')
  await page.getByText('搜索', { exact: true }).click()
  await expect(rows(page).filter({ hasNotText: '星湖花园' })).toHaveCount(0)
  await expect(rows(page).filter({ hasText: '狮山星湖花园·8幢1单元1602' })).toBeVisible()
  await expect(page.getByText('已选择2套')).toBeVisible()

  await open(page, 'pages/workspace/search/company-roles')
  await colleague(page, '陈宇').click()
  await fill(page, '请输入成员姓名、手机号', '王')
  // toEqual tolerates no further fields, so a stray filter in the request would fail the test.
  expect(await asked(page, () => page.getByText('搜索', { exact: true }).click(), 'listMyCompanyUser')).toEqual({ pageNo: 1, pageSize: 100, keyword: '王' })
  await expect(colleague(page, '陈宇')).toHaveCount(0)
  await expect(page.getByText('已选择陈宇')).toBeVisible()

  const other = await page.context().newPage()
  const include = await asked(other, () => open(other, picker, { houseType: 'include' }))
  expect(include).toMatchObject({ projectStatus: 'INIT', orderBy: 'PUBLISH_TIME_DESC', houseType: '2', pageNo: 1, pageSize: 20, keyword: '' })
  // Houses without a contract are asked for by projectStatus INIT, and the shelf flag must be
  // absent altogether, not merely false.
  expect(include).not.toHaveProperty('agentPublicFlag')
})
