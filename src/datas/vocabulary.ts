/*
 * Turns attribute codes into labels, one table for each attribute. Tables that look alike do not
 * share their codes: 出售中 is "1" in `houseStatus` but 2 in `newHouseStatus` and `oldHouseStatus`,
 * so a code has meaning only together with its table. Some tables use text and others numbers,
 * which matters because values are compared exactly. Price, area and floor lists pack both bounds
 * into one text, with nothing after the dash when the range is open. Tables whose rows carry
 * `disabled` or `checked` are plain arrays, since `OptionItem` has no such fields.
 */
import type { OptionList } from './types'

// Further attributes of houses, rents, services and agents, for pages that offer them. The menus and forms of today have tables
// of their own.

/** Three columns: rooms, living rooms, bathrooms. */
export const apartmentList: readonly OptionList<string>[] = [
  [
    { value: '0', label: '0室' }, { value: '1', label: '1室' }, { value: '2', label: '2室' }, { value: '3', label: '3室' },
    { value: '4', label: '4室' }, { value: '5', label: '5室' }, { value: '6', label: '5室以上' },
  ],
  [
    { value: '0', label: '0厅' }, { value: '1', label: '1厅' }, { value: '2', label: '2厅' }, { value: '3', label: '3厅' },
    { value: '4', label: '4厅' }, { value: '5', label: '5厅' }, { value: '6', label: '5厅以上' },
  ],
  [
    { value: '0', label: '0卫' }, { value: '1', label: '1卫' }, { value: '2', label: '2卫' }, { value: '3', label: '3卫' },
    { value: '4', label: '4卫' }, { value: '5', label: '5卫' }, { value: '6', label: '5卫以上' },
  ],
]

/** Three columns: rooms, living rooms, bathrooms. */
export const houseType: readonly OptionList<string>[] = [
  [
    { value: '1', label: '1室' }, { value: '2', label: '2室' }, { value: '3', label: '3室' }, { value: '4', label: '4室' },
    { value: '5', label: '5室' }, { value: '6', label: '6室' }, { value: '7', label: '7室' }, { value: '8', label: '8室' },
    { value: '9', label: '9室' },
  ],
  [
    { value: '1', label: '1厅' }, { value: '2', label: '2厅' }, { value: '3', label: '3厅' }, { value: '4', label: '4厅' },
    { value: '5', label: '5厅' }, { value: '6', label: '6厅' }, { value: '7', label: '7厅' }, { value: '8', label: '8厅' },
    { value: '9', label: '9厅' },
  ],
  [
    { value: '1', label: '1卫' }, { value: '2', label: '2卫' }, { value: '3', label: '3卫' }, { value: '4', label: '4卫' },
    { value: '5', label: '5卫' }, { value: '6', label: '6卫' }, { value: '7', label: '7卫' }, { value: '8', label: '8卫' },
    { value: '9', label: '9卫' },
  ],
]

/**
 * Not interchangeable with `SecondhandHouseStatus`: "2" is 暂不售 here and 已出售 there.
 */
export const houseStatus: OptionList<string> = [
  { value: '1', label: '出售中' }, { value: '2', label: '暂不售' }, { value: '3', label: '已出售' }, { value: '4', label: '无效' },
]

/**
 * The codes climb with the level of finish, from bare walls at "1" to luxury at "5".
 */
export const houseDecoration: OptionList<string> = [
  { value: '1', label: '毛坯' }, { value: '2', label: '简装' }, { value: '3', label: '普装' }, { value: '4', label: '精装' },
  { value: '5', label: '豪装' },
]

/**
 * The four main directions come first, then the diagonals with codes of their own: 东南 is "5", not
 * a combination of "1" and "2".
 */
export const houseDirection: OptionList<string> = [
  { value: '1', label: '东' }, { value: '2', label: '南' }, { value: '3', label: '西' }, { value: '4', label: '北' },
  { value: '5', label: '东南' }, { value: '6', label: '西南' }, { value: '7', label: '东北' }, { value: '8', label: '西北' },
]

/**
 * 随时入住 is the number 1 here and the text "3" in `houseState`.
 */
export const liveType: OptionList<number> = [
  { value: 1, label: '随时入住' }, { value: 2, label: '即将退租' }, { value: 3, label: '提前预约' },
]

/**
 * Coarser than `houseProp`: "2" is any commercial use here, but 公寓 there, and 其他 moves from "3" to
 * "5".
 */
export const newHouseProp: OptionList<string> = [
  { value: '1', label: '住宅' }, { value: '2', label: '商用' }, { value: '3', label: '其他' },
]

/**
 * The first four kinds match `buildStruct` in order, but these codes are text, and "5" is 其他 where
 * `buildStruct` has 5 for 写字楼.
 */
export const houseProp: OptionList<string> = [
  { value: '1', label: '住宅' }, { value: '2', label: '公寓' }, { value: '3', label: '别墅' }, { value: '4', label: '商铺' },
  { value: '5', label: '其他' },
]

/**
 * The code is not the number of years: "4" stands for 70年.
 */
export const houseYears: OptionList<string> = [
  { value: '1', label: '40年' }, { value: '2', label: '50年' }, { value: '3', label: '60年' }, { value: '4', label: '70年' },
  { value: '5', label: '其他' },
]

/**
 * The order differs from `PurchaseYear`: less than two years is "3" here and 1 there. These rows
 * also carry no bounds to compare with.
 */
export const houseAge: OptionList<string> = [
  { value: '1', label: '满二年' }, { value: '2', label: '满五年' }, { value: '3', label: '不满二年' },
]

/**
 * Without the readonly type of the other tables these rows can be changed, and the array is shared
 * by its importers: a `disabled` set on one page shows on the others. Copy the rows before
 * changing them.
 */
export const houseOnly = [{ value: '1', label: '唯一', disabled: false }, { value: '2', label: '不唯一', disabled: false }]

/**
 * "No" is "2", not "0" or an empty value, so a test for truth cannot tell the two answers apart.
 * The rows are shared and changeable, as in `houseOnly`.
 */
export const houseHave = [{ value: '1', label: '有', disabled: false }, { value: '2', label: '无', disabled: false }]

/**
 * 出让 is land whose use was granted for payment, 划拨 land allotted by the state.
 */
export const houseLand: OptionList<string> = [
  { value: '1', label: '出让' }, { value: '2', label: '划拨' }, { value: '3', label: '其他' },
]

/**
 * `RentalWays` has 7 and 8 for the first two of these, and no row for short lets.
 */
export const rentModeState: OptionList<string> = [
  { value: '1', label: '整租' }, { value: '2', label: '合租' }, { value: '3', label: '短期' },
]

/**
 * `rentTenancyType` numbers the same ideas differently: 房东直租 is 1 here and 2 there, 找室友合租 3 here
 * and 1 there.
 */
export const houseTypeState: OptionList<number> = [
  { value: 1, label: '房东直租' }, { value: 2, label: '个人转租' }, { value: 3, label: '找室友合租' },
]

/**
 * New houses are 1 and second-hand 2, the reverse of `agenType`; rentals are 3 in both.
 */
export const houseNewTypeState: OptionList<number> = [
  { value: 1, label: '新房' }, { value: 2, label: '二手房' }, { value: 3, label: '租房' },
]

export const houseState: OptionList<string> = [
  { value: '1', label: '空置' }, { value: '2', label: '即将退房' }, { value: '3', label: '随时入住' },
]

/**
 * "3" is missing furniture, which is 2 in `FurnitureSituation`; missing appliances have no row of
 * their own here.
 */
export const rentFurnitureList: OptionList<string> = [
  { value: '1', label: '全部齐全' }, { value: '2', label: '基本齐全' }, { value: '3', label: '缺少家具' }, { value: '4', label: '家具全空' },
]

/**
 * The first three requirements follow the order of `TenantRequirements`, as text; the fourth is
 * 无要求 here and 可托管 there.
 */
export const rentRequirementList: OptionList<string> = [
  { value: '1', label: '只租家庭' }, { value: '2', label: '可合租' }, { value: '3', label: '可做宿舍' }, { value: '4', label: '无要求' },
]

/**
 * "1" and "2" agree with `RentalHouseStatus`, but 暂不租 is "3" here and "0" there.
 */
export const rentHouseStatus: OptionList<string> = [
  { value: '1', label: '出租中' }, { value: '2', label: '已出租' }, { value: '3', label: '暂不租' },
]

/**
 * Splits subletting into a whole flat, 3, and a single room, 4, where `houseTypeState` has one row
 * for it.
 */
export const rentTenancyType: OptionList<number> = [
  { value: 1, label: '找室友合租' }, { value: 2, label: '房东直租' }, { value: 3, label: '整套转租' }, { value: 4, label: '单间转租' },
]

/**
 * The codes skip 4, so the last row has value 5 at index 4; look rows up by value. The default
 * order is 0, which is falsy.
 */
export const oldHouseSortOption: OptionList<number> = [
  { value: 0, label: '默认排序' }, { value: 1, label: '最新发布' }, { value: 2, label: '总价从低到高' }, { value: 3, label: '总价从高到低' },
  { value: 5, label: '面积从大到小' },
]

/**
 * Keeps the 5 of `oldHouseSortOption` for sorting by area, although it is the second row here.
 */
export const newHouseSortOption: OptionList<number> = [{ value: 0, label: '默认排序' }, { value: 5, label: '面积从大到小' }]

/**
 * Values are ids, not line numbers: 1号线 is 23 and 6号线 is 28.
 */
export const metroList: OptionList<number> = [
  { value: 23, label: '1号线' }, { value: 24, label: '2号线' }, { value: 25, label: '3号线' }, { value: 26, label: '4号线' },
  { value: 27, label: '5号线' }, { value: 28, label: '6号线' },
]

/**
 * Ids in an order made for display: 姑苏 with 4 stands before 吴中 with 3, and the last three jump to
 * 74 and on. Neither the position nor the next number can be worked out from the others.
 */
export const regionList: OptionList<number> = [
  { value: 2, label: '工业园区' }, { value: 4, label: '姑苏' }, { value: 3, label: '吴中' }, { value: 5, label: '高新' },
  { value: 6, label: '相城' }, { value: 7, label: '吴江' }, { value: 8, label: '昆山' }, { value: 74, label: '常熟' },
  { value: 75, label: '太仓' }, { value: 76, label: '张家港' },
]

/**
 * Bounds are in 元 while the labels count in 万: 1.5-2.0万 is sent as "15000-20000".
 */
export const villagePriceList: OptionList<string> = [
  { value: '0-10000', label: '1万以下' }, { value: '10000-15000', label: '1-1.5万' }, { value: '15000-20000', label: '1.5-2.0万' },
  { value: '20000-25000', label: '2.0-2.5万' }, { value: '25000-30000', label: '2.5-3.0万' },
  { value: '30000-35000', label: '3.0-3.5万' }, { value: '35000-40000', label: '3.5-4.0万' }, { value: '40000-', label: '4万以上' },
]

/**
 * Bounds are in 万, like the labels: "100-150" is 100 to 150万. The list above uses 元, so the two
 * must not share a conversion.
 */
export const housePriceList: OptionList<string> = [
  { value: '0-100', label: '100万以下' }, { value: '100-150', label: '100-150万' }, { value: '150-200', label: '150-200万' },
  { value: '200-300', label: '200-300万' }, { value: '300-500', label: '300-500万' }, { value: '500-800', label: '500-800万' },
  { value: '800-1000', label: '800-1000万' }, { value: '1000-', label: '1000万以上' },
]

/**
 * Neighbours share a bound, so 1500 ends one row and begins the next; "5000-" is open upwards.
 */
export const rentHousePriceList: OptionList<string> = [
  { value: '0-1000', label: '1000以下' }, { value: '1000-1500', label: '1000-1500' }, { value: '1500-2000', label: '1500-2000' },
  { value: '2000-3000', label: '2000-3000' }, { value: '3000-5000', label: '3000-5000' }, { value: '5000-', label: '5000以上' },
]

/**
 * Opens upwards at 150, where `AreaRangeOptions` still has a row from 150 to 200.
 */
export const houseAreaList: OptionList<string> = [
  { value: '0-50', label: '50m²以下' }, { value: '50-70', label: '50-70m²' }, { value: '70-90', label: '70-90m²' },
  { value: '90-110', label: '90-110m²' }, { value: '110-130', label: '110-130m²' }, { value: '130-150', label: '130-150m²' },
  { value: '150-', label: '150m²以上' },
]

/** What a listing can be reported for; `checked` is the user's. */
export const jubaoType = [
  { value: 1, name: '假房源', checked: false }, { value: 2, name: '已出售', checked: false },
  { value: 3, name: '已出租', checked: false }, { value: 4, name: '中介冒充房东', checked: false },
  { value: 5, name: '假图片', checked: false }, { value: 6, name: '其他问题', checked: false },
]

/**
 * Rows are whole floors: "2-4" is followed by "5-6", so floor 4 belongs to one row. The single
 * floor 1 is written as "0-1".
 */
export const houseFloorList: OptionList<string> = [
  { value: '0-1', label: '1层' }, { value: '2-4', label: '2-4层' }, { value: '5-6', label: '5-6层' },
  { value: '7-10', label: '7-10层' }, { value: '11-17', label: '11-17层' }, { value: '18-24', label: '18-24层' },
  { value: '25-32', label: '25-32层' }, { value: '32-', label: '32层以上' },
]

/**
 * The finish at handover has its own codes: fitted out is 1 here but "4" in `houseDecoration`,
 * where "1" is bare walls.
 */
export const houseFeatures: OptionList<number> = [{ value: 1, label: '精装交付' }, { value: 2, label: '毛胚交付' }]

export const buildStruct: OptionList<number> = [
  { value: 1, label: '普通住宅' }, { value: 2, label: '公寓' }, { value: 3, label: '别墅' }, { value: 4, label: '商铺' },
  { value: 5, label: '写字楼' }, { value: 6, label: '其他' },
]

/**
 * The rows from 2 on contain one another: whatever falls within three months also falls within
 * half a year, one year and two years.
 */
export const openTime: OptionList<number> = [
  { value: 1, label: '已开盘' }, { value: 2, label: '三个月内' }, { value: 3, label: '半年内' }, { value: 4, label: '一年内' },
  { value: 5, label: '两年内' },
]

/**
 * One step off from `openTime`: 2 is half a year here and three months there.
 */
export const deliverTime: OptionList<number> = [
  { value: 1, label: '已交房' }, { value: 2, label: '半年内' }, { value: 3, label: '一年内' }, { value: 4, label: '两年内' },
  { value: 5, label: '三年内' },
]

/**
 * The first two codes are the reverse of `NewlyHouseStatus`: 1 is 未开盘 here and 在售 there.
 */
export const newHouseStatus: OptionList<number> = [
  { value: 1, label: '未开盘' }, { value: 2, label: '出售中' }, { value: 3, label: '已售完' },
]

/**
 * Shown with 出售中 first although its value is 2, so the order on screen does not follow the codes.
 */
export const oldHouseStatus: OptionList<number> = [
  { value: 2, label: '出售中' }, { value: 1, label: '已出售' }, { value: 3, label: '暂不售' },
]

export const facilityType: OptionList<number> = [
  { value: 1, label: '休息区' }, { value: 2, label: '停车场' }, { value: 3, label: '健身房' }, { value: 4, label: '电梯' },
  { value: 5, label: '便利店' }, { value: 6, label: '娱乐区' }, { value: 7, label: '24H安保' }, { value: 8, label: '会议室' },
]

export const specialType: OptionList<number> = [
  { value: 1, label: '可短租' }, { value: 2, label: '免押金' }, { value: 3, label: '民用水电' }, { value: 4, label: '地铁口' },
]

/**
 * Mixes furniture and appliances with parts of the room itself, such as 阳台 and 窗户, in one run of
 * codes from 1 to 19.
 */
export const roomType: OptionList<number> = [
  { value: 1, label: '床' }, { value: 2, label: '空调' }, { value: 3, label: '冰箱' }, { value: 4, label: '热水器' },
  { value: 5, label: '电视机' }, { value: 6, label: '宽带' }, { value: 7, label: '衣柜' }, { value: 8, label: '书桌' },
  { value: 9, label: '天然气' }, { value: 10, label: '卫生间' }, { value: 11, label: '微波炉' }, { value: 12, label: '洗衣机' },
  { value: 13, label: '沙发' }, { value: 14, label: '电磁炉' }, { value: 15, label: '床头柜' }, { value: 16, label: '阳台' },
  { value: 17, label: '窗户' }, { value: 18, label: '暖气' }, { value: 19, label: '油烟机' },
]

export const circleType: OptionList<number> = [{ value: 1, label: '出售' }, { value: 2, label: '出租' }]

/**
 * Second-hand comes first here; take care not to read these codes with `houseNewTypeState`, where
 * 1 is 新房.
 */
export const agenType: OptionList<number> = [
  { value: 1, label: '二手房' }, { value: 2, label: '新房' }, { value: 3, label: '租房' }, { value: 4, label: '公寓' },
]

/**
 * The catch-all 其他服务 has code 11 but stands last, after 12 and 13. A further service needs a new
 * code, such as 14, and a place above it.
 */
export const HousekeepingType: OptionList<number> = [
  { value: 1, label: '搬家服务' }, { value: 2, label: '开锁服务' }, { value: 3, label: '保洁服务' }, { value: 4, label: '家政服务' },
  { value: 5, label: '家电维修' }, { value: 6, label: '空调维修' }, { value: 7, label: '管道疏通' }, { value: 8, label: '房屋维修' },
  { value: 9, label: '电动车维修' }, { value: 10, label: '文印名片' }, { value: 12, label: '装修服务' }, { value: 13, label: '金融服务' },
  { value: 11, label: '其他服务' },
]

/**
 * Codes 1 to 5 are arts and 6 to 8 school subjects.
 */
export const TutorType: OptionList<number> = [
  { value: 1, label: '美术' }, { value: 2, label: '书法' }, { value: 3, label: '舞蹈' }, { value: 4, label: '声乐' },
  { value: 5, label: '乐器' }, { value: 6, label: '语文' }, { value: 7, label: '数学' }, { value: 8, label: '外语' },
]

/**
 * Bands relative to the building, without floor numbers, so they cannot be compared with
 * `houseFloorList`.
 */
export const storeyType: OptionList<number> = [
  { value: 1, label: '一楼带院' }, { value: 2, label: '底层' }, { value: 3, label: '中层' }, { value: 4, label: '高层' },
  { value: 5, label: '顶楼复式' },
]

/**
 * Grades A to E are held as 1 to 5. The rows can be changed and are shared by their importers, so
 * a `disabled` set here lasts beyond one page.
 */
export const intentionaList = [
  { value: 1, label: 'A', disabled: false }, { value: 2, label: 'B', disabled: false }, { value: 3, label: 'C', disabled: false },
  { value: 4, label: 'D', disabled: false }, { value: 5, label: 'E', disabled: false },
]

/**
 * Each period lies within the next, from half a month up to half a year.
 */
export const buyHouseTimeList: OptionList<number> = [
  { value: 1, label: '半个月内' }, { value: 2, label: '一个月内' }, { value: 3, label: '三个月内' }, { value: 4, label: '半年内' },
]

/**
 * Finer than `houseProp`, with codes that part after the third: 商铺 is 7 here and "4" there, 其他 12
 * and "5".
 */
export const propertyRightStatus: OptionList<number> = [
  { value: 1, label: '住宅' }, { value: 2, label: '公寓' }, { value: 3, label: '别墅' }, { value: 4, label: '私房' },
  { value: 5, label: '房卡房' }, { value: 6, label: '写字楼' }, { value: 7, label: '商铺' }, { value: 8, label: '厂房' },
  { value: 9, label: '车位' }, { value: 10, label: '车库' }, { value: 11, label: '民宅' }, { value: 12, label: '其他' },
]

export const parkingStatus: OptionList<number> = [
  { value: 1, label: '无车库' }, { value: 2, label: '合库' }, { value: 3, label: '独立车库' },
]

/**
 * The labels are numbers too, and differ from the codes: value 2 shows 3, and value 4 shows 10.
 * Value 1 is no limit, so do not use the code itself as a count.
 */
export const phoneTimeStatus: OptionList<number> = [
  { value: 1, label: '无限' }, { value: 2, label: '3' }, { value: 3, label: '5' }, { value: 4, label: '10' },
]

/** Sort clauses, as the platform reads them. */
export const brokerOption: OptionList<string> = [
  { value: 'compre_score desc', label: '默认排序' }, { value: 'compre_score asc', label: '综合评分升序' },
  { value: 'compre_score desc', label: '综合评分降序' }, { value: 'working_age asc', label: '从业年数升序' },
  { value: 'working_age desc', label: '从业年数降序' },
]
