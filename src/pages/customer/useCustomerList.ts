import { getCurrentInstance, onUnmounted } from 'vue'
import type { Id, Page, PageQuery } from '@/api/types'
import { usePagedList } from '@/composables/usePagedList'
import type { ApiResponse } from '@/utils/request'

interface CustomerListOptions<Row> {
  /** The tab that shows the list: "changeCostomer" names it when the list is to load again. */
  tab: number
  load: (page: PageQuery) => Promise<ApiResponse<Page<Row>>>
  refreshOn?: string
}

/**
 * One list of the customer tab. It loads again whenever its tab is chosen: with as many rows as it holds, so that the
 * user comes back to where they were.
 */
export function useCustomerList<Row extends object>({ tab, load, refreshOn }: CustomerListOptions<Row>) {
  const list = usePagedList<Row>({
    ownsPage: false,
    immediate: false,
    refreshOn,
    load: ({ pageNo, pageSize }) => {
      const heldPages = Math.ceil(list.rows.value.length / pageSize)
      return load(pageNo === 1 ? { pageNo, pageSize: pageSize * Math.max(heldPages, 1) } : { pageNo: heldPages + 1, pageSize })
    },
  })
  void list.reload()

  const hear = (id: Id) => void (String(id) === String(tab) && list.reload())
  uni.$on('changeCostomer', hear)
  onUnmounted(() => uni.$off('changeCostomer', hear))

  const instance = getCurrentInstance()

  /** After a choice in the pinned bar the new rows begin right below it, and the bar stays under the finger. */
  function scrollToFirstRow() {
    uni.createSelectorQuery().in(instance?.proxy).select('.pinned').boundingClientRect().select('.rows').boundingClientRect()
      .selectViewport().scrollOffset(() => undefined)
      .exec(([pinned, rows, viewport]: UniApp.NodeInfo[]) => {
        const covered = pinned.bottom! - rows.top!
        if (covered > 0) uni.pageScrollTo({ scrollTop: viewport.scrollTop! - covered, duration: 0 })
      })
  }

  function restart(): Promise<void> {
    scrollToFirstRow()
    return list.restart()
  }

  return { ...list, restart }
}
