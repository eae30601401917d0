import type { CustomerProject } from '@/api/customer'
import { openPage } from '@/utils/navigation'

const listOf = (values?: string | null) => (values ?? '').split(',').filter(Boolean)

/** Houses that fit a customer, to choose some for them. */
export function matchHouses({ id, houseType, minPrice, maxPrice, areaMin, areaMax, houseRooms, expectAreaId }: CustomerProject): void {
  const filter = {
    minPriceTotal: minPrice ?? undefined, maxPriceTotal: maxPrice ?? undefined, houseRoom: listOf(houseRooms),
    minHouseArea: areaMin ?? undefined, maxHouseArea: areaMax ?? undefined, areaId: listOf(expectAreaId), scopeType: 'ALL',
  }
  openPage('/pages/customer/list/customer-choose', { data: { type: houseType, id, pageType: 'choose' }, filter })
}
