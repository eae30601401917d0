/** The tabs of the house lists, sent as "scopeType", and their sorts, sent as "orderBy". */
import { options, optionsWithDefault } from './optionList'

export const SecondhandHouseTypeOptions = optionsWithDefault(
  ['ALL', '全部房源'], ['COMPANY', '公司房源'], ['USER', '我的房源'], ['MY_AGENT', '我维护的房源'],
  ['MY_SURVEY', '我实勘的房源'], ['MY_KEY', '我收钥匙房源'], ['NO_UNITE_SELL', '未联卖房源'],
  ['UNITE_SELL', '已联卖房源'], ['MY_COLLENT', '我的收藏'], ['HISTORY', '浏览记录'],
)

export const RentalHouseTypeOptions = SecondhandHouseTypeOptions

export const NewlyHouseTypeOptions = optionsWithDefault(
  [0, '全部房源'], [1, '在售中'], [2, '未开盘'], [3, '已售完'], [4, '我的收藏'],
)

export const VillageTypeOptions = optionsWithDefault(['ALL', '全部房源'], ['COLLECT', '关注小区'], ['', '主营小区'])

export const CommunityHouseTypeOptions = VillageTypeOptions

export const recommedHouseTyoeOptions = options(['COMPANY', '公司房源'], ['USER', '我的房源'], ['MY_AGENT', '我维护的房源'])

export const IncludeHouseFilterTypeOptions = options(['HouseZxdmScopeTypeEnum', '收录房源'])
export const RecommendHouseFilterTypeOptions = options(['HouseZxdmScopeTypeEnum', '推荐房源'])
export const ReceivedHouseFilterTypeOptions = options(['HouseZxdmScopeTypeEnum', '已收房源'])

export const SecondhandHouseSortOptions = optionsWithDefault(
  ['DEFAULT', '默认'],
  ['PUBLISH_TIME_DESC', '最新发布'], ['UPDATE_TIME_DESC', '最新更新'],
  ['HOUSE_PRICE_ASC', '总价从低到高'], ['HOUSE_PRICE_DESC', '总价从高到底'],
  ['PRICE_AVG_ASC', '单价从低到高'], ['PRICE_AVG_DESC', '单价从高到底'],
  ['HOUSE_AREA_ASC', '面积从小到大'],
)

export const NewlyHouseSortOptions = optionsWithDefault(
  ['DEFAULT', '默认'],
  ['PUBLISH_TIME_DESC', '最新发布'], ['UPDATE_TIME_DESC', '最新更新'],
  ['MIN_PRICE_ASC', '起售价从低到高'],
  ['PRICE_AVG_ASC', '单价从低到高'], ['PRICE_AVG_DESC', '单价从高到底'],
)

export const RentalHouseSortOptions = NewlyHouseSortOptions

export const CommunityHouseSortOptions = optionsWithDefault(
  ['DEFAULT', '默认'], ['DISTANCE_ASC', '距离近到远'],
  ['SALE_HOUSE_NUM_DESC', '在售房源最多'], ['SALE_HOUSE_NUM_ASC', '在售房源最少'],
  ['RENT_HOUSE_NUM_DESC', '在租房源最多'], ['RENT_HOUSE_NUM_ASC', '在租房源最少'],
  ['VILLAGE_AVG_PRICE_ASC', '均价从低到高'], ['VILLAGE_AVG_PRICE_DESC', '均价从高到低'],
  ['1', '热搜排行榜'], ['2', '成交排行榜'],
)

/** The received houses put a first row of their own in front: when they were received, or put on the shelf. */
export const receivedHouseSort = options(
  ['HOUSE_PRICE_ASC', '总价从低到高'], ['HOUSE_PRICE_DESC', '总价从高到底'],
  ['PRICE_AVG_ASC', '单价从低到高'], ['PRICE_AVG_DESC', '单价从高到底'],
  ['HOUSE_AREA_ASC', '面积从小到大'], ['HOUSE_AREA_DESC', '面积从大到小'],
)

export const includeHouseSort = Object.freeze([...options(['PUBLISH_TIME_DESC', '收录时间']), ...receivedHouseSort])

export const recommendHouseSort = Object.freeze([...options(['UPDATE_TIME_DESC', '更新时间']), ...receivedHouseSort])
