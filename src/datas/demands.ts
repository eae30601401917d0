import { wishFilters } from './customers'
import { DecorationType } from './houseAttributes'
import type { FilterConfig, OptionList } from './types'

// The menus above what owners and buyers ask the company for.

export const statusOptions: OptionList<string> = [
  { value: '', label: '全部', isDefault: true }, { value: '1', label: '未抢客户' }, { value: '2', label: '已抢客户' },
  { value: '3', label: '已被抢完' }, { value: '4', label: '疑似中介' },
]

/** The property rights, as text. */
export const useOptions: OptionList<string> = [
  { value: '', label: '全部', isDefault: true }, { value: '1', label: '住宅' }, { value: '2', label: '公寓' }, { value: '3', label: '别墅' },
  { value: '4', label: '私房' }, { value: '5', label: '房卡房' }, { value: '6', label: '写字楼' }, { value: '7', label: '商铺' },
  { value: '8', label: '厂房' }, { value: '9', label: '车位' }, { value: '10', label: '车库' }, { value: '11', label: '民宅' },
  { value: '12', label: '其他' },
]

export const sortOptions: OptionList<string> = [
  { value: 'PUBLISH_TIME_DESC', label: '最新发布', isDefault: true }, { value: 'UPDATE_TIME_DESC', label: '最新更新' },
  { value: '', label: '最近活跃' },
]

export const filterConfigs: readonly FilterConfig[] = [
  ...wishFilters,
  { type: 'checkbox', label: '装修', prop: 'houseRenovation', options: DecorationType, multiple: true },
]
