import { onShow } from '@dcloudio/uni-app'
import { onUnmounted } from 'vue'
import { openPage } from '@/utils/navigation'

/**
 * Lets the user choose something on a page of its own, which answers with an app-wide event: a record without an id when
 * they chose nothing. Only the page that asked hears it.
 */
export function usePickerPage<Choice>(route: string, answer: string, choose: (choice: Choice) => void, query?: Record<string, string>): () => void {
  let isAsked = false
  const hear = (choice: Choice) => isAsked && choose(choice)
  uni.$on(answer, hear)
  onUnmounted(() => uni.$off(answer, hear))
  onShow(() => void (isAsked = false))

  return () => {
    isAsked = true
    openPage(route, query)
  }
}
