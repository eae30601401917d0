import { expect, it } from 'vitest'
import { getContractTime, getHouseType, getReceivedFacts, getStatusName } from './receivedTexts'

const times = { agreementTime: '2026-01-02 10:00:00', agentTime: '2026-03-04 10:00:00' }

it.each([
  ['waiting for its sale', { agentPublicFlag: 0, buildingStatusName: '施工中' }, ['received', '施工中', '收房时间', times.agreementTime]],
  ['on the shelf', { agentPublicFlag: 1, houseStatusName: '出售中' }, ['selling', '出售中', '上架时间', times.agentTime]],
  ['on sale only later', { agentPublicFlag: 1, existBookedSale: true, bookedSaleTime: '2026-04-05 09:00:00' }, ['selling', '预售中', '上架时间', '2026-04-05 09:00:00']],
  ['sold from the shelf', { agentPublicFlag: 1, projectStatus: 'COMPLETE_DEAL', projectStatusName: '已成交' }, ['selled', '已成交', '收房时间', times.agreementTime]],
] as const)('tells how a house %s stands', (_, fields, told) => {
  const house = { id: 1, ...times, ...fields }
  const type = getHouseType(house)
  const time = getReceivedFacts(house, type).at(-1)
  expect([type, getStatusName(house, type), time?.label, time?.content]).toEqual(told)
})

it('tells a floor of 0, and none that nobody knows', () => {
  const floor = (floorOn: number | null) => getReceivedFacts({ id: 1, floorOn, floorTotal: 6 }, 'received')[1].content
  expect([floor(0), floor(null)]).toEqual(['0/6', '暂无数据'])
})

it('counts the days of a contract', () => {
  expect([{ startDay: 3, endDay: 90 }, { endDay: 1 }, { overdueDay: 5 }, {}].map((days) => getContractTime({ id: 1, ...days })))
    .toEqual(['（距开始3天）', '（剩余1天）', '（过期5天）', ''])
})
