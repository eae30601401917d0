import type { BuyerDemand } from '@/api/demand'
import { rangeText } from '@/components/customer/customerTexts'
import { joined } from '@/components/house/houseTexts'

export const budgetOf = ({ customerType, minPrice, maxPrice }: BuyerDemand): string =>
  rangeText(minPrice, maxPrice, customerType === 'TENANT' ? '元/月' : '万') || '预算不限'

export const areaOf = ({ areaMin, areaMax }: BuyerDemand): string => rangeText(areaMin, areaMax, '㎡')

export const roomsOf = ({ houseRooms }: BuyerDemand): string => (houseRooms ? `${houseRooms}室` : '')

export const floorsOf = ({ floorMin, floorMax }: BuyerDemand): string => rangeText(floorMin, floorMax, '层')

/** Where the house shall be and what it shall be like, line by line. */
export const linesOf = (demand: BuyerDemand): string[] =>
  [joined([demand.expectAreaName, demand.houseRenovationName], ' | '), joined([areaOf(demand), roomsOf(demand), floorsOf(demand)], ' | ')]
