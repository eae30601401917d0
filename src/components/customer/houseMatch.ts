import type { CustomerProject } from '@/api/customer'
import { openPage } from '@/utils/navigation'
import { commaList } from '@/utils/text'

/** Houses that fit a customer, to choose some for them. */
export function matchHouses({ id, houseType, minPrice, maxPrice, areaMin, areaMax, houseRooms, expectAreaId }: CustomerProject): void {
  const filter = {
    minPriceTotal: minPrice ?? undefined, maxPriceTotal: maxPrice ?? undefined, houseRoom: commaList(houseRooms),
    minHouseArea: areaMin ?? undefined, maxHouseArea: areaMax ?? undefined, areaId: commaList(expectAreaId), scopeType: 'ALL',
  }
  openPage('/pages/customer/list/customer-choose', { data: { type: houseType, id, pageType: 'choose' }, filter })
}
