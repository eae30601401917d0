import type { CustomerProject } from '@/api/customer'
import type { Id } from '@/api/types'
import { openPage } from '@/utils/navigation'

const PICKER = '/pages/customer/list/customer-choose'

const listOf = (values = '') => values.split(',').filter(Boolean)

/** Houses that fit a customer, to choose some for them. */
export function matchHouses({ id, houseType, minPrice, maxPrice, areaMin, areaMax, houseRooms, expectAreaId }: CustomerProject): void {
  const filter = {
    minPriceTotal: minPrice ?? undefined, maxPriceTotal: maxPrice ?? undefined, houseRoom: listOf(houseRooms),
    minHouseArea: areaMin ?? undefined, maxHouseArea: areaMax ?? undefined, areaId: listOf(expectAreaId), scopeType: 'ALL',
  }
  openPage(PICKER, { data: { type: houseType, id, pageType: 'choose' }, filter })
}

/** The company's houses, to recommend some for another agent's customer. */
export const recommendHouses = (id: Id): void => openPage(PICKER, { data: { type: 2, id, pageType: 'recommend' } })
