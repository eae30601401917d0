import type { Locator, Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { button, dialogButton, expect, field, fill, memberOf, open, otherPhone, signedIn, test } from './app'
import { device } from './device'

const AGENT = '13800000002'

const row = (page: Page, label: string) => page.locator('.form-item', { has: page.locator('.label', { hasText: label }) })
const sheet = (page: Page) => page.locator('.sheet:visible')
const option = (within: Locator, text: string) => within.locator('.option').getByText(text, { exact: true })
const said = (page: Page) => page.locator('uni-toast')
const tab = (page: Page, name: string) => page.locator('.tabs').getByText(name)
const houses = (page: Page) => page.locator('.record-house:visible')

/** Chooses in the sheet behind a row. */
async function choose(page: Page, label: string, ...texts: string[]) {
  await row(page, label).locator('.fc-value').click()
  for (const text of texts) await option(sheet(page), text).click()
  await sheet(page).locator('.wd-button').click()
  await expect(sheet(page)).toHaveCount(0)
}

async function enterRange(page: Page, label: string, lowest: string, highest: string) {
  await row(page, label).locator('.fc-value').click()
  await sheet(page).locator('input').first().fill(lowest)
  await sheet(page).locator('input').last().fill(highest)
  await sheet(page).locator('.wd-button').click()
  await expect(sheet(page)).toHaveCount(0)
}

/** A customer of the agent, with whatever else the test needs. */
function customerOf({ world: { customers } }: Platform, phone: string, agent: string) {
  const known = customers.all.find((each) => each.people.agent === agent && each.customerType === 'BUYER')!
  return Object.assign(known, { customerPhone: phone })
}

test('a customer is registered on a bad line, with tags and communities, and stands in the list and on their page', async ({ page, context, platform }) => {
  await signedIn(context, platform, AGENT)
  const { customers, communities } = platform.world
  await open(page, 'pages/customer/index')
  await page.getByText('录客源').click()

  await button(page, '保存').click()
  await expect(page.locator('.form-item .error')).toHaveText(['请输入客户姓名', '请输入手机号码', '请输入合理的总价范围', '请输入面积范围', '请选择户型'])
  await fill(page, '请输入客户姓名', '周先生')
  await row(page, '性别').getByText('先生').click()
  await fill(page, '请输入手机号码', '13511112222')
  await enterRange(page, '总价范围', '280', '350')
  await enterRange(page, '面积范围', '80', '120')
  await row(page, '户型要求').locator('.fc-value').first().click()
  for (const count of ['2室', '3室', '4室', '2厅', '1卫']) await option(sheet(page), count).click()
  await sheet(page).locator('.wd-button').click()
  await expect(row(page, '户型要求')).toContainText('3,4室|2厅|1卫')
  await choose(page, '意向区域', '姑苏区', '工业园区')

  await row(page, '客户标签').locator('.fc-value').click()
  for (const tag of ['首套', '刚需', '带院子', '南北通透']) await page.getByText(tag, { exact: true }).click()
  await page.getByText('完成', { exact: true }).click()
  await expect(row(page, '客户标签')).toContainText('首套,刚需,带院子,南北通透')

  const villages = page.locator('.village')
  await row(page, '意向小区').locator('.fc-value').click()
  for (const index of [0, 1, 2]) await villages.nth(index).click()
  const names = await villages.locator('.name').allInnerTexts()
  await button(page, '完成(3)').click()
  await expect(row(page, '意向小区')).toContainText('+3')
  await row(page, '意向小区').locator('.fc-value').click()
  await villages.first().click()
  await button(page, '完成(2)').click()
  await expect(row(page, '意向小区').locator('.community')).toHaveText(names.slice(1, 3))

  const count = customers.all.length
  for (const kind of ['refuse', 'drop'] as const) {
    platform.faults.add({ path: 'saveCustomerProject', kind, times: 1 })
    await button(page, '保存').click()
    await expect(said(page)).toHaveText({ refuse: '操作失败，请稍后再试', drop: '后端接口连接异常' }[kind])
  }
  await button(page, '保存').click()
  await expect(said(page)).toHaveText('提交成功')
  expect(customers.all.length).toBe(count + 1)
  expect(customers.all[0]).toMatchObject({
    customerSex: '0', customerPhone: '13511112222', minPrice: 280, maxPrice: 350, houseRooms: '3,4', customerTags: '首套,刚需,带院子,南北通透', expectCityId: '320500',
    expectVillageId: names.slice(1, 3).map((name) => communities.all.find(({ villageName }) => villageName === name)!.id).join(),
  })

  await page.locator('.customer-card').first().getByText('周先生').click()
  await expect(page.locator('.customer-head')).toContainText(/周先生\s*首套\s*匹配房源/)
  await expect(page.locator('.demand-facts')).toContainText(names.slice(1, 3).join())
  await expect(page.locator('.demand-facts')).toContainText(/280-350万[^]*3,4 室 丨2厅丨1卫[^]*姑苏区,工业园区/)
})

test('a customer who is opened and saved again is the same, and can not be saved before they have loaded', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const { communities, visitors, organisation } = platform.world
  const { id: agent } = organisation.memberIn(userId, companyId)!
  const customer = customerOf(platform, '13511112222,13511113333', agent)
  Object.assign(customer, {
    customerTags: '改善,本地户口,无房居住', expectVillageId: communities.all.slice(0, 3).map((each) => each.id).join(), customerSex: '0', residentState: '1',
    visitorId: visitors.all.find((each) => each.companyUserId === agent)!.id, floorMin: null, houseOrientation: '5,2', remark: '两行\n备注',
  })
  const { work: _, updateTime: __, viewNum: ___, ...before } = structuredClone(customer)

  platform.faults.add({ path: 'getCustomerProject', kind: 'refuse', times: 1 })
  await open(page, 'pages/customer/publish/index', { id: customer.id })
  await expect(page.locator('.record-state')).toBeVisible()
  await expect(button(page, '保存')).toHaveCount(0)
  await page.locator('.record-state').click()
  await expect(field(page, '请输入客户姓名')).toHaveValue(customer.customerName)
  await expect(row(page, '性别').locator('.active')).toHaveText('先生')
  await expect(row(page, '朝向')).toContainText('南,东南')
  await row(page, '意向区域').locator('.fc-value').click()
  await expect(sheet(page).locator('.option.active')).toHaveCount(customer.expectAreaId.split(',').length)
  await sheet(page).locator('.wd-button').click()

  await button(page, '保存').click()
  await expect(said(page)).toHaveText('提交成功')
  expect(customer).toMatchObject(before)
})

test('a follow-up is written once, whatever becomes of the first tries', async ({ page, context, platform }) => {
  await signedIn(context, platform, AGENT)
  const customer = customerOf(platform, '13511112222', memberOf(platform, AGENT))
  const before = customer.work.logs.length
  await open(page, 'pages/customer/detail/source/index', { id: customer.id })
  await page.getByText('写跟进').click()

  const submit = button(page, '确认提交')
  await fill(page, '请输入跟进内容~', '业主愿意再谈')
  await submit.click()
  await expect(said(page)).toHaveText('请选择跟进原因')
  await choose(page, '跟进原因', '谈判议价')
  await page.locator('.wd-switch').click()
  for (const kind of ['drop', 'refuse'] as const) {
    platform.faults.add({ path: 'followUp', kind, times: 1 })
    await submit.click()
    await expect(said(page)).toHaveText({ refuse: '操作失败，请稍后再试', drop: '后端接口连接异常' }[kind])
  }
  await submit.click()
  await tab(page, '跟进记录').click()
  await expect(page.locator('.timeline-entry').first()).toContainText('谈判议价：业主愿意再谈')
  expect(customer.work.logs.length).toBe(before + 1)
  expect(customer.work.logs[0].publicFlag).toBe(0)
  await expect(page.getByText('近0天未跟进')).toBeVisible()
})

test('a house that another company recommends is accepted, and both phones say so', async ({ page, context, platform, browser, contextOptions }) => {
  await signedIn(context, platform, AGENT)
  const { organisation, houses: { samples } } = platform.world
  const customer = Object.assign(customerOf(platform, '13511112222,13511113333', memberOf(platform, AGENT)), { cooperateFlag: 1 })
  const neighbour = organisation.user(organisation.membersOf(organisation.companies[3].companyId)[0].userId)!
  customer.work.recommendedHouses = [samples.complete, samples.foreign].map(({ id }) => ({ id: `r${id}`, houseProjectId: id, recommendStatus: 'INIT' }))
  customer.work.houses = []

  const other = await otherPhone(browser, contextOptions, platform, neighbour.phone)
  await open(other, 'pages/customer/detail/partner/index', { id: customer.id })
  await expect(other.locator('.tabs .badge')).toHaveText('2')
  await expect(other.getByText(customer.customerName)).toHaveCount(0)
  await tab(other, '推荐房源').click()
  await houses(other).first().getByText('待处理').click()
  await expect(said(other)).toHaveText('已推荐，无法操作')

  await open(page, 'pages/customer/detail/source/index', { id: customer.id })
  await expect(page.locator('.tabs .badge')).toHaveText('2')
  await tab(page, '推荐房源').click()
  for (const [index, decision, tag] of [[0, '加入预选', '已预选'], [1, '不符合需求', '不符合']] as const) {
    await houses(page).nth(index).getByText('待处理').click()
    await page.getByText(decision).click()
    await expect(houses(page).nth(index)).toContainText(tag)
  }
  await houses(page).first().getByText('已预选').click()
  await expect(said(page)).toHaveText('已推荐，无法操作')

  await tab(other, '客户需求').click()
  await tab(other, '推荐房源').click()
  await expect(houses(other)).toContainText(['已预选', '不符合'])

  await tab(page, '作业记录').click()
  await expect(page.locator('.timeline-entry')).toHaveText(/未带看[^]*狮山星湖花园/)
  platform.faults.add({ path: 'delCustomerHouse', kind: 'drop', times: 1 })
  await page.getByText('取消预选').click()
  await expect(said(page)).toHaveText('后端接口连接异常')
  await page.getByText('取消预选').click()
  await expect(page.getByText('暂无预选房源')).toBeVisible()
  await tab(page, '跟进记录').click()
  await page.getByText('操作记录').click()
  await expect(page.locator('.timeline-entry .content')).toContainText(['取消预选房源“狮山星湖花园”', '预选了房源“狮山星湖花园”'])
})

test('the records of a customer tell what was planned and how the houses were liked', async ({ page, context, platform }) => {
  await signedIn(context, platform, AGENT)
  const { customers, houses: { samples } } = platform.world
  const agent = memberOf(platform, AGENT)
  const customer = customerOf(platform, '13511112222', agent)
  customer.work.logs = []
  for (const logType of ['PLAN', 'TAKE_TO_SEE'] as const) {
    const houseProjectList = [samples.complete, samples.bare].map(({ id }, index) => ({ houseProjectId: id, ...(logType === 'TAKE_TO_SEE' && { intentionLevel: 4 - index }) }))
    customers.log(customer, agent, logType, JSON.stringify({ houseType: '2', startTime: '2025-03-08 14:00:00', endTime: '2025-03-08 15:30:00', houseProjectList }))
  }
  await open(page, 'pages/customer/detail/source/index', { id: customer.id })
  await expect(page.getByText('共带看1次')).toBeVisible()
  await tab(page, '作业记录').click()
  for (const [chip, marks] of [['带看记录', ['满意', '不满意']], ['约看记录', ['带看1次', '带看1次']]] as const) {
    await page.getByText(chip).click()
    await expect(page.locator('.timeline-entry .house > .tag')).toHaveText([...marks])
    await expect(page.locator('.timeline-entry')).toContainText('时间: 2025-03-08 14:00-15:30')
  }
  // Every tab begins with its first list.
  await tab(page, '跟进记录').click()
  await tab(page, '作业记录').click()
  await expect(page.getByText('暂无预选房源')).toBeVisible()
})

test('an agent calls a customer, marks them and gives them away, and a refusal changes nothing', async ({ page, context, platform }) => {
  await signedIn(context, platform, AGENT)
  const customer = Object.assign(customerOf(platform, '13511112222,13511113333', memberOf(platform, AGENT)), { agentPublicFlag: 0, visitorId: '' })
  await open(page, 'pages/customer/detail/source/index', { id: customer.id })
  await button(page, '发消息').click()
  await expect(said(page)).toHaveText('暂未关联访客信息')
  await button(page, '打电话').click()
  await page.getByText('13511113333').click()
  await expect.poll(() => device(page).calls('calls.dial')).toEqual([['13511113333']])

  const confirm = async (question: string) => {
    await expect(page.locator('.uni-modal')).toContainText(question)
    await dialogButton(page, '确定').click()
  }
  await page.locator('.bar-button').click()
  await confirm('确认添加星标？')
  await expect(page.getByLabel('取消星标')).toBeVisible()
  await expect(sheet(page)).toHaveCount(0)

  await page.locator('.bar-entry', { hasText: '更多' }).click()
  platform.faults.add({ path: 'changeToPublicCustomer', kind: 'refuse', times: 1 })
  await sheet(page).getByText('转为公客').click()
  await confirm('确认转公客？')
  await expect(said(page)).toHaveText('操作失败，请稍后再试')
  await expect(sheet(page)).toHaveCount(0)
  await page.locator('.bar-entry', { hasText: '更多' }).click()
  await sheet(page).getByText('转为公客').click()
  await confirm('确认转公客？')
  await expect(sheet(page).getByText('转为私客')).toBeVisible()
  expect(customer.agentPublicFlag).toBe(1)
})

test('one of a thousand visitors is found by typing, also when the tap comes before them', async ({ page, context, platform }) => {
  await signedIn(context, platform, AGENT)
  const { contacts, stores, visitors } = platform.world
  for (let number = 0; number < 1000; number++) {
    visitors.visit(memberOf(platform, AGENT), contacts.addCustomer(`访客${number}号`, '', '').id, 'COMPANY_STORE', stores.all[0].id, 1000)
  }
  platform.faults.add({ path: 'listVisitorByPage', kind: 'slow', delay: 1500, times: 1 })
  await open(page, 'pages/customer/publish/index')
  await row(page, '关联访客').locator('.fc-value').click()
  await expect(sheet(page).locator('.option').first()).toBeVisible()
  expect(await sheet(page).locator('.option').count()).toBeLessThan(100)
  await sheet(page).locator('input').fill('访客777')
  await sheet(page).getByText('访客777号').click()
  await expect(row(page, '关联访客')).toContainText('访客777号')
})
