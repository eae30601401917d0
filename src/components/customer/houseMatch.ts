import type { CustomerProject } from '@/api/customer'
import type { Id } from '@/api/types'
import { openPage } from '@/utils/navigation'
import { commaList } from '@/utils/text'

/** What the page on which houses are chosen for a customer opens with. */
export interface HouseChoice {
  /** The customer's search. */
  id: Id
  /** The kind of house: "1" new, "2" second-hand, "3" for rent. */
  type?: string | number
  /** To keep houses or to recommend them, or for a form: a viewing, or one to come. */
  pageType: 'choose' | 'recommend' | 'takeLook' | 'invite'
  /** Those that the form has already. */
  houseList?: Id[]
}

/** Houses that fit a customer, to choose some for them. */
export function matchHouses({ id, houseType, minPrice, maxPrice, areaMin, areaMax, houseRooms, expectAreaId }: CustomerProject): void {
  const filter = {
    minPriceTotal: minPrice ?? undefined, maxPriceTotal: maxPrice ?? undefined, houseRoom: commaList(houseRooms),
    minHouseArea: areaMin ?? undefined, maxHouseArea: areaMax ?? undefined, areaId: commaList(expectAreaId), scopeType: 'ALL',
  }
  openPage('/pages/customer/list/customer-choose', { data: { type: houseType, id, pageType: 'choose' } satisfies HouseChoice, filter })
}
