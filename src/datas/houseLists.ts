/** The tabs of the house lists, sent as "scopeType", and their sorts, sent as "orderBy". */
import type { OptionList } from './types'

/**
 * Ten tabs, of which "ALL" is the default. The codes travel as they are written, "MY_COLLENT"
 * included, so a respelling here changes the request. "UNITE_SELL" and "NO_UNITE_SELL" are two
 * separate tabs, not one switch.
 */
export const SecondhandHouseTypeOptions: OptionList<string> = [
  { value: 'ALL', label: '全部房源', isDefault: true }, { value: 'COMPANY', label: '公司房源' }, { value: 'USER', label: '我的房源' },
  { value: 'MY_AGENT', label: '我维护的房源' }, { value: 'MY_SURVEY', label: '我实勘的房源' }, { value: 'MY_KEY', label: '我收钥匙房源' },
  { value: 'NO_UNITE_SELL', label: '未联卖房源' }, { value: 'UNITE_SELL', label: '已联卖房源' }, { value: 'MY_COLLENT', label: '我的收藏' },
  { value: 'HISTORY', label: '浏览记录' },
]

/**
 * The same array, not a copy: a tab added or renamed for second-hand houses changes the rental
 * list too.
 */
export const RentalHouseTypeOptions = SecondhandHouseTypeOptions

/**
 * Numbers here, where the other tabs use text codes. The default is 0, which is falsy, so test for
 * a missing choice with undefined, not by truth.
 */
export const NewlyHouseTypeOptions: OptionList<number> = [
  { value: 0, label: '全部房源', isDefault: true }, { value: 1, label: '在售中' }, { value: 2, label: '未开盘' },
  { value: 3, label: '已售完' }, { value: 4, label: '我的收藏' },
]

export const VillageTypeOptions: OptionList<string> = [
  { value: 'ALL', label: '全部房源', isDefault: true }, { value: 'COLLECT', label: '关注小区' }, { value: '', label: '主营小区' },
]

/**
 * One array under two names; give this list rows of its own before the two have to differ.
 */
export const CommunityHouseTypeOptions = VillageTypeOptions

/**
 * These three rows repeat codes and labels of the second-hand tabs, but no row is marked as
 * default, so a starting choice has to be named by value.
 */
export const recommedHouseTyoeOptions: OptionList<string> = [
  { value: 'COMPANY', label: '公司房源' }, { value: 'USER', label: '我的房源' }, { value: 'MY_AGENT', label: '我维护的房源' },
]

/**
 * This list and the next two carry the same value and differ in the label alone; a chosen value
 * cannot tell which of the three lists it came from.
 */
export const IncludeHouseFilterTypeOptions: OptionList<string> = [{ value: 'HouseZxdmScopeTypeEnum', label: '收录房源' }]
export const RecommendHouseFilterTypeOptions: OptionList<string> = [{ value: 'HouseZxdmScopeTypeEnum', label: '推荐房源' }]
export const ReceivedHouseFilterTypeOptions: OptionList<string> = [{ value: 'HouseZxdmScopeTypeEnum', label: '已收房源' }]

/**
 * Apart from "DEFAULT" the codes are a field followed by its direction, so "HOUSE_PRICE_ASC" puts
 * the cheapest total first.
 */
export const SecondhandHouseSortOptions: OptionList<string> = [
  { value: 'DEFAULT', label: '默认', isDefault: true }, { value: 'PUBLISH_TIME_DESC', label: '最新发布' },
  { value: 'UPDATE_TIME_DESC', label: '最新更新' }, { value: 'HOUSE_PRICE_ASC', label: '总价从低到高' },
  { value: 'HOUSE_PRICE_DESC', label: '总价从高到底' }, { value: 'PRICE_AVG_ASC', label: '单价从低到高' },
  { value: 'PRICE_AVG_DESC', label: '单价从高到底' }, { value: 'HOUSE_AREA_ASC', label: '面积从小到大' },
]

export const NewlyHouseSortOptions: OptionList<string> = [
  { value: 'DEFAULT', label: '默认', isDefault: true }, { value: 'PUBLISH_TIME_DESC', label: '最新发布' },
  { value: 'UPDATE_TIME_DESC', label: '最新更新' }, { value: 'MIN_PRICE_ASC', label: '起售价从低到高' },
  { value: 'PRICE_AVG_ASC', label: '单价从低到高' }, { value: 'PRICE_AVG_DESC', label: '单价从高到底' },
]

export const RentalHouseSortOptions = NewlyHouseSortOptions

/**
 * The last two rows are rankings with the codes "1" and "2". Code that reads a direction from the
 * ending of a value must expect these and "DEFAULT" to have none.
 */
export const CommunityHouseSortOptions: OptionList<string> = [
  { value: 'DEFAULT', label: '默认', isDefault: true }, { value: 'DISTANCE_ASC', label: '距离近到远' },
  { value: 'SALE_HOUSE_NUM_DESC', label: '在售房源最多' }, { value: 'SALE_HOUSE_NUM_ASC', label: '在售房源最少' },
  { value: 'RENT_HOUSE_NUM_DESC', label: '在租房源最多' }, { value: 'RENT_HOUSE_NUM_ASC', label: '在租房源最少' },
  { value: 'VILLAGE_AVG_PRICE_ASC', label: '均价从低到高' }, { value: 'VILLAGE_AVG_PRICE_DESC', label: '均价从高到低' },
  { value: '1', label: '热搜排行榜' }, { value: '2', label: '成交排行榜' },
]

/** The received houses put a first row of their own in front: when they were received, or put on the shelf. */
export const receivedHouseSort: OptionList<string> = [
  { value: 'HOUSE_PRICE_ASC', label: '总价从低到高' }, { value: 'HOUSE_PRICE_DESC', label: '总价从高到底' },
  { value: 'PRICE_AVG_ASC', label: '单价从低到高' }, { value: 'PRICE_AVG_DESC', label: '单价从高到底' },
  { value: 'HOUSE_AREA_ASC', label: '面积从小到大' }, { value: 'HOUSE_AREA_DESC', label: '面积从大到小' },
]

/**
 * The spread runs while the module loads, so `receivedHouseSort` has to stand above this line.
 * "PUBLISH_TIME_DESC" is read as the time of receiving here, and as 最新发布 in the second-hand sorts.
 */
export const includeHouseSort: OptionList<string> = [{ value: 'PUBLISH_TIME_DESC', label: '收录时间' }, ...receivedHouseSort]

/**
 * Differs from `includeHouseSort` in its first row alone; the six price and area rows are the same
 * objects in both.
 */
export const recommendHouseSort: OptionList<string> = [{ value: 'UPDATE_TIME_DESC', label: '更新时间' }, ...receivedHouseSort]
