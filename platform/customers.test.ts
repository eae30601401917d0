/*
 * Plays the work of agents with their customers over the endpoints: who may see one, stars and
 * pins, houses from recommendation to viewing, and buyers taken over from a demand. The tests
 * share one platform and its sample data, so what one leaves behind is there for the next; they
 * therefore pick out records just made or compare with figures read beforehand. The last hook
 * fails the run if the platform has noted a problem along the way.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { account } from './account'
import { type Platform, startPlatform } from './server'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(async () => {
  // Closing comes first, so that a failed expectation can't leave the platform running.
  await platform.close()
  expect(platform.problems).toEqual([])
})

/** An account's calls of the customer endpoints. */
function signIn(phone: string) {
  const { id, read, send } = account(platform, phone)
  // The name decides the way: customer/getCustomerProject goes through read,
  // customer/listCustomerHouse through send.
  const call = (name: string, body?: object) => (name.includes('/get') ? read : send)(`agent/${name}`, body)
  // The large size puts the whole list on one page; the caller's body is spread last and may
  // override it.
  const names = async (body: object = {}) =>
    (await call('customer/listCustomerProjectByPage', { size: 9999, ...body })).data.dataList.map((each: { customerName: string }) => each.customerName)
  return { id, call, names }
}

test('a private customer is known to their agent and the manager, a public one to the company, a shared one without a name', async () => {
  const { organisation } = platform.world
  const [neighbouring] = organisation.membersOf(organisation.companies[3].companyId)
  const [founder, agent, colleague, neighbour] = ['13800000001', '13800000002', '13800000004', organisation.user(neighbouring.userId)!.phone].map(signIn)
  // Prices go in as text and come back as numbers: '200' is compared with 200 at the end.
  const form = { customerName: '测试客户', customerPhone: '13511112222', customerType: 'BUYER', minPrice: '100', maxPrice: '200', expectCityId: 320500, cooperateFlag: 1 }
  await agent.call('customer/saveCustomerProject', form)
  // New customers are put at the front, so the first is the one just saved.
  const [{ id }] = platform.world.customers.all

  // The answers keep the order founder, agent, colleague, so true, true, false means that the
  // colleague alone doesn't see the customer.
  const whoKnows = async () => Promise.all([founder, agent, colleague].map(async ({ names }) => (await names()).includes('测试客户')))
  expect(await whoKnows()).toEqual([true, true, false])
  expect((await colleague.call('customer/followUp', { id, contentInfo: '回访跟进：在吗' })).msg).toBe('您没有权限执行此操作')
  await agent.call('customer/changeToPublicCustomer', { id })
  expect(await whoKnows()).toEqual([true, true, true])

  const { data } = await neighbour.call('customer/listCooperateProjectByPage', { scopeType: 'ALL' })
  expect(data.dataList[0]).toMatchObject({ id, agentUserName: '陈宇', customerName: '', customerPhone: '', maxPrice: 200 })
})

test('stars and pins belong to who sets them', async () => {
  const [founder, agent] = ['13800000001', '13800000002'].map(signIn)
  // The last row is taken on purpose: when it later comes first, the pin must have moved it.
  const last = (await agent.names({ scopeType: 'PUBLISH_CUSTOMER' })).length - 1
  const { id } = (await agent.call('customer/listCustomerProjectByPage', { scopeType: 'PUBLISH_CUSTOMER', size: 9999 })).data.dataList[last]
  await agent.call('customer/signStar', { id, collectStatus: 1 })
  await agent.call('customer/setTopFlag', { id, flag: 1 })
  expect((await agent.call('customer/listCustomerProjectByPage')).data.dataList[0]).toMatchObject({ id, starStatus: 1, topFlag: 1 })
  expect((await founder.call('customer/getCustomerProject', { id })).data).toMatchObject({ starStatus: 0, topFlag: 0 })
})

test('a recommended house becomes a chosen one, and is counted when the customer has seen it', async () => {
  const agent = signIn('13800000002')
  const { id: houseProjectId } = platform.world.houses.samples.complete
  const { id } = platform.world.customers.all.find((each) => each.people.agent === agent.id)!
  const house = { customerProjectId: id, houseProjectId }
  await agent.call('customer/addRecommendHouse', house)
  const [recommended] = (await agent.call('customer/listRecommendHouse', { customerProjectId: id, source: 'AGENT_RECOMMEND' })).data.dataList
  expect(recommended).toMatchObject({ recommendStatus: 'INIT', houseOld: { villageName: '狮山星湖花园' } })
  await agent.call('customer/confirmRecommendHouse', { id: recommended.id, flag: 1 })
  // Once chosen, a recommendation can't be turned down any more.
  expect((await agent.call('customer/confirmRecommendHouse', { id: recommended.id, flag: 0 })).msg).toBe('已推荐，无法操作')

  // Read beforehand because the customer may have viewings already: 3 has to become 4.
  const { takeToSeeNum } = (await agent.call('customer/getCustomerProject', { id })).data
  await agent.call('customer/takeToSee', { customerProjectId: id, houseType: '2', houseProjectList: [{ houseProjectId, intentionLevel: 5 }] })
  expect((await agent.call('customer/listCustomerHouse', { id })).data.dataList[0]).toMatchObject({ houseProjectId, takeToSeeNum: 1 })
  expect((await agent.call('customer/getCustomerProject', { id })).data).toMatchObject({ takeToSeeNum: takeToSeeNum + 1, notTakeToSeeDayNum: 0 })
  // The search for houses still lists the chosen one, now marked as such through the confirmation
  // above.
  const [candidate] = (await agent.call('customer/listHouseOldByPage', { customerProjectId: id, keyword: '狮山星湖花园', scopeType: 'MY_AGENT' })).data.dataList
  expect(candidate).toMatchObject({ id: houseProjectId, customerHouseFlag: 1, recommendStatusName: '已预选' })
})

test('a buyer who asks the company becomes a customer, once', async () => {
  const agent = signIn('13800000002')
  const [demand] = (await agent.call('demand/listBuyerDemandByPage', { entrustType: 3 })).data.dataList
  await agent.call('demand/addBuyerDemandToCustomerProject', { id: demand.id })
  expect(platform.world.customers.all[0]).toMatchObject({ customerName: demand.nickname, maxPrice: demand.maxPrice, people: { agent: agent.id } })
  // The first call has used the demand up, so a second can't make another customer of it.
  expect((await agent.call('demand/addBuyerDemandToCustomerProject', { id: demand.id })).msg).toBe('该委托已处理')
})
