import { describe, expect, it } from 'vitest'
import { getZxdmHouseFilters, RentalHouseFilterConfigs, SecondhandHouseFilterConfigs } from '@/datas/houseFilters'
import { teamStatus } from '@/datas/team'
import type { FilterConfig, RangeFilter } from '@/datas/types'
import { getFilterLabels, rangeQuery } from './filterChoice'

const section = (configs: readonly FilterConfig[], prop: string) => configs.find((config) => config.prop === prop) as RangeFilter
const price = section(SecondhandHouseFilterConfigs, 'price')
const years = section(SecondhandHouseFilterConfigs, 'housePropertyYear')
const viewings = section(teamStatus, 'followUp')

it.each([
  ['a preset that starts at 0', price, { lowest: 0, highest: 40, checked: 1 }, { minPriceTotal: '', maxPriceTotal: 40 }],
  ['a preset without an end', price, { lowest: 1200, checked: 12 }, { minPriceTotal: 1200, maxPriceTotal: '' }],
  ['typed bounds the wrong way round', price, { lowest: '300', highest: '90' }, { minPriceTotal: 90, maxPriceTotal: 300 }],
  ['one typed bound', price, { lowest: '100', highest: '' }, { minPriceTotal: '100', maxPriceTotal: '' }],
  ['nothing', price, undefined, { minPriceTotal: '', maxPriceTotal: '' }],
  ['less than two years', years, { lowest: 0, highest: 2, checked: 1 }, { minHousePropertyYear: 0, maxHousePropertyYear: 2 }],
  ['two years and more', years, { lowest: 2, checked: 2 }, { minHousePropertyYear: 2, maxHousePropertyYear: '' }],
  ['a section with keys of its own', viewings, { lowest: 500, checked: 7 }, { minFollowUpNumber: 500, maxFollowUpNumber: null }],
])('asks the platform for %s', (_, config, choice, query) => {
  expect(rangeQuery(config, choice)).toEqual(query)
})

describe('the chips', () => {
  const texts = (choice: object, configs = SecondhandHouseFilterConfigs) => getFilterLabels({ ...choice }, configs).map(({ label }) => label)

  it('come in the panel\'s order, several of one section in the order they were chosen', () => {
    expect(texts({ landNature: [1], houseRoom: [3, 1], houseStatus: '0' })).toEqual(['暂不售', '3室', '1室', '出让'])
  })

  it.each([
    [{ lowest: 0, highest: 40, checked: 1 }, '40万以下'],
    [{ lowest: '100', highest: '200', checked: '' }, '100-200万'],
    [{ lowest: '0', highest: '' }, '0万以上'],
    [{ lowest: 0, highest: '50' }, '50万以下'],
  ])('name the price %j', (choice, text) => {
    expect(texts({ price: choice })).toEqual([text])
  })

  it('write a typed rent without a unit', () => {
    expect(texts({ price: { lowest: '800', highest: '1200' } }, RentalHouseFilterConfigs)).toEqual(['800-1200'])
  })

  it('are none for what restricts nothing', () => {
    expect(texts({ houseStatus: null, houseRoom: [], price: { lowest: '', highest: '', checked: '' } })).toEqual([])
    expect(getFilterLabels(undefined, SecondhandHouseFilterConfigs)).toEqual([])
  })

  it('know the house tags that came from the platform', () => {
    expect(texts({ houseTags: ['7'] }, getZxdmHouseFilters([{ value: '7', label: '复式' }]))).toEqual(['复式'])
    expect(getZxdmHouseFilters().at(-1)?.options).toEqual([])
  })
})
