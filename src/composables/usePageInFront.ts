import { onHide, onShow } from '@dcloudio/uni-app'
import { readonly, ref } from 'vue'

/** Whether the user looks at this page. A page below another one stays alive: it hears the app's events and the phone's sensors, too. */
export function usePageInFront() {
  const isInFront = ref(true)
  onShow(() => (isInFront.value = true))
  onHide(() => (isInFront.value = false))
  return readonly(isInFront)
}
