import { chooseSeveral, panel, range } from './filterConfig'
import { Bedroom, PropertyRight } from './houseAttributes'
import { options, optionsWithDefault } from './optionList'
import { AreaRangeOptions, FloorRangeOptions, TotalPriceRangeOptions } from './presetRanges'

export const Sex = options([1, '先生'], [2, '女士'])

export const CustomerTypeEnum = { Buy: 'BUYER', Rent: 'TENANT' } as const

export const CustomerType = options([CustomerTypeEnum.Buy, '购房'], [CustomerTypeEnum.Rent, '租客'])

/** A record's source starts as this text, not as a code of `CustomerSource`. */
export const CustomerSourceEnum = { MyRegister: '我的登记', ParttimeRecommend: '兼职推荐', PublicCustomer: '公客' } as const

export const CustomerSource = options([1, '我的登记'], [2, '兼职推荐'], [3, '公客'])

// The menus of the customer lists: stars, sorts and the "more" panel.

export const CustomerSourceType = optionsWithDefault(
  ['', '全部'], ['5', '5星'], ['4', '4星'], ['3', '3星'], ['2', '2星'], ['1', '1星'],
)

export const CustomerSourceSortOptions = optionsWithDefault(
  ['PUBLISH_TIME_DESC', '最新发布'], ['UPDATE_TIME_DESC', '最新更新'], ['', '浏览次数最多'],
  ['HOUSE_PRICE_ASC', '总价从低到高'], ['HOUSE_PRICE_DESC', '总价从高到底'],
  ['PRICE_AVG_ASC', '单价从低到高'], ['PRICE_AVG_DESC', '单价从高到底'],
  ['HOUSE_AREA_ASC', '面积从小到大'],
)

export const CustomerSourceFilterConfigs = panel(
  range('价格预算', 'price', TotalPriceRangeOptions, ['最低价格', '最高价格'], '万'),
  range('面积需求', 'area', AreaRangeOptions, ['最低面积', '最高面积'], 'm²'),
  chooseSeveral('户型需求', 'houseRooms', Bedroom),
  range('楼层需求', 'floor', FloorRangeOptions, ['最低楼层', '最高楼层'], '层'),
  chooseSeveral('产权性质', 'housePropertyRights', PropertyRight),
)
