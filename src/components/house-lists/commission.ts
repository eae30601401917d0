/** What an agent earns with a house of somebody else, in the owner's own words. */
export interface Commission {
  commissionRecommendUser?: string | number
  commissionInviteAgent?: string | number
  commissionCompleteDeal?: string | number
}

/** Some write "成交佣金20000元", some only the number. No rate is above 100: that is a sum. */
function baseText(base: Commission['commissionRecommendUser']): string | number {
  if (!/^\d+(\.\d+)?$/.test(String(base))) return base || '暂未设置奖励'
  return Number(base) > 100 ? `成交佣金${base}元` : `佣金比例${base}%`
}

export const commissionText = ({ commissionRecommendUser, commissionInviteAgent, commissionCompleteDeal }: Commission): string =>
  [baseText(commissionRecommendUser), commissionInviteAgent, commissionCompleteDeal].filter(Boolean).join(' | ')
