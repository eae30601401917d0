/*
 * Puts the house lists, the owner's phone and the agents' figures to the test through the
 * endpoints. A list is checked against itself: the unfiltered rows are fetched, a predicate picks
 * those wanted, and the filtered call must return the same ids in the same order. The tests of
 * phone and figures act and then read what was recorded, on one shared platform with its sample
 * houses.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { account } from './account'
import { daysAgo } from './records'
import { type Platform, startPlatform } from './server'
import { type House, RENT as TO_LET } from './world/house'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(() => platform.close())

const SALE = 'vorar/houseZxdm/listHouseZxdmByPage'
const RENT = 'agent/houseRent/listHouseRentByPage'
const NEW = 'agent/houseNew/listHouseNewByPage'
const VILLAGES = 'agent/village/listVillageByPage'
/**
 * A page large enough for the whole list, so that totals and rows can be compared.
 */
const everything = { pageNo: 1, pageSize: 1000, scopeType: 'ALL' }

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- rows of four kinds
type Row = any
const villageOf = (row: Row) => platform.world.communities.find(row.villageId)!
const year = new Date().getFullYear()

// Each case pairs the filters a phone sends with what they should mean for a row. An empty string
// or null leaves that end of a range open, numbers may come as text, and units differ: 2.5 stands
// for 25,000 in the row, and an age of up to 10 for a building year of at least this year less 10.
test.each<[name: string, path: string, filters: object, isWanted: (row: Row) => boolean]>([
  ['a sale price in ten thousand yuan', SALE, { minPriceTotal: '200', maxPriceTotal: 300 }, ({ priceTotal }) => priceTotal >= 200 && priceTotal <= 300],
  ['a rent in yuan, open below', RENT, { minPriceTotal: '', maxPriceTotal: 2600 }, ({ priceTotal }) => priceTotal <= 2600],
  ['a community price in ten thousand yuan', VILLAGES, { minVillageAvgPrice: 2.5, maxVillageAvgPrice: null }, (row) => (row.saleHouseAvgPrice ?? row.villageAvgPrice) >= 25_000],
  ['the age of a building', VILLAGES, { minVillageBuiltYear: 0, maxVillageBuiltYear: 10 }, (row) => Number(row.villageBuiltYear) >= year - 10],
  ['a whole district or a trade area of another', SALE, { areaId: ['320505'], tradeId: ['3205061'] }, (row) => villageOf(row).areaId === '320505' || villageOf(row).tradeId === '3205061'],
  ['several layouts', SALE, { houseRoom: [2, 4] }, ({ houseRoom }) => [2, 4].includes(houseRoom)],
  ['one of a house\'s orientations', SALE, { houseOrientation: [4] }, (row) => row.houseOrientationName.includes('北')],
  ['one of a house\'s tags', SALE, { houseTags: ['9'] }, (row) => row.houseTagsName.includes('采光好')],
  ['a floor, which some houses don\'t tell', SALE, { minFloorOn: '', maxFloorOn: 4 }, ({ floorOn }) => floorOn !== null && floorOn <= 4],
  ['the years since the owner bought', SALE, { minHousePropertyYear: 5, maxHousePropertyYear: '' }, (row) => row.houseBuyAgeName === '满五年'],
  ['a layout that a development has among others', NEW, { bedroom: [4] }, ({ minRoom, maxRoom }) => minRoom <= 4 && maxRoom >= 4],
])('a list finds %s', async (_, path, filters, isWanted) => {
  const { send } = account(platform, '13800000001')
  const ids = (rows: Row[]) => rows.map((row) => row.id)
  const all = (await send(path, everything)).data.dataList
  const { dataList, totalSize } = (await send(path, { ...everything, ...filters })).data
  // A filter that was ignored would return everything, and one misread perhaps nothing; the two
  // bounds rule that out before the ids are compared.
  expect(totalSize).toBeGreaterThan(0)
  expect(totalSize).toBeLessThan(all.length)
  expect(ids(dataList)).toEqual(ids(all.filter(isWanted)))
})

test('an unknown choice finds nothing', async () => {
  const { send } = account(platform, '13800000001')
  // Each of these must narrow the list to nothing rather than be passed over or refused.
  for (const filters of [{ scopeType: 'OTHERS' }, { houseRoom: [99] }, { areaId: ['1'] }, { brokerCompanyUserId: '1', brokerType: 'AGENT' }]) {
    expect((await send(SALE, { ...everything, ...filters })).data).toEqual({ dataList: [], totalSize: 0 })
  }
})

test('the pages of a sorted list continue each other', async () => {
  const { send } = account(platform, '13800000001')
  const query = { pageSize: 20, projectStatus: 'INIT', orderBy: 'HOUSE_PRICE_DESC' }
  const { totalSize } = (await send(SALE, { ...query, pageNo: 1 })).data
  const rows: House[] = []
  // Ends once as many rows have come as the first reply promised. A row repeated across pages
  // would take the place of another, which the set of ids then shows.
  for (let pageNo = 1; rows.length < totalSize; pageNo++) rows.push(...(await send(SALE, { ...query, pageNo })).data.dataList)
  // More than 40 rows at 20 a page means at least three pages.
  expect(totalSize).toBeGreaterThan(40)
  expect(new Set(rows.map((row) => row.id)).size).toBe(totalSize)
  // The second map makes a new array, so sorting it leaves the first in the order in which the
  // rows came.
  expect(rows.map((row) => row.priceTotal)).toEqual(rows.map((row) => row.priceTotal).sort((one, other) => other - one))
})

test('whoever asks for the owner\'s phone is recorded; other companies are refused', async () => {
  const { complete, foreign } = platform.world.houses.samples
  const { read, send } = account(platform, '13800000002')
  const record = async ({ id }: House) => (await read('vorar/houseZxdm/getHouseZxdm', { id })).data
  expect(await record(complete)).toMatchObject({ editFlag: 1, agentUserName: '陈宇', ownerPhone: complete.ownerPhone })
  expect(await record(foreign)).toMatchObject({ editFlag: 0, houseNo: '', ownerName: '' })
  // Neither the foreign record nor a row of the list may carry a quoted eleven-digit number that
  // starts with 137, under whatever field name.
  for (const houses of [await record(foreign), await send(SALE, everything)]) expect(JSON.stringify(houses)).not.toMatch(/"137\d{8}/)

  expect((await read('agent/houseOld/getHouseOldOwnerPhone', { id: complete.id })).data).toEqual({ ownerName: complete.ownerName, ownerPhone: complete.ownerPhone })
  expect((await read('agent/houseOld/getHouseOldOwnerPhone', { id: foreign.id })).msg).toBe('您没有权限执行此操作')
  const { dataList } = (await send('agent/houseOld/listGetAddrAndGetPhoneLogByPage', { id: complete.id })).data
  // The array must match in length too: one entry, for the one request answered. Opening the
  // record showed the same phone without leaving an entry.
  expect(dataList).toMatchObject([{ logType: 'GET_PHONE', publishUserName: '陈宇' }])
})

test('each thing that an agent does counts once, for them, their store and their department; the house\'s other agent hears of the door', async () => {
  const { organisation, houses, houseLogs, visitors, contacts, chat } = platform.world
  const { complete: { id } } = houses.samples
  const [founder, agent] = ['13800000001', '13800000002'].map((phone) => account(platform, phone).send)
  // The first member is the founder, who is passed over; the second does the work, and the third
  // should gain nothing.
  const [, { id: userId, storeId, orgId, companyId }, colleague] = organisation.membersOf(houses.samples.complete.companyId)

  const scopes = [{ userId }, { storeId }, { orgId }, { orgId: organisation.rootOf(companyId).id }, { userId: colleague.id }]
  // The blanks are defaults, of which the scope fills in one.
  const count = () => Promise.all(scopes.map(async (scope): Promise<Record<string, number>> =>
    (await founder('agent/report/getDataSummary', { dayNum: 1, storeId: '', orgId: '', userId: '', ...scope })).data))
  const listNotices = async (call: typeof agent) => (await call('agent/message/listServiceSessionMsg', {})).data as { content: string }[]
  const before = await count()
  const heard = [await listNotices(founder), await listNotices(agent)]

  await agent('vorar/houseZxdm/followUp', { id, contentInfo: '业主同意周末看房' })
  await agent('vorar/houseZxdm/addLockLog', { id, logType: 'UNLOCK', contentInfo: '{}' })
  await agent('vorar/houseZxdm/uploadHouseKey', { id, remark: '钥匙在前台' })
  await agent('vorar/houseZxdm/uploadHouseSurvey', { id })
  await agent('agent/houseOld/dialing', { id, phone: '13700000000' })
  await account(platform, '13800000002').read('vorar/share/createHouseZxdmShareEvent', { id, content: 'houseShare' })
  const guest = contacts.addCustomer('新访客', '13600009999', '').id
  // Two looks by the same guest make one visitor.
  for (const look of [1, 2]) visitors.visit(userId, guest, 'HOUSE_PROJECT_OLD', id, look * 1000)
  await chat.send(userId, { receiveCompanyUserId: guest, contentType: 'TXT', content: '您好' })
  // Of another time, or of a house to let.
  houseLogs.add(id, 'FOLLOW_UP', userId, '', { createTime: daysAgo(1.1) })
  houseLogs.add(houses.all.find(({ houseType }) => houseType === TO_LET)!.id, 'FOLLOW_UP', userId)

  const fields = [
    'shareNum', 'visitorNum', 'wechatNum', 'followUpNum4Old', 'takeToSeeNum4Old', 'dialingNum4Old', 'uploadKeyNum4Old', 'uploadSurveyNum4Old',
  ]
  const after = await count()
  const growth = after.map((figures, index) => fields.map((field) => figures[field] - before[index][field]))
  // Five scopes by eight figures: the agent, their store, their department and the root above it
  // grow by one throughout, the colleague by zero. A figure that went from 3 to 4 yields 1.
  expect(growth).toEqual([1, 1, 1, 1, 0].map((change) => fields.map(() => change)))

  // Cutting off as many notices as there were before leaves the new one, whose content is JSON in
  // text form.
  expect((await listNotices(founder)).slice(heard[0].length).map(({ content }) => JSON.parse(content))).toMatchObject([{ unlockIdentity: 'agent', houseProjectId: id }])
  expect(await listNotices(agent)).toHaveLength(heard[1].length)
})
