import { onUnmounted } from 'vue'
import { persistentLoad } from '@/utils/persistentLoad'
import { isSuccess } from '@/utils/request'

/**
 * A load that nobody waits for, as `persistentLoad` makes it, for as long as its page or component is there. It runs on
 * the app-wide events that are named here, and whenever it is called:
 *
 *     const refresh = usePersistentLoad(loadCounters, 'refreshHouseHeaderMenus')
 *     onShow(refresh)
 */
export function usePersistentLoad(load: () => Promise<boolean>, events: string | string[] = []): () => Promise<void> {
  let isOpen = true
  const run = persistentLoad(load, () => isOpen)
  const names = [events].flat()
  names.forEach((event) => uni.$on(event, run))
  onUnmounted(() => {
    isOpen = false
    names.forEach((event) => uni.$off(event, run))
  })
  return run
}

/** Whether another try is needless. It is after an expired session, too: each would ask the user again to sign in. */
export const isSettled = (reply: { code?: number | string } | undefined): boolean => isSuccess(reply) || Number(reply?.code) === 401
