import { describe, expect, it } from 'vitest'
import { offersText, placeText } from './communityTexts'
import { doorText, factsText, getRenovationPeriod, houseTitle, liftText, newHouseFacts, roomsText, salePrice, withOwnUnit } from './houseTexts'

const house = {
  villageName: '世纪花园', buildingNo: '3', unitNo: '1', houseNo: '501', houseRoomName: '3室', houseHallName: '2厅', houseToiletName: '1卫',
  houseArea: 89.5, floorOn: 5, floorTotal: 18,
}

describe('title', () => {
  it.each([
    [house, 'include', '世纪花园·3幢1单元501'],
    [{ ...house, highlightTitle: '南北通透' }, undefined, '世纪花园·3幢1单元501·南北通透'],
    [{ ...house, unitNo: '' }, null, '世纪花园·3幢501'],
    [{ ...house, saleNum: 2 }, 'recommend', '世纪花园(收录2次)'],
    [{ ...house, saleNum: 0 }, 'recommend', '世纪花园'],
    [{}, 'recommend', ''],
  ])('%#', (record, type, expected) => expect(houseTitle(record, type)).toBe(expected))
})

it.each<[Parameters<typeof doorText>[0], string]>([
  [{ buildingNo: '12', unitNo: '2', houseNo: '502' }, '12幢2单元502室'],
  [{ buildingNo: '12幢', unitNo: '2单元', houseNo: '502室' }, '12幢2单元502室'],
  [{ buildingNo: '3栋', unitNo: '' }, '3栋'],
  [{ buildingNo: 'A座', houseNo: '8号' }, 'A座8号'],
  [{ buildingNo: '12号', houseNo: '501' }, '12号501室'],
  [{}, ''],
])('a door has each unit once: %j', (house, text) => expect(doorText(house, '室')).toBe(text))

it.each([[72.5, '72.5m²'], ['72.5㎡', '72.5㎡'], ['72.5M2', '72.5M2'], ['72.5平方', '72.5平方'], [undefined, '']])('so has an area: %s', (area, text) => expect(withOwnUnit(area, 'm²')).toBe(text))

describe('facts leave out what is not known', () => {
  it.each([
    [house, '3室2厅1卫 | 89.5㎡ | 5层/共18层'],
    [{ ...house, floorOn: null }, '3室2厅1卫 | 89.5㎡'],
    [{ ...house, floorTotal: undefined, houseArea: undefined }, '3室2厅1卫 | 5层'],
    [{}, ''],
  ])('%#', (record, expected) => expect(factsText(record)).toBe(expected))

  it('of a new development', () => {
    expect(newHouseFacts({ minRoom: 2, maxRoom: 4, areaMin: 89, areaMax: 143 })).toBe('户型:2-4室  面积：89-143㎡')
    expect(newHouseFacts({ minRoom: 3 })).toBe('户型:3室')
  })
})

it.each([
  [{ houseRoom: 3, houseHall: 2, houseToilet: 2 }, '3室2厅2卫'],
  [{ houseRoom: '1', houseHall: 0, houseToilet: 1 }, '1室0厅1卫'],
  [{ houseRoom: 3, houseHall: null }, '3室'],
  [{}, ''],
])('rooms of bare numbers: %j', (record, expected) => expect(roomsText(record)).toBe(expected))

it('a house without a price says so', () => {
  expect(salePrice({ priceTotal: 320, priceAvg: 35754 })).toEqual({ price: 320, unit: '万', average: '35754元/㎡' })
  expect(salePrice({})).toEqual({ price: '暂无售价', unit: '', average: '' })
})

it.each([
  ['2/4', '2梯4户'], ['2,4', '2梯4户'], ['2', '暂无数据'], ['2/', '暂无数据'], ['', '暂无数据'], [undefined, '暂无数据'],
])('lifts and households: %s', (rate, expected) => expect(liftText(rate)).toBe(expected))

describe('community', () => {
  it.each([
    [{ cityName: '苏州市', areaName: '吴中区', tradeName: '湖西', villagePropertyRightName: '商品房' }, '苏州市丨吴中区丨商品房'],
    [{ areaName: '吴中区', tradeName: '湖西', type: '公寓' }, '吴中区丨湖西丨公寓'],
    [{ area: '园区', district: '湖东', cityName: '苏州市', areaName: '吴中区' }, '园区丨湖东'],
  ])('%#', (record, expected) => expect(placeText(record)).toBe(expected))

  it('counts what is offered', () => {
    expect(offersText({ saleHouseNum: 5, inrentHouses: 0, rentHouseNum: 3 })).toBe('在售5套/在租0套')
    expect(offersText({})).toBe('在售0套/在租0套')
  })
})

it('counts both days of a renovation', () => {
  expect(getRenovationPeriod({ startTime: '2026-03-01 00:00:00', expectEndTime: '2026-04-29 23:59:59' })).toBe('2026/03/01—2026/04/29（共60天）')
  expect(getRenovationPeriod({ startTime: '2026-03-01 00:00:00' })).toBe('')
})
