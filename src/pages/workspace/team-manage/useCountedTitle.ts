import { watchEffect } from 'vue'
import { usePageInFront } from '@/composables/usePageInFront'
import type { PagedList } from '@/composables/usePagedList'

/** Says in the page's title how many rows its list has, once that is known: `useCountedTitle(list, (total) => `成员(${total})`)`. */
export function useCountedTitle({ status, total }: Pick<PagedList, 'status' | 'total'>, titleOf: (total: number) => string): void {
  // The title bar is that of whichever page is in front.
  const isInFront = usePageInFront()
  watchEffect(() => {
    const isKnown = status.value === 'more' || status.value === 'end'
    if (isKnown && isInFront.value) uni.setNavigationBarTitle({ title: titleOf(total.value) })
  })
}
