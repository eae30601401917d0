import type { UserInfo } from '@/api/account'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import type { Fact } from '@/components/house/FactList.vue'
import { getHouseFacts, MISSING } from '@/components/house/houseFacts'
import type { HouseTag } from '@/components/house/houseTags'
import { liftText } from '@/components/house/houseTexts'
import { getPoster } from '@/components/share/housePoster'
import type { HousePosterInfo } from '@/components/share/shareRecord'

/** Waits for its sale, is on the shelf, or is sold. */
export type ReceivedType = 'received' | 'selling' | 'selled'

export function getHouseType({ projectStatus, agentPublicFlag }: ZxdmHouse): ReceivedType {
  if (projectStatus === 'COMPLETE_DEAL') return 'selled'
  return agentPublicFlag === 1 ? 'selling' : 'received'
}

export function getStatusName(house: ZxdmHouse, type: ReceivedType): string | undefined {
  if (type === 'received') return house.buildingStatusName
  if (type === 'selled') return house.projectStatusName
  return house.existBookedSale ? '预售中' : house.houseStatusName
}

/** How long the owner's contract goes on, if it has begun. */
export function getContractTime({ startDay, endDay, overdueDay }: ZxdmHouse): string {
  if (startDay) return `（距开始${startDay}天）`
  if (endDay) return `（剩余${endDay}天）`
  return overdueDay ? `（过期${overdueDay}天）` : ''
}

export function getReceivedFacts(house: ZxdmHouse, type: ReceivedType): Fact[] {
  const [label, time] = type === 'selling' ? ['上架时间', house.bookedSaleTime || house.agentTime] : ['收房时间', house.agreementTime]
  return [...getHouseFacts(house), { label: '梯户分比', content: liftText(house.liftRate) }, { label, content: time || MISSING, fullWidth: true }]
}

/** What is shared says how the house is sold, and names the agent as colleagues know them. */
export function getReceivedPoster(house: ZxdmHouse, tags: HouseTag[], user: Partial<UserInfo> | null): HousePosterInfo {
  const [tag1, tag2, tag3, tag4] = tags
  return {
    ...getPoster(house, user),
    tag1, tag2, tag3, tag4,
    bookedSaleTime: house.bookedSaleTime,
    existBookedSale: house.existBookedSale,
    css: '#122B88',
  }
}
