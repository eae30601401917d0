import { onShow } from '@dcloudio/uni-app'
import { onMounted } from 'vue'
import { pageInFront } from '@/utils/navigation'

/** `pageInFront` for the page that a component stands on, whatever lies above it by now. */
export function useOwnPage(): () => ReturnType<typeof pageInFront> {
  let page: ReturnType<typeof pageInFront>
  const note = () => void (page = pageInFront())
  onMounted(note)
  // It may have been mounted below another page.
  onShow(note)
  return () => page
}
