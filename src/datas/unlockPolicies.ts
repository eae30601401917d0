import type { OptionList } from './types'

/** Which agents' unlocking of a house waits for its seller: the values of `sellerUnlockFlag`. */
export const unlockPolicies: OptionList<number> = [
  { value: 1, label: '所有经纪人都需要审核' }, { value: 2, label: '未信任的经纪人需要审核' }, { value: 3, label: '团队经纪人无需审核' },
  { value: 4, label: '所有经纪人无需审核' },
]
