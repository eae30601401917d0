import type { CustomerProject } from '@/api/customer'
import { joined } from '@/components/house/houseTexts'

type Bound = number | string | null | undefined

const isMissing = (bound: Bound) => bound === undefined || bound === null || bound === ''

/** "90-120m²", "90m²以上", "120m²以下", or nothing. */
export function rangeText(lowest: Bound, highest: Bound, unit: string): string {
  if (isMissing(highest)) return isMissing(lowest) ? '' : `${lowest}${unit}以上`
  return isMissing(lowest) ? `${highest}${unit}以下` : `${lowest}-${highest}${unit}`
}

/** "300-400万丨90-120m²丨3室丨6-18楼": what a buyer or a tenant looks for, as far as it is known. */
export const demandText = ({ customerType, minPrice, maxPrice, areaMin, areaMax, houseRooms, floorMin, floorMax }: CustomerProject): string => joined([
  rangeText(minPrice, maxPrice, customerType === 'BUYER' ? '万' : '元/月'),
  rangeText(areaMin, areaMax, 'm²'),
  houseRooms && `${houseRooms}室`,
  rangeText(floorMin, floorMax, '楼'),
], '丨')

/** For how long nobody has asked after the customer or shown them a house. */
export const neglectText = ({ notFollowUpDayNum, notTakeToSeeDayNum }: CustomerProject): string => joined([
  notFollowUpDayNum ? `近${notFollowUpDayNum}天无跟进` : '',
  notTakeToSeeDayNum ? `近${notTakeToSeeDayNum}天无带看` : '',
], ' · ')

export type Fact = [name: string, text: string | undefined]

/** What the card of a customer in a list tells. */
export const cardOf = (customer: CustomerProject): { stars: number; facts: Fact[]; warning: string } => ({
  stars: customer.intentionLevel ?? 0,
  facts: [['登记时间', customer.createTime], ['需求', demandText(customer)], ['最后跟进', customer.lastTakeToSeeTime]],
  warning: neglectText(customer),
})
