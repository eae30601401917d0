import { ref } from 'vue'
import { type ListedRow, type ListingKind, loadListing, openListing } from '@/components/house-lists/listings'
import { onReturn } from '@/composables/onReturn'
import { useFoundCount } from '@/composables/useFoundCount'
import { usePagedList } from '@/composables/usePagedList'

interface Catalogue {
  kind: ListingKind
  /** After the count of what was found. */
  unit: string
  /** What the menus have chosen, at the moment. */
  filters: () => object
  /** Where distances are measured from, at the moment. */
  position?: () => object
}

/** The communities or schools that agents keep together, with a search by name. */
export function useCatalogue({ kind, unit, filters, position }: Catalogue) {
  /** In the search field. */
  const keyword = ref('')
  const list = usePagedList<ListedRow>({
    pageSize: 20,
    refreshOn: 'refreshPublish',
    query: () => ({ keyword: keyword.value, ...filters() }),
    load: (query) => loadListing(kind, { ...query, ...position?.() }),
  })
  useFoundCount(list, unit)
  onReturn(list.refresh)

  return { keyword, list, rows: list.rows, open: (row: ListedRow) => openListing(kind, row) }
}
