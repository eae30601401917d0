/** The "more" panels of the house lists. */
import {
  Bedroom, DecorationType, DeliveryDecorationType, DeliveryTime, ElevatorSituation, Hall, IsOnly, LandNature, PropertyPeriod,
  PropertyRight, Restroom, Toward,
} from './houseAttributes'
import { NewlyHouseStatus, RentalHouseStatus, SecondhandHouseStatus } from './listingStatus'
import {
  AreaRangeOptions, BuildingOfYear, FloorRangeOptions, PurchaseYear, RentalPriceRangeOptions, TotalPriceRangeOptions, UnitPriceRangeOptions,
} from './presetRanges'
import { RentalPaymentWays, RentalWays } from './rentalTerms'
import type { FilterConfig, OptionList } from './types'

const priceBounds = { leftPlaceholder: '最低价格', rightPlaceholder: '最高价格' }

const price: FilterConfig = {
  type: 'range', label: '价格区间', prop: 'price', options: TotalPriceRangeOptions,
  ...priceBounds, unit: '万',
}
const area: FilterConfig = {
  type: 'range', label: '面积区间', prop: 'area', options: AreaRangeOptions,
  leftPlaceholder: '最低面积', rightPlaceholder: '最高面积', unit: 'm²',
}
const floor: FilterConfig = {
  type: 'range', label: '楼层区间', prop: 'floor', options: FloorRangeOptions,
  leftPlaceholder: '最低楼层', rightPlaceholder: '最高楼层', unit: '层',
}
const saleStatus: FilterConfig = { type: 'checkbox', label: '房源状态', prop: 'houseStatus', options: SecondhandHouseStatus }
const layout: readonly FilterConfig[] = [
  { type: 'checkbox', label: '户型', prop: 'houseRoom', options: Bedroom, multiple: true },
  { type: 'checkbox', label: '客厅', prop: 'houseHall', options: Hall, multiple: true },
  { type: 'checkbox', label: '卫生间', prop: 'houseToilet', options: Restroom, multiple: true },
]
const decoration: FilterConfig = { type: 'checkbox', label: '装修', prop: 'houseRenovation', options: DecorationType, multiple: true }
const orientation: FilterConfig = { type: 'checkbox', label: '朝向', prop: 'houseOrientation', options: Toward, multiple: true }
const propertyRight: FilterConfig = { type: 'checkbox', label: '产权性质', prop: 'housePropertyRight', options: PropertyRight, multiple: true }
const isOnly: FilterConfig = { type: 'checkbox', label: '是否唯一', prop: 'isOnly', options: IsOnly, multiple: true }
const landNature: FilterConfig = { type: 'checkbox', label: '土地性质', prop: 'landNature', options: LandNature, multiple: true }

export const SecondhandHouseFilterConfigs: readonly FilterConfig[] = [
  saleStatus,
  price,
  area,
  ...layout,
  floor,
  decoration,
  orientation,
  propertyRight,
  {
    type: 'range', label: '房屋年限', prop: 'housePropertyYear', options: PurchaseYear,
    leftPlaceholder: '最低年限', rightPlaceholder: '最高年限', unit: '年', noInput: true,
  },
  isOnly,
  landNature,
]

export const RentalHouseFilterConfigs: readonly FilterConfig[] = [
  { type: 'checkbox', label: '房源状态', prop: 'houseStatus', options: RentalHouseStatus },
  { type: 'range', label: '价格区间', prop: 'price', options: RentalPriceRangeOptions, ...priceBounds, unit: '' },
  area,
  ...layout,
  floor,
  decoration,
  orientation,
  { type: 'checkbox', label: '房屋用途', prop: 'housePropertyRight', options: PropertyRight, multiple: true },
  { type: 'checkbox', label: '出租方式', prop: 'rentalMode', options: RentalWays, multiple: true },
  { type: 'checkbox', label: '支付方式', prop: 'paymentMode', options: RentalPaymentWays, multiple: true },
  { type: 'checkbox', label: '电梯', prop: 'isLift', options: ElevatorSituation },
]

export const NewlyHouseFilterConfigs: readonly FilterConfig[] = [
  { type: 'checkbox', label: '房源状态', prop: 'houseStatus', options: NewlyHouseStatus, multiple: true },
  { type: 'range', label: '单价区间', prop: 'unitPrice', options: UnitPriceRangeOptions, ...priceBounds, unit: '万' },
  { type: 'range', label: '总价区间', prop: 'totalPrice', options: TotalPriceRangeOptions, ...priceBounds, unit: '万' },
  area,
  { type: 'checkbox', label: '户型', prop: 'bedroom', options: Bedroom, multiple: true },
  { type: 'checkbox', label: '产权性质', prop: 'propertyRight', options: PropertyRight, multiple: true },
  { type: 'checkbox', label: '交付装修', prop: 'deliveryDecorationType', options: DeliveryDecorationType, multiple: true },
  { type: 'checkbox', label: '电梯', prop: 'elevatorSituation', options: ElevatorSituation },
  { type: 'checkbox', label: '产权年限', prop: 'propertyPeriod', options: PropertyPeriod, multiple: true },
  { type: 'checkbox', label: '交付时间', prop: 'deliveryTime', options: DeliveryTime, multiple: true },
]

export const CommunityHouseFilterConfigs: readonly FilterConfig[] = [
  { type: 'range', label: '小区均价', prop: 'villageAvgPrice', options: UnitPriceRangeOptions, ...priceBounds, unit: '万' },
  { type: 'checkbox', label: '产权性质', prop: 'villagePropertyRight', options: PropertyRight, multiple: true },
  {
    type: 'range', label: '建成年代', prop: 'villageBuiltYear', options: BuildingOfYear,
    leftPlaceholder: '最小建筑年代', rightPlaceholder: '最大建筑年代', unit: '年内',
  },
  landNature,
]

// The lists of consignment houses have price and area in menus of their own.
export const recommendHousePrice: readonly FilterConfig[] = [price]
export const recommendHouseArea: readonly FilterConfig[] = [area]
export const recommendHouseFilters: readonly FilterConfig[] = [
  saleStatus, ...layout, floor, decoration, orientation, propertyRight, isOnly, landNature,
]

export const createHouseTagsFilterConfig = (tags: OptionList = []): FilterConfig =>
  ({ type: 'checkbox', label: '房源标签', prop: 'houseTags', options: tags, multiple: true })

/** The panel with the house tags, which come from the dictionary "old_house_tags". */
export const getZxdmHouseFilters = (tags?: OptionList): FilterConfig[] => [...recommendHouseFilters, createHouseTagsFilterConfig(tags)]
