import type { CooperateDesc, ZxdmHouse } from '@/api/consignmentHouse'
import type { ReferHouse } from '@/api/referral'
import { datestampToTime, getPreSaleTime } from '@/utils/dates'
import { isOn } from '@/utils/flags'
import { checkPanoTag } from '@/utils/houses'
import type { HouseTag } from './houseTags'
import type { HouseListType } from './listing'

const DAY = 86_400_000

/** The day itself counts: a house of this morning is there for one day. */
function daysSince(time: string): number {
  const start = Date.parse(time.replace(/-/g, '/'))
  return Math.floor(Math.abs(Date.now() - start) / DAY) + 1
}

const counted = (what: string, time: string | undefined): string => (time ? `已${what}${daysSince(time)}天` : '')

/** How long the house has been where it is now. Nothing while the time it counts from is missing. */
export function getCoverText(house: ZxdmHouse, type: HouseListType): string {
  if (house.existBookedSale) {
    const day = getPreSaleTime(house.bookedSaleTime)
    return day && `${day}开盘`
  }
  if (type === 'include') return counted('收录', house.createTime)
  if (type === 'recommend') return counted('推荐', house.createTime)
  if (isOn(house.agentPublicFlag)) return counted('上架', house.bookedSaleTime || house.agentTime)
  if (house.constructionTime) return counted('施工', house.constructionTime)
  return counted('签约', house.agreementTime)
}

/** What covers the whole picture: the house is no longer to be had. */
export function getFullCoverText(house: ZxdmHouse, type: HouseListType): string {
  if (type === 'selled') return '已出售'
  return type === 'include' && ['0', '2'].includes(String(house.houseStatus)) ? (house.houseStatusName ?? '') : ''
}

/** The best that the house has to show besides pictures. */
export function getMediaBadge(house: ZxdmHouse): string {
  if (house.vrUrl) return '/static/house/vr.png'
  if (checkPanoTag(house.panoramaInfo)) return '/static/house/pano.png'
  return house.finderUserName && house.feedId ? '/static/house/video.png' : ''
}

/** Whether the company has the recommended house among its own. */
export function isBought(house: ReferHouse, type: HouseListType): boolean {
  if (type === 'include') return isOn(house.existReferHouseFlag)
  return type === 'recommend' && isOn(house.existHouseFlag)
}

/** The day that matters in this list. */
export function getListDate(house: ZxdmHouse, type: HouseListType): string {
  if (type === 'selling') return datestampToTime(house.bookedSaleTime || house.agentTime)
  if (type === 'received') return datestampToTime(house.agreementTime)
  if (type === 'include') return datestampToTime(house.publishTime)
  return (type === 'recommend' && house.createTime) || ''
}

/** The kind of a house in a list that mixes them. */
export function getHouseKind(house: ZxdmHouse): string {
  if (house.projectStatus === 'COMPLETE_DEAL') return 'selled'
  if (isOn(house.agentPublicFlag)) return 'selling'
  return house.projectStatus === 'INIT' ? 'include' : 'received'
}

/** In the lists that go by a number: where the house comes from, how far its renovation is, or its sale. */
export function getSellTag(house: ZxdmHouse, type: HouseListType): HouseTag | undefined {
  if (type === 2 && house.sourceName) return { name: house.sourceName, color: house.source === 'COMPANY' ? '#FF2525' : '#27B148' }
  if (type === 3) return { name: house.buildingStatusName || '未施工', color: '#08d9d6' }
  return type === 4 && house.houseStatusName ? { name: house.houseStatusName, color: '#08d9d6' } : undefined
}

const NOTHING_PROMISED: CooperateDesc = { price1: null, price2: null, name: null, phone: null }

/** What `cooperateDesc` says. Free text says nothing: there are no amounts to read out of it. */
export function readCooperateDesc({ cooperateDesc }: Pick<ZxdmHouse, 'cooperateDesc'>): CooperateDesc {
  try {
    return Object(JSON.parse(cooperateDesc || 'null') ?? NOTHING_PROMISED)
  } catch {
    return NOTHING_PROMISED
  }
}

/** What another agent earns with the house. */
export function getCommission(house: Partial<ZxdmHouse>): string {
  const { price1, price2 } = readCooperateDesc(house)
  return [house.commissionRecommendUser, house.commissionCompleteDeal, price1, price2].filter(Boolean).join(',')
}
