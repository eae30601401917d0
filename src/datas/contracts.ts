/** The menus of the collection contracts' lists. */
import { chooseOne, panel } from './filterConfig'
import { options, optionsWithDefault } from './optionList'

export const ContractStatusOptions = options(['', '全部'], ['INIT', '履约中'], ['FINISH', '已成交'], ['LIFTED', '已解约'])

export const contractStatus = panel(chooseOne('合同状态', 'status', ContractStatusOptions))

export const contractSort = optionsWithDefault(
  ['DEFAULT', '默认'],
  ['AGREEMENT_START_TIME_DESC', '开始时间正序'], ['AGREEMENT_START_TIME_ASC', '开始时间倒序'],
  ['AGREEMENT_END_TIME_DESC', '到期时间正序'], ['AGREEMENT_END_TIME_ASC', '到期时间倒序'],
  ['UPDATE_TIME_DESC', '更新时间正序'], ['UPDATE_TIME_ASC', '更新时间倒序'],
)
