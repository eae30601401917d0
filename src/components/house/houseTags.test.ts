import { describe, expect, it } from 'vitest'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { getHouseTagList, getListedHouseTags, getNewHouseTags } from './houseTags'

const names = (tags: { name: string }[]) => tags.map(({ name }) => name).join(' ')

/** Earns every tag there is. */
const rich = {
  id: 1, recommendBkFlag: 1, lockId: 7, keyUploadRemark: '门卫', levelFlag: 'B', agentTypeName: '独家', housePropertyRightName: '商品房',
  houseConditionName: '空置', houseRenovationName: '精装修',
} satisfies ZxdmHouse

describe('getHouseTagList', () => {
  it.each<[string, string | null, Partial<ZxdmHouse>, string]>([
    ['a recommended house', 'recommend', {}, '必看好房 B类 商品房 空置 精装修'],
    ['an included house', 'include', {}, '必看好房 智能门锁 有钥匙 空置 B类 精装修 商品房'],
    ['a received house', 'received', {}, '必看好房 智能门锁 有钥匙 空置 B类 精装修 商品房'],
    ['a house on the shelf', 'selling', {}, '必看好房 智能门锁 有钥匙 独家 商品房 空置 精装修'],
    ['a list without a type', null, { recommendBkFlag: 0, lockId: '', lock: { id: 3 } }, '智能门锁 有钥匙 独家 商品房 空置 精装修'],
    ['flags sent as text', 'recommend', { recommendBkFlag: '0', levelFlag: '0' }, '未评价 商品房 空置 精装修'],
    ['an unknown grade', 'recommend', { levelFlag: 'D' }, '必看好房 商品房 空置 精装修'],
    ['a lock and a key that were removed', 'include', { lockId: '', lock: null, keyUploadRemark: '' }, '必看好房 空置 B类 精装修 商品房'],
  ])('%s', (_, houseTypeStr, change, expected) => {
    expect(names(getHouseTagList({ ...rich, ...change, houseTypeStr }, 9))).toBe(expected)
  })

  it('keeps the first four unless told otherwise, and claims nothing of an empty record', () => {
    expect(names(getHouseTagList({ ...rich, houseTypeStr: 'include' }))).toBe('必看好房 智能门锁 有钥匙 空置')
    expect(getHouseTagList({ id: 1 })).toEqual([])
  })
})

describe('getListedHouseTags', () => {
  it.each<[string, Parameters<typeof getListedHouseTags>[0], string]>([
    ['the partner takes the place of must-see', { recommendHzFlag: 1, recommendBkFlag: 1, keyFlag: 1 }, 'ruza 有钥匙'],
    ['only three', { recommendBkFlag: 1, nearSubway: 1, isOnlyName: '唯一', houseBuyAgeName: '满五年', keyFlag: 1 }, '必看好房 临近地铁 满五唯一'],
    ['five years but not the only home', { isOnlyName: '不唯一', houseBuyAgeName: '满五年', keyFlag: '0' }, ''],
    ['a plain renovation says nothing', { houseRenovationName: '简装', houseConditionName: '空置' }, '空置'],
    ['a fine one does', { houseRenovationName: '豪装', housePropertyRightName: '商品房' }, '豪装 商品房'],
  ])('%s', (_, house, expected) => {
    expect(names(getListedHouseTags(house))).toBe(expected)
  })
})

it('names what a new development offers', () => {
  expect(names(getNewHouseTags({ housePropertyYearName: '70年', isLiftName: '有' }))).toBe('产权70年 有电梯')
  expect(getNewHouseTags({ isLiftName: '无' })).toEqual([])
})
