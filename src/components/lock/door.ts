import { getLock, type LockInfo, unbindLock } from '@/api/lock'
import { callPlatform } from '@/composables/platformCall'
import { toast } from '@/utils/feedback'

/** For whoever shows which lock hangs on which door. */
export function announceDoor(): void {
  for (const event of ['refreshPublish', 'updateLock', 'updateLockDetail']) uni.$emit(event)
}

/** Takes a lock off the door where it hangs. Answers whether it was done. */
export async function takeOffDoor({ id, projectId }: Pick<LockInfo, 'id' | 'projectId'>, success = ''): Promise<boolean> {
  const now = await callPlatform(getLock({ id }), { loading: '解绑中' })
  if (projectId && String(now?.data?.projectId) === String(projectId)) {
    return Boolean(await callPlatform(unbindLock({ id: projectId }), { loading: '解绑中', success, renew: announceDoor }))
  }
  // A colleague may have put another lock in place of this one: the house would lose that.
  if (now) toast('门锁绑定已变更')
  announceDoor()
  return false
}
