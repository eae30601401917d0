/** The "more" panels of the house lists. */
import { chooseOne, chooseSeveral, panel, range } from './filterConfig'
import {
  Bedroom, DecorationType, DeliveryDecorationType, DeliveryTime, ElevatorSituation, Hall, IsOnly, LandNature, PropertyPeriod,
  PropertyRight, Restroom, Toward,
} from './houseAttributes'
import { NewlyHouseStatus, RentalHouseStatus, SecondhandHouseStatus } from './listingStatus'
import {
  AreaRangeOptions, BuildingOfYear, FloorRangeOptions, PurchaseYear, RentalPriceRangeOptions, TotalPriceRangeOptions, UnitPriceRangeOptions,
} from './presetRanges'
import { RentalPaymentWays, RentalWays } from './rentalTerms'
import type { OptionList } from './types'

const PRICES: [string, string] = ['最低价格', '最高价格']

const price = range('价格区间', 'price', TotalPriceRangeOptions, PRICES, '万')
const area = range('面积区间', 'area', AreaRangeOptions, ['最低面积', '最高面积'], 'm²')
const floor = range('楼层区间', 'floor', FloorRangeOptions, ['最低楼层', '最高楼层'], '层')
const saleStatus = chooseOne('房源状态', 'houseStatus', SecondhandHouseStatus)
const layout = [
  chooseSeveral('户型', 'houseRoom', Bedroom),
  chooseSeveral('客厅', 'houseHall', Hall),
  chooseSeveral('卫生间', 'houseToilet', Restroom),
]
const decoration = chooseSeveral('装修', 'houseRenovation', DecorationType)
const orientation = chooseSeveral('朝向', 'houseOrientation', Toward)
const propertyRight = chooseSeveral('产权性质', 'housePropertyRight', PropertyRight)
const isOnly = chooseSeveral('是否唯一', 'isOnly', IsOnly)
const landNature = chooseSeveral('土地性质', 'landNature', LandNature)

export const SecondhandHouseFilterConfigs = panel(
  saleStatus,
  price,
  area,
  ...layout,
  floor,
  decoration,
  orientation,
  propertyRight,
  range('房屋年限', 'housePropertyYear', PurchaseYear, ['最低年限', '最高年限'], '年', { noInput: true }),
  isOnly,
  landNature,
)

export const RentalHouseFilterConfigs = panel(
  chooseOne('房源状态', 'houseStatus', RentalHouseStatus),
  range('价格区间', 'price', RentalPriceRangeOptions, PRICES, ''),
  area,
  ...layout,
  floor,
  decoration,
  orientation,
  chooseSeveral('房屋用途', 'housePropertyRight', PropertyRight),
  chooseSeveral('出租方式', 'rentalMode', RentalWays),
  chooseSeveral('支付方式', 'paymentMode', RentalPaymentWays),
  chooseOne('电梯', 'isLift', ElevatorSituation),
)

export const NewlyHouseFilterConfigs = panel(
  chooseSeveral('房源状态', 'houseStatus', NewlyHouseStatus),
  range('单价区间', 'unitPrice', UnitPriceRangeOptions, PRICES, '万'),
  range('总价区间', 'totalPrice', TotalPriceRangeOptions, PRICES, '万'),
  area,
  chooseSeveral('户型', 'bedroom', Bedroom),
  chooseSeveral('产权性质', 'propertyRight', PropertyRight),
  chooseSeveral('交付装修', 'deliveryDecorationType', DeliveryDecorationType),
  chooseOne('电梯', 'elevatorSituation', ElevatorSituation),
  chooseSeveral('产权年限', 'propertyPeriod', PropertyPeriod),
  chooseSeveral('交付时间', 'deliveryTime', DeliveryTime),
)

export const CommunityHouseFilterConfigs = panel(
  range('小区均价', 'villageAvgPrice', UnitPriceRangeOptions, PRICES, '万'),
  chooseSeveral('产权性质', 'villagePropertyRight', PropertyRight),
  range('建成年代', 'villageBuiltYear', BuildingOfYear, ['最小建筑年代', '最大建筑年代'], '年内'),
  landNature,
)

// The lists of consignment houses have price and area in menus of their own.
export const recommendHousePrice = panel(price)
export const recommendHouseArea = panel(area)
export const recommendHouseFilters = panel(saleStatus, ...layout, floor, decoration, orientation, propertyRight, isOnly, landNature)

export const createHouseTagsFilterConfig = (tags: OptionList = []) => chooseSeveral('房源标签', 'houseTags', tags)

/** The panel with the house tags, which come from the dictionary "old_house_tags". */
export const getZxdmHouseFilters = (tags?: OptionList) => panel(...recommendHouseFilters, createHouseTagsFilterConfig(tags))
