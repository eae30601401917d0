import { onHide } from '@dcloudio/uni-app'
import { onUnmounted } from 'vue'
import type { PagedList } from '@/composables/usePagedList'
import { toast } from '@/utils/feedback'

/** Of several lists on a page, the one that was asked last. */
let latest: Promise<void> | undefined

/** Tells how many houses a list has found, to whoever asked for them and is still there. */
export function useFoundCount({ status, total }: PagedList) {
  let awaited: Promise<void> | undefined
  const leave = () => (awaited = undefined)
  onHide(leave)
  onUnmounted(leave)

  return async (loading: Promise<void>) => {
    latest = awaited = loading
    await loading
    if (latest === loading && awaited === loading && status.value !== 'failed') toast(`共筛出${total.value}套房源`, 'none', { duration: 1000 })
  }
}
