import { Bedroom, PropertyRight } from './houseAttributes'
import type { FilterConfig, OptionList } from './types'
import { AreaRangeOptions, FloorRangeOptions, TotalPriceRangeOptions } from './presetRanges'

export const Sex: OptionList<number> = [{ value: 1, label: '先生' }, { value: 2, label: '女士' }]

export const CustomerTypeEnum = { Buy: 'BUYER', Rent: 'TENANT' } as const

export const CustomerType: OptionList<string> = [
  { value: 'BUYER', label: '购房' }, { value: 'TENANT', label: '租客' },
]

/** A record's source starts as this text, not as a code of `CustomerSource`. */
export const CustomerSourceEnum = { MyRegister: '我的登记', ParttimeRecommend: '兼职推荐', PublicCustomer: '公客' } as const

export const CustomerSource: OptionList<number> = [
  { value: 1, label: '我的登记' }, { value: 2, label: '兼职推荐' }, { value: 3, label: '公客' },
]

// The menus of the customer lists: stars, sorts and the "more" panel.

export const CustomerSourceType: OptionList<string> = [
  { value: '', label: '全部', isDefault: true }, { value: '5', label: '5星' }, { value: '4', label: '4星' },
  { value: '3', label: '3星' }, { value: '2', label: '2星' }, { value: '1', label: '1星' },
]

export const CustomerSourceSortOptions: OptionList<string> = [
  { value: 'PUBLISH_TIME_DESC', label: '最新发布', isDefault: true }, { value: 'UPDATE_TIME_DESC', label: '最新更新' },
  { value: '', label: '浏览次数最多' }, { value: 'HOUSE_PRICE_ASC', label: '总价从低到高' }, { value: 'HOUSE_PRICE_DESC', label: '总价从高到底' },
  { value: 'PRICE_AVG_ASC', label: '单价从低到高' }, { value: 'PRICE_AVG_DESC', label: '单价从高到底' },
  { value: 'HOUSE_AREA_ASC', label: '面积从小到大' },
]

/** What is asked of any house that somebody looks for. */
export const wishFilters: readonly FilterConfig[] = [
  {
    type: 'range', label: '价格预算', prop: 'price', options: TotalPriceRangeOptions,
    leftPlaceholder: '最低价格', rightPlaceholder: '最高价格', unit: '万',
  },
  {
    type: 'range', label: '面积需求', prop: 'area', options: AreaRangeOptions,
    leftPlaceholder: '最低面积', rightPlaceholder: '最高面积', unit: 'm²',
  },
  { type: 'checkbox', label: '户型需求', prop: 'houseRooms', options: Bedroom, multiple: true },
  {
    type: 'range', label: '楼层需求', prop: 'floor', options: FloorRangeOptions,
    leftPlaceholder: '最低楼层', rightPlaceholder: '最高楼层', unit: '层',
  },
]

export const CustomerSourceFilterConfigs: readonly FilterConfig[] = [
  ...wishFilters,
  { type: 'checkbox', label: '产权性质', prop: 'housePropertyRights', options: PropertyRight, multiple: true },
]
