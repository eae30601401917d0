import type { SellerDemand } from '@/api/demand'
import { factsText, joined } from '@/components/house/houseTexts'

const LET = '2'

export const priceOf = ({ entrustType, priceTotal }: SellerDemand): string =>
  priceTotal ? `${priceTotal}${String(entrustType) === LET ? '元/月' : '万'}` : '价格待定'

export const placeOf = ({ areaName, tradeAreaName }: SellerDemand): string => joined([areaName, tradeAreaName], ' ')

/** Where the house is and what it is like, line by line. */
export const linesOf = (demand: SellerDemand): string[] => [joined([placeOf(demand), demand.houseRenovationName], ' | '), factsText(demand)]
