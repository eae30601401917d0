import { counted, options } from './optionList'

export const Bedroom = counted(7, (number) => `${number}室`)

export const Hall = counted(7, (number) => `${number}厅`)

export const Restroom = counted(7, (number) => `${number}卫`)

export const Floor = options([1, '低楼层'], [2, '中楼层'], [3, '高楼层'])

export const Toward = options(
  [1, '东'], [2, '南'], [3, '西'], [4, '北'], [5, '东南'], [6, '西南'], [7, '东北'], [8, '西北'],
)

export const DecorationType = options([1, '毛坯'], [2, '简装'], [3, '普装'], [4, '精装'], [5, '豪装'])

/** How a new house is handed over. */
export const DeliveryDecorationType = options([1, '毛坯交付'], [2, '精装交付'], [3, '可选择'])

export const PropertyRight = options(
  [1, '住宅'], [2, '公寓'], [3, '别墅'], [4, '私房'], [5, '房卡房'], [6, '写字楼'], [7, '商铺'], [8, '厂房'],
  [9, '车位'], [10, '车库'], [11, '民宅'], [12, '其他'],
)

export const PropertyPeriod = options([1, '40年'], [2, '50年'], [3, '60年'], [4, '70年'], [5, '长期'], [6, '其他'])

export const LandNature = options([1, '出让'], [2, '划拨'], [3, '其他'])

/** Whether it is its owner's only home. */
export const IsOnly = options([1, '唯一'], [2, '不唯一'])

export const IsUnique = options([1, '是'], [0, '否'])

export const HousingCondition = options([1, '空置'], [2, '自住'], [3, '出租'])

export const ElevatorSituation = options([1, '有电梯'], [2, '无电梯'])

/** Two columns: lifts, and households that share them on a floor. */
export const EvevatorHouseholdsRatio = [counted(4, (number) => `${number}梯`), counted(12, (number) => `${number}户`)] as const

export const BicycleSeat = options([1, '无车库'], [2, '大合库'], [3, '独立车库'])

export const CarSeat = options([1, '买断车位'], [2, '租约车位'], [3, '无汽车位'])

export const DeliveryTime = options(
  [1, '现房'], [2, '半年内'], [3, '一年内'], [4, '两年内'], [5, '三年内'], [6, '不确定'],
)

export const SchoolType = options(['PRIMARY', '小学'], ['MIDDLE', '中学'])

export const EducationNature = options([1, '公办'], [2, '民办'])

/** Placeholders: forms put the districts and trade areas of the company's city in their place. */
export const Region = options([1, '姑苏区'], [2, '工业园区'], [3, '高新区'], [4, '吴中区'], [5, '相城区'], [6, '吴江区'])

export const BusinessDistrict = options([1, '商圈1'], [2, '商圈2'])
