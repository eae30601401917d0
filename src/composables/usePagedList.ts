import { onPullDownRefresh, onReachBottom } from '@dcloudio/uni-app'
import { computed, ref, shallowRef } from 'vue'
import type { Id, Page, PageQuery } from '@/api/types'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'
import { firstRows } from './firstRows'
import { isSettled, usePersistentLoad } from './usePersistentLoad'

interface PagedListOptions<Row, Query> {
  /** Asks the platform for one page. */
  load: (query: Query & PageQuery) => Promise<ApiResponse<Page<Row>>>
  /**
   * What the user has typed and chosen. It is read whenever they ask for page 1, be it by a search, a tab, a menu or a
   * pull-down: the rows are those of what stands above them. Later pages go with page 1, whatever is typed meanwhile.
   */
  query?: () => Query
  pageSize?: number
  /** App-wide events on which the list loads again, such as "refreshPublish". */
  refreshOn?: string | string[]
  /** Whether the page's pull-down and reach-bottom belong to this list. Not for a pane: its page hands them on. */
  ownsPage?: boolean
  /** Takes back a choice that only a pull-down ends, such as a house from the picker. */
  pullDownClears?: () => void
  /** Loads at once (the usual case), or when `reload` is first called. */
  immediate?: boolean
}

/** idle: nothing was asked for yet · failed: the last page didn't arrive and can be asked for again. */
export type ListStatus = 'idle' | 'loading' | 'more' | 'end' | 'failed'

/** A row that is new on the platform moves the others on: the last of one page comes again as the first of the next. */
function unique<Row extends object>(rows: Row[]): Row[] {
  const ids = new Set<Id>()
  return rows.filter((row: { id?: Id }) => row.id === undefined || (!ids.has(row.id) && ids.add(row.id)))
}

/**
 * A list that comes page by page. Page 1 replaces the rows, later pages append; a reply to an earlier question is
 * dropped; a page that fails to arrive is asked for again, none is skipped. Rows are told apart by their `id`, if they have one.
 */
export function usePagedList<Row extends object, Query extends object = object>(options: PagedListOptions<Row, Query>) {
  const { load, query = () => ({}) as Query, pageSize = 10, refreshOn, ownsPage = true, pullDownClears, immediate = true } = options
  const rows = shallowRef<Row[]>([])
  const total = ref(0)
  const status = ref<ListStatus>('idle')
  /** Why the platform refused the last page, in its own words. */
  const reason = ref('')
  /** What page 1 was asked for. */
  let wanted: Query
  let nextPage = 1
  /** With those that came twice: a platform that sends one page for ever must come to an end, too. */
  let arrivedRows = 0
  let latestQuestion = 0
  /** What the user has asked for last. */
  let asked: Promise<void> | undefined

  const ask = async (page: PageQuery) => load({ ...wanted, ...page })

  function take(page: Page<Row> | null, before: Row[] = []): void {
    const arrived = page?.dataList ?? []
    rows.value = unique([...before, ...arrived])
    total.value = Number(page?.totalSize) || 0
    arrivedRows = arrived.length + (before.length ? arrivedRows : 0)
    status.value = arrived.length > 0 && arrivedRows < total.value ? 'more' : 'end'
  }

  async function loadPage(pageNo: number): Promise<void> {
    const question = ++latestQuestion
    nextPage = pageNo
    status.value = 'loading'
    const reply = await ask({ pageNo, pageSize }).catch(() => undefined)
    if (question !== latestQuestion) return
    if (!reply || !isSuccess(reply)) {
      status.value = 'failed'
      reason.value = reply?.msg ?? ''
      return
    }
    take(reply.data, pageNo === 1 ? [] : rows.value)
    nextPage = pageNo + 1
  }

  /** Page 1 for a new search, tab or menu: the rows that were there would be wrong. */
  function restart(): Promise<void> {
    rows.value = []
    total.value = 0
    wanted = query()
    return (asked = loadPage(1))
  }

  /** Page 1 for whoever wants to see it again. Rows that still belong to what stands above them stay until it has arrived. */
  function reload(): Promise<void> {
    return JSON.stringify(query()) === JSON.stringify(wanted) ? (asked = loadPage(1)) : restart()
  }

  async function loadMore(): Promise<void> {
    if (status.value !== 'failed' && status.value !== 'more') return
    await (nextPage === 1 ? reload() : (asked = loadPage(nextPage)))
  }

  /**
   * All the rows again, behind the user's back: they keep their place. For a change on another page, or a list that comes
   * back into sight. It says nothing, and tries until it has worked.
   */
  const refresh = usePersistentLoad(async () => {
    // What the user asks for goes first, also when it is asked for meanwhile.
    let served: typeof asked
    do await (served = asked)
    while (served !== asked)
    if (status.value === 'idle') return reload().then(() => true)
    const question = latestQuestion
    const pages = Math.ceil(rows.value.length / pageSize) || 1
    const reply = await firstRows((page) => quietly(() => ask(page)), pages * pageSize).catch(() => undefined)
    if (question !== latestQuestion) return false
    if (!reply || !isSuccess(reply)) return isSettled(reply)
    take(reply.data)
    nextPage = Math.max(1, Math.floor(arrivedRows / pageSize)) + 1
    return true
  }, refreshOn)

  if (ownsPage) {
    onPullDownRefresh(() => {
      pullDownClears?.()
      void reload().finally(() => uni.stopPullDownRefresh())
    })
    onReachBottom(() => void loadMore())
  }
  if (immediate) void reload()

  const isEmpty = computed(() => status.value === 'end' && rows.value.length === 0)
  return { rows, total, status, reason, isEmpty, reload, refresh, restart, loadMore }
}

export type PagedList<Row extends object = object> = ReturnType<typeof usePagedList<Row>>
