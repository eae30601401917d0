import { onUnmounted, ref, watch } from 'vue'
import type { PageQuery } from '@/api/types'
import { type ListedRow, type ListingKind, loadListing, openListing } from '@/components/house-lists/listings'
import { usePageInFront } from '@/composables/usePageInFront'
import { usePagedList } from '@/composables/usePagedList'
import { toast } from '@/utils/feedback'

interface Catalogue {
  kind: ListingKind
  /** After the count of what was found. */
  unit: string
  /** What the menus have chosen, at the moment. */
  filters: () => object
}

/** The communities or schools that agents keep together, with a search by name. */
export function useCatalogue({ kind, unit, filters }: Catalogue) {
  /** In the search field. */
  const keyword = ref('')
  /** What the rows on the screen were asked for: their later pages belong to it, whatever is typed meanwhile. */
  let searched = ''

  const load = (page: PageQuery) => loadListing(kind, { keyword: searched, ...page, ...filters() } as PageQuery)
  const list = usePagedList<ListedRow>({ load, pageSize: 20 })

  function restart(): void {
    searched = keyword.value
    void list.restart()
  }

  const isInFront = usePageInFront()
  let isQuiet = false
  watch(list.status, (status) => {
    if (!isQuiet && isInFront.value && ['more', 'end'].includes(status)) toast(`共筛出${list.total.value}${unit}`, 'none', { duration: 1000 })
  }, { flush: 'sync' })

  /** A form was saved: its own message stays in sight. */
  async function refreshQuietly(): Promise<void> {
    isQuiet = true
    await list.refresh()
    isQuiet = false
  }
  uni.$on('refreshPublish', refreshQuietly)
  onUnmounted(() => uni.$off('refreshPublish', refreshQuietly))

  return { keyword, list, rows: list.rows, restart, open: (row: ListedRow) => openListing(kind, row) }
}
