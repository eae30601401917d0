import { listHouseNewByPage, listHouseOldByPage, listHouseRentByPage } from '@/api/customer'
import type { Flag, Id, Page, PageQuery } from '@/api/types'
import { applyFilters, type RangeChoice } from '@/components/filters/filterModel'
import type { ListedRow } from '@/components/house-lists/listings'
import type { FilterConfig } from '@/datas/types'
import type { ApiResponse } from '@/utils/request'

/** A house to choose, with what it is to the customer already. */
export interface Candidate extends ListedRow {
  customerHouseFlag?: Flag
  recommendStatus?: string
  recommendStatusName?: string
}

export const RENT = '3'

/** In the order of the tabs. Nobody lists commercial property yet. */
export const kinds = [{ name: '二手房', houseType: '2' }, { name: '新房', houseType: '1' }, { name: '租房', houseType: RENT }, { name: '商业', houseType: '' }]

type CandidateQuery = PageQuery & { houseType: string; customerProjectId: Id }
type CandidateList = (query: CandidateQuery) => Promise<ApiResponse<Page<Candidate>>>
const lists: Record<string, CandidateList | undefined> = { 1: listHouseNewByPage, 2: listHouseOldByPage, [RENT]: listHouseRentByPage }

export const loadCandidates: CandidateList = async (query) =>
  (lists[query.houseType]?.(query) ?? { code: 200, data: { dataList: [], totalSize: 0 } })

/** What a customer looks for, as the house lists take it. */
export interface Wishes {
  minPriceTotal?: number
  maxPriceTotal?: number
  minHouseArea?: number
  maxHouseArea?: number
  houseRoom?: string[]
  areaId?: Id[]
}

/** What a customer looks for among houses of one kind. Rents and prices are told in different units: neither stands for the other. */
export function wishesFor(houseType: string, demand: Wishes, demandType: unknown): Wishes {
  const isPriced = (houseType === RENT) === (String(demandType) === RENT)
  return isPriced ? demand : { ...demand, minPriceTotal: undefined, maxPriceTotal: undefined }
}

/** The menus begin with it: the agent sees what the houses were found by, and changes or clears any of it. */
export function menusFor({ minPriceTotal, maxPriceTotal, minHouseArea, maxHouseArea, houseRoom, areaId = [] }: Wishes, configs: readonly FilterConfig[]) {
  const range = (lowest?: number, highest?: number): RangeChoice => ({ lowest, highest, checked: '' })
  const filters = { price: range(minPriceTotal, maxPriceTotal), area: range(minHouseArea, maxHouseArea), houseRoom }
  return { areaIds: areaId, filters: applyFilters(filters, configs) }
}
