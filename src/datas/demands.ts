import { chooseSeveral, panel, range } from './filterConfig'
import { Bedroom, DecorationType, PropertyRight } from './houseAttributes'
import { optionsWithDefault } from './optionList'
import { AreaRangeOptions, FloorRangeOptions, TotalPriceRangeOptions } from './presetRanges'

// The menus above what owners and buyers ask the company for.

export const statusOptions = optionsWithDefault(['', '全部'], ['1', '未抢客户'], ['2', '已抢客户'], ['3', '已被抢完'], ['4', '疑似中介'])

export const useOptions = optionsWithDefault(['', '全部'], ...PropertyRight.map(({ value, label }): [string, string] => [String(value), label]))

export const sortOptions = optionsWithDefault(['PUBLISH_TIME_DESC', '最新发布'], ['UPDATE_TIME_DESC', '最新更新'], ['', '最近活跃'])

export const filterConfigs = panel(
  range('价格预算', 'price', TotalPriceRangeOptions, ['最低价格', '最高价格'], '万'),
  range('面积需求', 'area', AreaRangeOptions, ['最低面积', '最高面积'], 'm²'),
  chooseSeveral('户型需求', 'houseRooms', Bedroom),
  range('楼层需求', 'floor', FloorRangeOptions, ['最低楼层', '最高楼层'], '层'),
  chooseSeveral('装修', 'houseRenovation', DecorationType),
)
