import { options } from './optionList'

// Further attributes of houses, rents, services and agents, for pages that offer them. The menus and forms of today have tables
// of their own.

/** Three columns: rooms, living rooms, bathrooms. */
export const apartmentList = [
  options(['0', '0室'], ['1', '1室'], ['2', '2室'], ['3', '3室'], ['4', '4室'], ['5', '5室'], ['6', '5室以上']),
  options(['0', '0厅'], ['1', '1厅'], ['2', '2厅'], ['3', '3厅'], ['4', '4厅'], ['5', '5厅'], ['6', '5厅以上']),
  options(['0', '0卫'], ['1', '1卫'], ['2', '2卫'], ['3', '3卫'], ['4', '4卫'], ['5', '5卫'], ['6', '5卫以上']),
] as const

/** Three columns: rooms, living rooms, bathrooms. */
export const houseType = [
  options(['1', '1室'], ['2', '2室'], ['3', '3室'], ['4', '4室'], ['5', '5室'], ['6', '6室'], ['7', '7室'], ['8', '8室'], ['9', '9室']),
  options(['1', '1厅'], ['2', '2厅'], ['3', '3厅'], ['4', '4厅'], ['5', '5厅'], ['6', '6厅'], ['7', '7厅'], ['8', '8厅'], ['9', '9厅']),
  options(['1', '1卫'], ['2', '2卫'], ['3', '3卫'], ['4', '4卫'], ['5', '5卫'], ['6', '6卫'], ['7', '7卫'], ['8', '8卫'], ['9', '9卫']),
] as const

export const houseStatus = options(['1', '出售中'], ['2', '暂不售'], ['3', '已出售'], ['4', '无效'])

export const houseDecoration = options(['1', '毛坯'], ['2', '简装'], ['3', '普装'], ['4', '精装'], ['5', '豪装'])

export const houseDirection = options(
  ['1', '东'], ['2', '南'], ['3', '西'], ['4', '北'], ['5', '东南'], ['6', '西南'], ['7', '东北'], ['8', '西北'],
)

export const liveType = options([1, '随时入住'], [2, '即将退租'], [3, '提前预约'])

export const newHouseProp = options(['1', '住宅'], ['2', '商用'], ['3', '其他'])

export const houseProp = options(['1', '住宅'], ['2', '公寓'], ['3', '别墅'], ['4', '商铺'], ['5', '其他'])

export const houseYears = options(['1', '40年'], ['2', '50年'], ['3', '60年'], ['4', '70年'], ['5', '其他'])

export const houseAge = options(['1', '满二年'], ['2', '满五年'], ['3', '不满二年'])

export const houseOnly = options(['1', '唯一'], ['2', '不唯一']).map((row) => ({ ...row, disabled: false }))

export const houseHave = options(['1', '有'], ['2', '无']).map((row) => ({ ...row, disabled: false }))

export const houseLand = options(['1', '出让'], ['2', '划拨'], ['3', '其他'])

export const rentModeState = options(['1', '整租'], ['2', '合租'], ['3', '短期'])

export const houseTypeState = options([1, '房东直租'], [2, '个人转租'], [3, '找室友合租'])

export const houseNewTypeState = options([1, '新房'], [2, '二手房'], [3, '租房'])

export const houseState = options(['1', '空置'], ['2', '即将退房'], ['3', '随时入住'])

export const rentFurnitureList = options(['1', '全部齐全'], ['2', '基本齐全'], ['3', '缺少家具'], ['4', '家具全空'])

export const rentRequirementList = options(['1', '只租家庭'], ['2', '可合租'], ['3', '可做宿舍'], ['4', '无要求'])

export const rentHouseStatus = options(['1', '出租中'], ['2', '已出租'], ['3', '暂不租'])

export const rentTenancyType = options([1, '找室友合租'], [2, '房东直租'], [3, '整套转租'], [4, '单间转租'])

export const oldHouseSortOption = options([0, '默认排序'], [1, '最新发布'], [2, '总价从低到高'], [3, '总价从高到低'], [5, '面积从大到小'])

export const newHouseSortOption = options([0, '默认排序'], [5, '面积从大到小'])

export const metroList = options([23, '1号线'], [24, '2号线'], [25, '3号线'], [26, '4号线'], [27, '5号线'], [28, '6号线'])

export const regionList = options(
  [2, '工业园区'], [4, '姑苏'], [3, '吴中'], [5, '高新'], [6, '相城'], [7, '吴江'], [8, '昆山'], [74, '常熟'], [75, '太仓'], [76, '张家港'],
)

export const villagePriceList = options(
  ['0-10000', '1万以下'], ['10000-15000', '1-1.5万'], ['15000-20000', '1.5-2.0万'], ['20000-25000', '2.0-2.5万'],
  ['25000-30000', '2.5-3.0万'], ['30000-35000', '3.0-3.5万'], ['35000-40000', '3.5-4.0万'], ['40000-', '4万以上'],
)

export const housePriceList = options(
  ['0-100', '100万以下'], ['100-150', '100-150万'], ['150-200', '150-200万'], ['200-300', '200-300万'], ['300-500', '300-500万'],
  ['500-800', '500-800万'], ['800-1000', '800-1000万'], ['1000-', '1000万以上'],
)

export const rentHousePriceList = options(
  ['0-1000', '1000以下'], ['1000-1500', '1000-1500'], ['1500-2000', '1500-2000'], ['2000-3000', '2000-3000'],
  ['3000-5000', '3000-5000'], ['5000-', '5000以上'],
)

export const houseAreaList = options(
  ['0-50', '50m²以下'], ['50-70', '50-70m²'], ['70-90', '70-90m²'], ['90-110', '90-110m²'], ['110-130', '110-130m²'],
  ['130-150', '130-150m²'], ['150-', '150m²以上'],
)

/** What a listing can be reported for; `checked` is the user's. */
export const jubaoType = options([1, '假房源'], [2, '已出售'], [3, '已出租'], [4, '中介冒充房东'], [5, '假图片'], [6, '其他问题'])
  .map(({ value, label: name }) => ({ value, name, checked: false }))

export const houseFloorList = options(
  ['0-1', '1层'], ['2-4', '2-4层'], ['5-6', '5-6层'], ['7-10', '7-10层'], ['11-17', '11-17层'], ['18-24', '18-24层'],
  ['25-32', '25-32层'], ['32-', '32层以上'],
)

export const houseFeatures = options([1, '精装交付'], [2, '毛胚交付'])

export const buildStruct = options([1, '普通住宅'], [2, '公寓'], [3, '别墅'], [4, '商铺'], [5, '写字楼'], [6, '其他'])

export const openTime = options([1, '已开盘'], [2, '三个月内'], [3, '半年内'], [4, '一年内'], [5, '两年内'])

export const deliverTime = options([1, '已交房'], [2, '半年内'], [3, '一年内'], [4, '两年内'], [5, '三年内'])

export const newHouseStatus = options([1, '未开盘'], [2, '出售中'], [3, '已售完'])

export const oldHouseStatus = options([2, '出售中'], [1, '已出售'], [3, '暂不售'])

export const facilityType = options(
  [1, '休息区'], [2, '停车场'], [3, '健身房'], [4, '电梯'], [5, '便利店'], [6, '娱乐区'], [7, '24H安保'], [8, '会议室'],
)

export const specialType = options([1, '可短租'], [2, '免押金'], [3, '民用水电'], [4, '地铁口'])

export const roomType = options(
  [1, '床'], [2, '空调'], [3, '冰箱'], [4, '热水器'], [5, '电视机'], [6, '宽带'], [7, '衣柜'], [8, '书桌'], [9, '天然气'], [10, '卫生间'],
  [11, '微波炉'], [12, '洗衣机'], [13, '沙发'], [14, '电磁炉'], [15, '床头柜'], [16, '阳台'], [17, '窗户'], [18, '暖气'], [19, '油烟机'],
)

export const circleType = options([1, '出售'], [2, '出租'])

export const agenType = options([1, '二手房'], [2, '新房'], [3, '租房'], [4, '公寓'])

export const HousekeepingType = options(
  [1, '搬家服务'], [2, '开锁服务'], [3, '保洁服务'], [4, '家政服务'], [5, '家电维修'], [6, '空调维修'], [7, '管道疏通'], [8, '房屋维修'], [9, '电动车维修'],
  [10, '文印名片'], [12, '装修服务'], [13, '金融服务'], [11, '其他服务'],
)

export const TutorType = options([1, '美术'], [2, '书法'], [3, '舞蹈'], [4, '声乐'], [5, '乐器'], [6, '语文'], [7, '数学'], [8, '外语'])

export const storeyType = options([1, '一楼带院'], [2, '底层'], [3, '中层'], [4, '高层'], [5, '顶楼复式'])

export const intentionaList = options([1, 'A'], [2, 'B'], [3, 'C'], [4, 'D'], [5, 'E']).map((row) => ({ ...row, disabled: false }))

export const buyHouseTimeList = options([1, '半个月内'], [2, '一个月内'], [3, '三个月内'], [4, '半年内'])

export const propertyRightStatus = options(
  [1, '住宅'], [2, '公寓'], [3, '别墅'], [4, '私房'], [5, '房卡房'], [6, '写字楼'], [7, '商铺'], [8, '厂房'], [9, '车位'], [10, '车库'],
  [11, '民宅'], [12, '其他'],
)

export const parkingStatus = options([1, '无车库'], [2, '合库'], [3, '独立车库'])

export const phoneTimeStatus = options([1, '无限'], [2, '3'], [3, '5'], [4, '10'])

/** Sort clauses, as the platform reads them. */
export const brokerOption = options(
  ['compre_score desc', '默认排序'], ['compre_score asc', '综合评分升序'], ['compre_score desc', '综合评分降序'],
  ['working_age asc', '从业年数升序'], ['working_age desc', '从业年数降序'],
)
