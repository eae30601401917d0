import { expect, it } from 'vitest'
import { checkPanoTag, getIsPreSale, liftRateNameFilter } from './houses'

it.each([
  [{ agentPublicFlag: 1, bookedSaleTime: '2999-01-01 08:00:00' }, true],
  [{ agentPublicFlag: '1', bookedSaleTime: '2020-01-01 08:00:00' }, false],
  [{ agentPublicFlag: '0', bookedSaleTime: '2999-01-01 08:00:00' }, false],
  [{ agentPublicFlag: '1', bookedSaleTime: null }, false],
])('knows whether %j is a pre-sale house', (house, preSale) => {
  expect(getIsPreSale(house)).toBe(preSale)
})

it.each([
  ['{"plat":[{"name":"客厅"}]}', true],
  ['{"plat":[],"link":"https://vr.example/1"}', true],
  ['{"plat":[],"link":" "}', false],
  ['null', false],
  ['{"plat":', false],
  ['', false],
])('knows whether %j holds a panorama', (field, panorama) => {
  expect(checkPanoTag(field)).toBe(panorama)
})

it.each([
  ['2/4', '2梯4户'],
  [[2, 4], '2梯4户'],
  [[2, 4, 6], '请选择梯户分比'],
  [[], '请选择梯户分比'],
  ['24', '暂未数据'],
  [undefined, '暂未数据'],
])('names the lift ratio %j', (value, name) => {
  expect(liftRateNameFilter(value)).toBe(name)
})
