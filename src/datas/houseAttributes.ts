import type { OptionList } from './types'

export const Bedroom: OptionList<number> = [
  { value: 1, label: '1室' }, { value: 2, label: '2室' }, { value: 3, label: '3室' }, { value: 4, label: '4室' },
  { value: 5, label: '5室' }, { value: 6, label: '6室' }, { value: 7, label: '7室' },
]

export const Hall: OptionList<number> = [
  { value: 1, label: '1厅' }, { value: 2, label: '2厅' }, { value: 3, label: '3厅' }, { value: 4, label: '4厅' },
  { value: 5, label: '5厅' }, { value: 6, label: '6厅' }, { value: 7, label: '7厅' },
]

export const Restroom: OptionList<number> = [
  { value: 1, label: '1卫' }, { value: 2, label: '2卫' }, { value: 3, label: '3卫' }, { value: 4, label: '4卫' },
  { value: 5, label: '5卫' }, { value: 6, label: '6卫' }, { value: 7, label: '7卫' },
]

export const Floor: OptionList<number> = [
  { value: 1, label: '低楼层' }, { value: 2, label: '中楼层' }, { value: 3, label: '高楼层' },
]

export const Toward: OptionList<number> = [
  { value: 1, label: '东' }, { value: 2, label: '南' }, { value: 3, label: '西' }, { value: 4, label: '北' },
  { value: 5, label: '东南' }, { value: 6, label: '西南' }, { value: 7, label: '东北' }, { value: 8, label: '西北' },
]

export const DecorationType: OptionList<number> = [
  { value: 1, label: '毛坯' }, { value: 2, label: '简装' }, { value: 3, label: '普装' }, { value: 4, label: '精装' },
  { value: 5, label: '豪装' },
]

/** How a new house is handed over. */
export const DeliveryDecorationType: OptionList<number> = [
  { value: 1, label: '毛坯交付' }, { value: 2, label: '精装交付' }, { value: 3, label: '可选择' },
]

export const PropertyRight: OptionList<number> = [
  { value: 1, label: '住宅' }, { value: 2, label: '公寓' }, { value: 3, label: '别墅' }, { value: 4, label: '私房' },
  { value: 5, label: '房卡房' }, { value: 6, label: '写字楼' }, { value: 7, label: '商铺' }, { value: 8, label: '厂房' },
  { value: 9, label: '车位' }, { value: 10, label: '车库' }, { value: 11, label: '民宅' }, { value: 12, label: '其他' },
]

export const PropertyPeriod: OptionList<number> = [
  { value: 1, label: '40年' }, { value: 2, label: '50年' }, { value: 3, label: '60年' }, { value: 4, label: '70年' },
  { value: 5, label: '长期' }, { value: 6, label: '其他' },
]

export const LandNature: OptionList<number> = [
  { value: 1, label: '出让' }, { value: 2, label: '划拨' }, { value: 3, label: '其他' },
]

/** Whether it is its owner's only home. */
export const IsOnly: OptionList<number> = [{ value: 1, label: '唯一' }, { value: 2, label: '不唯一' }]

export const IsUnique: OptionList<number> = [{ value: 1, label: '是' }, { value: 0, label: '否' }]

export const HousingCondition: OptionList<number> = [
  { value: 1, label: '空置' }, { value: 2, label: '自住' }, { value: 3, label: '出租' },
]

export const ElevatorSituation: OptionList<number> = [{ value: 1, label: '有电梯' }, { value: 2, label: '无电梯' }]

/** Two columns: lifts, and households that share them on a floor. */
export const EvevatorHouseholdsRatio: readonly OptionList<number>[] = [
  [
    { value: 1, label: '1梯' }, { value: 2, label: '2梯' }, { value: 3, label: '3梯' }, { value: 4, label: '4梯' },
  ],
  [
    { value: 1, label: '1户' }, { value: 2, label: '2户' }, { value: 3, label: '3户' }, { value: 4, label: '4户' },
    { value: 5, label: '5户' }, { value: 6, label: '6户' }, { value: 7, label: '7户' }, { value: 8, label: '8户' },
    { value: 9, label: '9户' }, { value: 10, label: '10户' }, { value: 11, label: '11户' }, { value: 12, label: '12户' },
  ],
]

export const BicycleSeat: OptionList<number> = [
  { value: 1, label: '无车库' }, { value: 2, label: '大合库' }, { value: 3, label: '独立车库' },
]

export const CarSeat: OptionList<number> = [
  { value: 1, label: '买断车位' }, { value: 2, label: '租约车位' }, { value: 3, label: '无汽车位' },
]

export const DeliveryTime: OptionList<number> = [
  { value: 1, label: '现房' }, { value: 2, label: '半年内' }, { value: 3, label: '一年内' }, { value: 4, label: '两年内' },
  { value: 5, label: '三年内' }, { value: 6, label: '不确定' },
]

export const SchoolType: OptionList<string> = [
  { value: 'PRIMARY', label: '小学' }, { value: 'MIDDLE', label: '中学' },
]

export const EducationNature: OptionList<number> = [{ value: 1, label: '公办' }, { value: 2, label: '民办' }]

/** Placeholders: forms put the districts and trade areas of the company's city in their place. */
export const Region: OptionList<number> = [
  { value: 1, label: '姑苏区' }, { value: 2, label: '工业园区' }, { value: 3, label: '高新区' }, { value: 4, label: '吴中区' },
  { value: 5, label: '相城区' }, { value: 6, label: '吴江区' },
]

export const BusinessDistrict: OptionList<number> = [{ value: 1, label: '商圈1' }, { value: 2, label: '商圈2' }]
