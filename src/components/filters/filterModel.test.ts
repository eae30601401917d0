import { describe, expect, it } from 'vitest'
import { CustomerSourceFilterConfigs } from '@/datas/customers'
import {
  CommunityHouseFilterConfigs, getZxdmHouseFilters, NewlyHouseFilterConfigs, RentalHouseFilterConfigs, SecondhandHouseFilterConfigs,
} from '@/datas/houseFilters'
import { teamStatus } from '@/datas/team'
import type { FilterConfig, RangeFilter } from '@/datas/types'
import {
  applyFilters, choosePreset, customerRangeKeys, type FilterChoice, getFilterLabels, houseFilterQuery, houseRangeKeys, orderBounds,
  type RangeChoice, type RangeKeys, removeFilter, typeBound,
} from './filterModel'

const section = (configs: readonly FilterConfig[], prop: string) => configs.find((config) => config.prop === prop) as RangeFilter
const typed = (lowest: string, highest: string): RangeChoice => ({ lowest, highest, checked: '' })
const preset = (configs: readonly FilterConfig[], prop: string, label: string) => {
  const config = section(configs, prop)
  return choosePreset(config, config.options.find((option) => option.label === label)!.value)
}

describe('chips', () => {
  it.each<[name: string, filters: FilterChoice, chips: string[]]>([
    ['nothing chosen', {}, []],
    ['an applied panel without a choice', applyFilters({}, SecondhandHouseFilterConfigs), []],
    ['sections in the order of the panel, options in the order of choosing', { houseRoom: [3, 1], houseStatus: '0' }, ['暂不售', '3室', '1室']],
    ['a preset by its label', { price: preset(SecondhandHouseFilterConfigs, 'price', '40万以下') }, ['40万以下']],
    ['typed bounds', { price: typed('100', '200') }, ['100-200万']],
    ['a lower bound', { price: typed('0', '') }, ['0万以上']],
    ['an upper bound', { price: typed('', '200') }, ['200万以下']],
    ['a single choice that was taken back', { houseStatus: null }, []],
  ])('%s', (_, filters, chips) => {
    expect(getFilterLabels(filters, SecondhandHouseFilterConfigs).map(({ label }) => label)).toEqual(chips)
  })

  it('write a rent without a unit', () => {
    expect(getFilterLabels({ price: typed('800', '1200') }, RentalHouseFilterConfigs)).toMatchObject([{ label: '800-1200' }])
  })

  it('names the range that is applied once a preset was typed over', () => {
    const range = preset(SecondhandHouseFilterConfigs, 'price', '40万以下')
    const chips = (price: RangeChoice) => getFilterLabels({ price }, SecondhandHouseFilterConfigs).map(({ label }) => label)
    expect(chips(typeBound(range, 'highest', '40'))).toEqual(['40万以下'])
    expect(chips(typeBound(range, 'highest', '50'))).toEqual(['50万以下'])
  })
})

it.each([
  [typed('300', '100'), typed('100', '300')],
  [typed('1000', '200'), typed('200', '1000')],
  [typed('20', '100'), typed('20', '100')],
  [typed('300', ''), typed('300', '')],
  [typed('1..2', '100'), typed('', '100')],
])('puts the bounds %o in order', (range, ordered) => {
  expect(orderBounds(range)).toEqual(ordered)
})

describe('request keys of a range', () => {
  it.each<[prop: string, configs: readonly FilterConfig[], keys: RangeKeys, range: RangeChoice, query: object]>([
    ['price', SecondhandHouseFilterConfigs, houseRangeKeys, typed('300', '200'), { minPriceTotal: 200, maxPriceTotal: 300 }],
    ['price', SecondhandHouseFilterConfigs, houseRangeKeys, typed('100', ''), { minPriceTotal: '100', maxPriceTotal: '' }],
    ['area', SecondhandHouseFilterConfigs, houseRangeKeys, preset(SecondhandHouseFilterConfigs, 'area', '50m²以下'), { minHouseArea: '', maxHouseArea: 50 }],
    ['floor', SecondhandHouseFilterConfigs, houseRangeKeys, preset(SecondhandHouseFilterConfigs, 'floor', '32层以上'), { minFloorOn: 32, maxFloorOn: '' }],
    ['housePropertyYear', SecondhandHouseFilterConfigs, houseRangeKeys, preset(SecondhandHouseFilterConfigs, 'housePropertyYear', '不满2年'), { minHousePropertyYear: 0, maxHousePropertyYear: 2 }],
    ['villageBuiltYear', CommunityHouseFilterConfigs, houseRangeKeys, preset(CommunityHouseFilterConfigs, 'villageBuiltYear', '5年内'), { minVillageBuiltYear: 0, maxVillageBuiltYear: 5 }],
    ['villageBuiltYear', CommunityHouseFilterConfigs, houseRangeKeys, typed('5', '10'), { minVillageBuiltYear: 5, maxVillageBuiltYear: 10 }],
    ['unitPrice', NewlyHouseFilterConfigs, houseRangeKeys, typed('1.5', '2'), { minAvgPrice: 1.5, maxAvgPrice: 2 }],
    ['totalPrice', NewlyHouseFilterConfigs, houseRangeKeys, typed('100', '200'), { minPrice: 100, maxPrice: 200 }],
    ['price', CustomerSourceFilterConfigs, customerRangeKeys, typed('100', '200'), { minPrice: 100, maxPrice: 200 }],
    ['area', CustomerSourceFilterConfigs, customerRangeKeys, typed('', '90'), { areaMin: '', areaMax: '90' }],
    ['followUp', teamStatus, houseRangeKeys, preset(teamStatus, 'followUp', '10以下'), { minFollowUpNumber: null, maxFollowUpNumber: 10 }],
  ])('%s', (prop, configs, keys, range, query) => {
    expect(applyFilters({ [prop]: range }, configs, keys)).toMatchObject(query)
  })
})

it.each([
  ['second-hand', SecondhandHouseFilterConfigs], ['rental', RentalHouseFilterConfigs], ['new', NewlyHouseFilterConfigs], ['community', CommunityHouseFilterConfigs],
  ['consignment', getZxdmHouseFilters([{ value: '7', label: '复式' }])],
])('every choice of the %s panel has its chip and reaches the request', (_, configs) => {
  for (const config of configs) {
    for (const { value, label, lowest, highest } of config.options) {
      const choice = config.type === 'range' ? choosePreset(config, value) : config.multiple ? [value] : value
      const applied = applyFilters({ [config.prop]: choice }, configs)
      expect(getFilterLabels(applied, configs)).toMatchObject([{ prop: config.prop, value, label }])
      if (config.type !== 'range') expect(applied[config.prop]).toEqual(choice)
      else expect(houseRangeKeys[config.prop].map((key) => applied[key] || 0)).toEqual([lowest, highest ?? 0])
    }
  }
})

describe('a removed chip', () => {
  const applied = applyFilters({ houseStatus: '1', houseRoom: [3, 1, 2], price: typed('100', '200') }, SecondhandHouseFilterConfigs)
  const [status, price, room] = getFilterLabels(applied, SecondhandHouseFilterConfigs)

  it.each([
    [status, { houseStatus: null, houseRoom: [3, 1, 2], minPriceTotal: 100 }],
    [room, { houseStatus: '1', houseRoom: [1, 2], minPriceTotal: 100 }],
    [price, { houseStatus: '1', houseRoom: [3, 1, 2], price: typed('', ''), minPriceTotal: null, maxPriceTotal: null }],
  ])('takes only its own choice away: %o', (chip, left) => {
    const filters = removeFilter(applied, chip, SecondhandHouseFilterConfigs)
    expect(filters).toMatchObject(left)
    expect(getFilterLabels(filters, SecondhandHouseFilterConfigs)).not.toContainEqual(chip)
  })
})

it('puts every menu of a house list into the request', () => {
  const query = houseFilterQuery({
    type: 'ALL', sort: 'DEFAULT', areaIds: ['320506'], tradeIds: [7], filterLabels: [],
    filters: { houseRoom: [2] }, price: { minPriceTotal: 100 }, area: { maxHouseArea: 90 },
  })
  expect(query).toEqual({
    scopeType: 'ALL', orderBy: 'DEFAULT', areaId: ['320506'], tradeId: [7], houseRoom: [2], minPriceTotal: 100, maxHouseArea: 90,
  })
})
