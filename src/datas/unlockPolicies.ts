import { options } from './optionList'

/** Which agents' unlocking of a house waits for its seller: the values of `sellerUnlockFlag`. */
export const unlockPolicies = options(
  [1, '所有经纪人都需要审核'], [2, '未信任的经纪人需要审核'], [3, '团队经纪人无需审核'], [4, '所有经纪人无需审核'],
)
