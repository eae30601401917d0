import { ref } from 'vue'
import { useSessionStore } from '@/store/session'

/** Companies are created and joined under a certified name. The page places `<RealNameDialog v-model:show="asksForRealName" />`. */
export function useRealName() {
  const session = useSessionStore()
  const asksForRealName = ref(false)

  /** Whether the user's name is certified. If not, they are asked to do that now. */
  function confirmRealName(): boolean {
    asksForRealName.value = !session.userInfo?.realName
    return !asksForRealName.value
  }

  return { asksForRealName, confirmRealName }
}
