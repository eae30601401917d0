import type { VillageInfo } from '@/api/village'
import { joined } from './houseTexts'

/** Where a community lies and what it is, under whichever names its row has them. */
export const placeText = (community: Partial<VillageInfo>): string =>
  joined([
    community.area ?? (community.cityName || community.areaName),
    community.district ?? (community.cityName ? community.areaName : community.tradeName),
    community.type ?? community.villagePropertyRightName,
  ], '丨')

export function offersText(community: Partial<VillageInfo>): string {
  const forSale = community.insaleHouses ?? community.saleHouseNum ?? 0
  const forRent = community.inrentHouses ?? community.rentHouseNum ?? 0
  return `在售${forSale}套/在租${forRent}套`
}
