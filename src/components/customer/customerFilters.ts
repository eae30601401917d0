import type { CustomerQuery } from '@/api/customer'
import type { Id } from '@/api/types'
import type { FilterChoice, FilterLabel } from '@/components/filters/filterModel'
import type { OptionValue } from '@/datas/types'

/** What the filter bar of the customer lists reports. */
export interface CustomerFilters {
  /** The stars, as text; empty for all. */
  intentionLevel?: OptionValue
  sort?: OptionValue
  /** Districts. */
  expectAreaId: Id[]
  tradeIds: Id[]
  filters: FilterChoice
  filterLabels: FilterLabel[]
}

/** The filters as the customer lists' requests take them. */
export const customerFilterQuery = ({ intentionLevel, sort, expectAreaId, tradeIds, filters }: CustomerFilters): CustomerQuery =>
  ({ intentionLevel, ...filters, expectAreaId, tradeId: tradeIds, orderBy: sort }) as CustomerQuery
