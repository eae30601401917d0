import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { ReferHouse } from '@/api/referral'
import { getCommission, getCoverText, getFullCoverText, getHouseKind, getListDate, getMediaBadge, isBought } from './houseCard'
import type { HouseListType } from './listing'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2025, 5, 20, 15, 0) }))
afterEach(() => void vi.useRealTimers())

const house = (fields: Partial<ReferHouse>): ReferHouse => ({ id: 1, ...fields })

describe('how long a house has been there', () => {
  const times = {
    createTime: '2025-06-20 09:00:00', agentTime: '2025-06-18 15:00:00', constructionTime: '2025-06-10 15:00:01', agreementTime: '2025-06-01',
  }
  it.each<[HouseListType, Partial<ReferHouse>, string]>([
    ['include', times, '已收录1天'],
    ['recommend', { createTime: '2025-06-19 14:00:00' }, '已推荐2天'],
    ['selling', { ...times, agentPublicFlag: '1' }, '已上架3天'],
    ['selling', { ...times, agentPublicFlag: 1, bookedSaleTime: '2025-06-20 10:00:00' }, '已上架1天'],
    ['received', { ...times, agentPublicFlag: '0' }, '已施工10天'],
    [null, { agreementTime: times.agreementTime }, '已签约20天'],
    ['include', { ...times, existBookedSale: true, bookedSaleTime: '2025/08/01 10:00' }, '08月01日开盘'],
    ['include', { existBookedSale: true }, ''],
    ['received', {}, ''],
  ])('%s %#', (type, fields, expected) => expect(getCoverText(house(fields), type)).toBe(expected))
})

it.each<[HouseListType, string, string]>([['include', '2', '已售'], ['include', '1', ''], ['received', '2', ''], ['selled', '1', '已出售']])(
  'a %s house of status %s is covered by "%s"',
  (type, houseStatus, expected) => expect(getFullCoverText(house({ houseStatus, houseStatusName: '已售' }), type)).toBe(expected),
)

it('shows the day that matters in the list', () => {
  const dated = house({ createTime: '2025-01-01 08:30:00', publishTime: '2025-01-02 08:30:00', agreementTime: '2025-01-03', agentTime: '2025-01-04 00:00:00' })
  const days = ['recommend', 'include', 'received', 'selling', null].map((type) => getListDate(dated, type))
  expect(days).toEqual(['2025-01-01 08:30:00', '2025-01-02', '2025-01-03', '2025-01-04', ''])
})

it('marks the best medium, and no panorama that is none', () => {
  const channel = { finderUserName: 'sph', feedId: '9' }
  expect(getMediaBadge(house({ ...channel, panoramaInfo: '{"link":" "}' }))).toBe('/static/house/video.png')
  expect(getMediaBadge(house({ ...channel, panoramaInfo: '{"link":"https://a"}' }))).toBe('/static/house/pano.png')
  expect(getMediaBadge(house({ feedId: '9', panoramaInfo: 'no JSON' }))).toBe('')
})

it('knows a house as bought in the list where that means something', () => {
  const both = house({ existReferHouseFlag: 1, existHouseFlag: '0' })
  expect(['include', 'recommend', 'selling'].map((type) => isBought(both, type))).toEqual([true, false, false])
})

it.each([
  ['{"price1":"50元","price2":null}', '30%,2000元,50元'],
  ['商量', '30%,2000元'],
])('commission with %s', (cooperateDesc, expected) => {
  expect(getCommission(house({ commissionRecommendUser: '30%', commissionCompleteDeal: '2000元', cooperateDesc }))).toBe(expected)
})

it.each<[Partial<ReferHouse>, string]>([
  [{ projectStatus: 'INIT' }, 'include'],
  [{ projectStatus: 'SIGNED' }, 'received'],
  [{ projectStatus: 'SIGNED', agentPublicFlag: 1 }, 'selling'],
  [{ projectStatus: 'COMPLETE_DEAL', agentPublicFlag: 1 }, 'selled'],
])('kind of a house %#', (fields, expected) => expect(getHouseKind(house(fields))).toBe(expected))
