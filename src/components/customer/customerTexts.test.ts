import { expect, test } from 'vitest'
import type { CustomerProject } from '@/api/customer'
import { demandText, neglectText } from './customerTexts'

test.each<[demand: Partial<CustomerProject>, text: string]>([
  [{ customerType: 'BUYER', minPrice: 300, maxPrice: 400, areaMin: 90, areaMax: 120, houseRooms: '3,4', floorMin: 6, floorMax: 18 }, '300-400万丨90-120m²丨3,4室丨6-18楼'],
  [{ customerType: 'TENANT', minPrice: 0, maxPrice: 3000 }, '0-3000元/月'],
  [{ customerType: 'BUYER', minPrice: '100', maxPrice: '', areaMin: null as never, areaMax: 90 }, '100万以上丨90m²以下'],
  [{}, ''],
])('%j reads %s', (demand, text) => expect(demandText({ id: 1, ...demand })).toBe(text))

test('only days without care are told', () => {
  expect(neglectText({ id: 1, notFollowUpDayNum: 7, notTakeToSeeDayNum: 12 })).toBe('近7天无跟进 · 近12天无带看')
  expect(neglectText({ id: 1, notFollowUpDayNum: 0 })).toBe('')
})
