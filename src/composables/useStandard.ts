import { onUnmounted } from 'vue'
import { persistentLoad } from '@/utils/persistentLoad'
import { type ApiResponse, quietly } from '@/utils/request'
import { useRecord } from './useRecord'

/** What the company tells the agents it invites, unless there is nothing to ask for. It loads again when its form has saved it. */
export function useStandard<Standard>(load: () => Promise<ApiResponse<Standard>>, exists = true) {
  const { record, status, reload } = useRecord(load)
  if (exists) void reload()

  let isOpen = exists
  const catchUp = persistentLoad(async () => {
    await quietly(reload)
    return status.value === 'ready'
  }, () => isOpen)
  uni.$on('updateStandard', catchUp)
  onUnmounted(() => {
    isOpen = false
    uni.$off('updateStandard', catchUp)
  })

  return { record, status, reload }
}
