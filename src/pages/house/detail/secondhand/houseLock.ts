import type { ZxdmHouse } from '@/api/consignmentHouse'
import type { LockInfo } from '@/api/lock'
import { showConfirm } from '@/utils/feedback'
import { openPage } from '@/utils/navigation'

/** Does something with the lock of a house, or offers to bind one. */
export async function withLock({ id, lock }: ZxdmHouse, use: (lock: LockInfo) => void): Promise<void> {
  if (lock) return use(lock)
  const { confirm } = await showConfirm('该房源还未绑锁是否去绑锁')
  if (confirm) openPage('/pages/workspace/received-house/lockList', { houseId: id })
}

export const openLock = (house: ZxdmHouse) => withLock(house, ({ id }) => openPage('/pages/lock/lockDetail', { id }))
