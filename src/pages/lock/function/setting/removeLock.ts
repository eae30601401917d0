import { delLock } from '@/api/lock'
import { ALL_ROWS, type Id } from '@/api/types'
import { loadLocks } from '@/components/lock/loadLocks'
import { firstRows } from '@/composables/firstRows'
import { useSessionStore } from '@/store/session'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'

/** Takes a lock off the platform. One that is gone already counts as taken off: a colleague was faster, or the answer to an earlier try was lost. */
export async function removeLock(id: Id): Promise<ApiResponse<unknown>> {
  // In another company none of this one's locks is there.
  const isUnchanged = useSessionStore().whileUnchanged()
  const reply = await delLock({ id })
  if (isSuccess(reply)) return reply
  const left = await firstRows((page) => quietly(() => loadLocks(page)), ALL_ROWS.pageSize).catch(() => undefined)
  const isGone = isUnchanged() && isSuccess(left) && left?.data.dataList.every((lock) => String(lock.id) !== String(id))
  return isGone ? { ...reply, code: 200 } : reply
}
