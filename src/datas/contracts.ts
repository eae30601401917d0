/** The menus of the collection contracts' lists. */
import type { FilterConfig, OptionList } from './types'

export const ContractStatusOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: 'INIT', label: '履约中' }, { value: 'FINISH', label: '已成交' },
  { value: 'LIFTED', label: '已解约' },
]

export const contractStatus: readonly FilterConfig[] = [{ type: 'checkbox', label: '合同状态', prop: 'status', options: ContractStatusOptions }]

export const contractSort: OptionList<string> = [
  { value: 'DEFAULT', label: '默认', isDefault: true }, { value: 'AGREEMENT_START_TIME_DESC', label: '开始时间正序' },
  { value: 'AGREEMENT_START_TIME_ASC', label: '开始时间倒序' }, { value: 'AGREEMENT_END_TIME_DESC', label: '到期时间正序' },
  { value: 'AGREEMENT_END_TIME_ASC', label: '到期时间倒序' }, { value: 'UPDATE_TIME_DESC', label: '更新时间正序' },
  { value: 'UPDATE_TIME_ASC', label: '更新时间倒序' },
]
