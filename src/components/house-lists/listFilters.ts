import type { Id } from '@/api/types'
import type { FilterLabel, HouseFilters } from '@/components/filters/filterModel'
import type { OptionValue } from '@/datas/types'

/** The chips of one section of the "more" panel, as list requests take them. */
export interface LabelGroup {
  prop: string
  type: 'checkbox'
  value: OptionValue | OptionValue[]
}

export type ListFilters = Omit<HouseFilters, 'filterLabels'> & { filterLabels: LabelGroup[] }

/** One entry a section, in the order of the chips. Ranges travel under keys of their own. */
export function groupLabels(labels: FilterLabel[], { alwaysLists = false } = {}): LabelGroup[] {
  const groups = new Map<string, LabelGroup>()
  for (const { prop, type, value, multiple } of labels) {
    if (type !== 'checkbox' || value === undefined) continue
    const chosen = groups.get(prop)?.value ?? []
    groups.set(prop, { prop, type, value: multiple || alwaysLists ? [chosen, value].flat() : value })
  }
  return [...groups.values()]
}

export interface SchoolFilters {
  /** "ALL", a school level, or "COLLECT" for the user's favourites. */
  type: OptionValue
  sort: OptionValue
  /** 1 public, 2 private. */
  mode: OptionValue | null
  areaIds: Id[]
  tradeIds: Id[]
}

/** The filters as the school list's request takes them. */
export const schoolFilterQuery = (filters: SchoolFilters): object => ({
  ...filters, scopeType: filters.type, orderBy: filters.sort, schoolNature: filters.mode,
})
