import { onPullDownRefresh, onReachBottom } from '@dcloudio/uni-app'
import { computed, onUnmounted, ref, shallowRef } from 'vue'
import type { Id, Page, PageQuery } from '@/api/types'
import { type ApiResponse, isSuccess } from '@/utils/request'

interface PagedListOptions<Row> {
  /** Asks the platform for one page, with whatever the page's filters say at that moment. */
  load: (page: PageQuery) => Promise<ApiResponse<Page<Row>>>
  pageSize?: number
  /** App-wide events on which the list loads again, such as "refreshPublish". */
  refreshOn?: string | string[]
  /** Whether the page's pull-down and reach-bottom belong to this list. Not for a pane: its page hands them on. */
  ownsPage?: boolean
  /** Loads at once (the usual case), or when `reload` is first called. */
  immediate?: boolean
}

/** idle: nothing was asked for yet · failed: the last page didn't arrive and can be asked for again. */
export type ListStatus = 'idle' | 'loading' | 'more' | 'end' | 'failed'

const idOf = (row: { id?: Id }) => row.id

/** A row that is new on the platform moves the others on: the last of one page comes again as the first of the next. */
function without<Row extends object>(arrived: Row[], known: Row[]): Row[] {
  const ids = new Set(known.map(idOf))
  return arrived.filter((row) => idOf(row) === undefined || !ids.has(idOf(row)))
}

/**
 * A list that comes page by page. Page 1 replaces the rows, later pages append; a reply to an earlier query is
 * dropped; a page that fails to arrive is asked for again, none is skipped. Rows are told apart by their `id`, if they have one.
 */
export function usePagedList<Row extends object>(options: PagedListOptions<Row>) {
  const { load, pageSize = 10, refreshOn = [], ownsPage = true, immediate = true } = options
  const rows = shallowRef<Row[]>([])
  const total = ref(0)
  const status = ref<ListStatus>('idle')
  let arrivedPages = 0
  /** With those that came twice: a platform that sends one page for ever must come to an end, too. */
  let arrivedRows = 0
  let latestQuery = 0
  let retry: () => Promise<void> = reload

  async function loadPage(pageNo: number, pages = 1): Promise<void> {
    const query = ++latestQuery
    retry = () => loadPage(pageNo, pages)
    status.value = 'loading'
    try {
      const reply = await load({ pageNo, pageSize: pages * pageSize })
      if (query !== latestQuery) return
      if (!isSuccess(reply)) {
        status.value = 'failed'
        return
      }
      const { dataList, totalSize } = reply.data
      const arrived = dataList ?? []
      rows.value = pageNo === 1 ? arrived : [...rows.value, ...without(arrived, rows.value)]
      total.value = Number(totalSize) || 0
      arrivedRows = pageNo === 1 ? arrived.length : arrivedRows + arrived.length
      arrivedPages = pages > 1 ? Math.ceil(arrived.length / pageSize) : pageNo
      status.value = arrived.length > 0 && arrivedRows < total.value ? 'more' : 'end'
    } catch {
      if (query === latestQuery) status.value = 'failed'
    }
  }

  /** Loads page 1 again; the rows stay on the screen until it has arrived. */
  function reload(): Promise<void> {
    return loadPage(1)
  }

  /** Loads all the rows again, in one piece: after a change on another page the user finds their place as they left it. */
  const refresh = () => loadPage(1, Math.ceil(rows.value.length / pageSize) || 1)

  /** Empties the list first: for a change of filter, search or tab, where the old rows would be wrong. */
  function restart(): Promise<void> {
    rows.value = []
    total.value = 0
    return loadPage(1)
  }

  async function loadMore(): Promise<void> {
    if (status.value === 'failed') await retry()
    else if (status.value === 'more') await loadPage(arrivedPages + 1)
  }

  if (ownsPage) {
    onPullDownRefresh(() => void reload().finally(() => uni.stopPullDownRefresh()))
    onReachBottom(() => void loadMore())
  }
  const events = [refreshOn].flat()
  events.forEach((event) => uni.$on(event, refresh))
  onUnmounted(() => events.forEach((event) => uni.$off(event, refresh)))
  if (immediate) void reload()

  const isEmpty = computed(() => status.value === 'end' && rows.value.length === 0)
  return { rows, total, status, isEmpty, reload, refresh, restart, loadMore }
}

export type PagedList<Row extends object = object> = ReturnType<typeof usePagedList<Row>>
