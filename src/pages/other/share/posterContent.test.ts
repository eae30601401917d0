import { expect, it } from 'vitest'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { posterContent } from './posterContent'

const village = { id: 3, areaName: '虎丘区', tradeName: '狮山' }

it.each<[string, Partial<ZxdmHouse>, object]>([
  ['a house without facts', {}, {
    price: { value: '-', unit: '万' }, unitPrice: '-', area: { value: '-', unit: '㎡' }, tags: [], address: '', highlight: '暂无亮点标题',
    facts: [['面积', '-㎡'], ['朝向', '-'], ['楼层', '-/-'], ['装修', '-'], ['性质', '-'], ['电梯', '-']],
  }],
  ['no rooms of a kind, a floor without a total, a place without a street', { houseRoom: 1, houseHall: 0, floorOn: 5, village }, {
    rooms: [{ value: 1, unit: '室' }, { value: 0, unit: '厅' }, { value: '-', unit: '卫' }],
    facts: expect.arrayContaining([['楼层', '5/-']]), address: '虎丘区·狮山·',
  }],
])('%s', (_, house, content) => {
  expect(posterContent({}, { id: 1, ...house })).toMatchObject(content)
})

it('tells of a place what its record says, and neither its tags nor the agent\'s address', () => {
  const record = { price: '26670元/m²', type: '在售2个 | 在租1套', typeName: '房源', address: '地址:星海街200号', tag1: '虎丘区', orientation: '暂无数据' }
  expect(posterContent(record)).toMatchObject({
    price: { value: '26670', unit: '元/m²' }, unitPrice: undefined, rooms: '在售2个 | 在租1套', roomsName: '房源', area: { value: '-', unit: '' },
    tags: [], address: '', facts: expect.arrayContaining([['朝向', '-']]),
  })
  expect(posterContent({ ...record, location: '虎丘区·狮山路18号' }).address).toBe('虎丘区·狮山路18号')
  expect(posterContent({ price: '暂无' }).price).toEqual({ value: '暂无', unit: '' })
})
