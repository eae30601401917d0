import type { CooperateDesc, ZxdmHouse } from '@/api/consignmentHouse'
import { readCooperateDesc } from '@/components/house/houseCard'

/** What selling the house brings another agent, and whom to call when its own agent can't be reached. They are saved together. */
export interface CommissionTerms extends CooperateDesc {
  commissionRecommendUser: string
  commissionCompleteDeal: string
}

const OPTIONAL = '（可不填、非必填项）'

/** The fields of a form in their order, but for the emergency contact. */
export const commissionFields = [
  {
    name: 'commissionRecommendUser', label: '基础佣金', required: true, hint: '（可填写佣金比例或固定佣金）',
    placeholder: '例如：（成交佣金1%丨成交佣金20000元）',
  },
  { name: 'commissionCompleteDeal', label: '额外成交奖励', hint: OPTIONAL, placeholder: '例如：奖励3000元红包、手机、平板、网络端口等...' },
  { name: 'price1', label: '带看奖励', hint: OPTIONAL, placeholder: '例如：带看奖励10元红包' },
  { name: 'price2', label: '分享曝光奖励', hint: OPTIONAL, placeholder: '例如：分享5次且被点击量20次奖励20元红包' },
] as const

export function readCommissionTerms(house: Partial<ZxdmHouse>): CommissionTerms {
  const { price1, price2, name, phone } = readCooperateDesc(house)
  return {
    commissionRecommendUser: house.commissionRecommendUser ?? '', commissionCompleteDeal: house.commissionCompleteDeal ?? '',
    price1, price2, name, phone,
  }
}

export const cooperateText = ({ price1, price2, name, phone }: CooperateDesc): string => JSON.stringify({ price1, price2, name, phone })

/** As the platform saves them. */
export const commissionRecord = ({ commissionRecommendUser, commissionCompleteDeal, ...rest }: CommissionTerms) =>
  ({ commissionRecommendUser, commissionCompleteDeal, cooperateDesc: cooperateText(rest) })

/** An emergency contact may do without a number. */
export const isEmergencyPhone = (phone: string | null | undefined): boolean => !phone || phone.length === 11
