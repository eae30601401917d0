import { getLock, type LockInfo, unbindLock } from '@/api/lock'
import { callPlatform } from '@/composables/platformCall'
import { toast } from '@/utils/feedback'

function renew(): void {
  uni.$emit('updateLock')
  uni.$emit('updateLockDetail')
}

/** Takes a lock off the door where it hangs. Answers whether it was done. */
export async function takeOffDoor({ id, projectId }: Pick<LockInfo, 'id' | 'projectId'>, success: string): Promise<boolean> {
  const now = await callPlatform(getLock({ id }), { loading: '解绑中' })
  if (!now || !projectId) return false
  if (String(now.data?.projectId) === String(projectId)) {
    return Boolean(await callPlatform(unbindLock({ id: projectId }), { loading: '解绑中', success, renew }))
  }
  // A colleague may have put another lock in place of this one: the house would lose that.
  toast('门锁绑定已变更')
  renew()
  return false
}
