import { onUnmounted } from 'vue'
import type { Id, Page, PageQuery } from '@/api/types'
import { onReturn } from '@/composables/onReturn'
import { usePagedList } from '@/composables/usePagedList'
import type { ApiResponse } from '@/utils/request'

/**
 * One list of the customer tab. It loads again whenever its tab is chosen ("changeCostomer" names the tab) and whenever the
 * user comes back to it: with as many rows as it holds, so that they are where they were. After a pull-down, its tab is named
 * once more.
 */
export function useCustomerList<Row extends object>(
  tab: number, load: (page: PageQuery) => Promise<ApiResponse<Page<Row>>>, refreshOn?: string,
) {
  const list = usePagedList<Row>({ ownsPage: false, load, refreshOn })

  let isInFront = true
  function hear(id: Id) {
    const wasInFront = isInFront
    isInFront = String(id) === String(tab)
    if (isInFront) void (wasInFront ? list.reload() : list.refresh())
  }
  uni.$on('changeCostomer', hear)
  onReturn(() => isInFront && list.refresh())
  onUnmounted(() => uni.$off('changeCostomer', hear))

  return list
}
