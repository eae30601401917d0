/*
 * Holds the status rows of listings and of recommended houses. Second-hand and rental houses use
 * text codes in which "0" is withheld from the market; new houses use numbers from 1. Compare a
 * status with the type of its own table.
 */
import type { OptionList } from './types'

/**
 * Rows stand in display order, so "1" comes before "0".
 */
export const SecondhandHouseStatus: OptionList<string> = [
  { value: '1', label: '出售中' }, { value: '0', label: '暂不售' }, { value: '2', label: '已出售' }, { value: '3', label: '已成交' },
]

export const NewlyHouseStatus: OptionList<number> = [
  { value: 1, label: '在售' }, { value: 2, label: '未开盘' }, { value: 3, label: '已售完' },
]

export const RentalHouseStatus: OptionList<string> = [
  { value: '1', label: '出租中' }, { value: '0', label: '暂不租' }, { value: '2', label: '已出租' }, { value: '3', label: '已成交' },
]

export const RecommendFakeStatus: OptionList<string> = [
  { value: '', label: '全部' }, { value: '0', label: '正常' }, { value: '1', label: '虚假' },
]

export const RecommendBuyStatus: OptionList<string> = [
  { value: '', label: '全部' }, { value: '0', label: '未申请' }, { value: '1', label: '申请中' }, { value: '2', label: '已录入' },
]
