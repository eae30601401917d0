import { options } from './optionList'

export const SecondhandHouseStatus = options(['1', '出售中'], ['0', '暂不售'], ['2', '已出售'], ['3', '已成交'])

export const NewlyHouseStatus = options([1, '在售'], [2, '未开盘'], [3, '已售完'])

export const RentalHouseStatus = options(['1', '出租中'], ['0', '暂不租'], ['2', '已出租'], ['3', '已成交'])

export const RecommendFakeStatus = options(['', '全部'], ['0', '正常'], ['1', '虚假'])

export const RecommendBuyStatus = options(['', '全部'], ['0', '未申请'], ['1', '申请中'], ['2', '已录入'])
