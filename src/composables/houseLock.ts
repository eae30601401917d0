import { addLockLog, type ZxdmHouse } from '@/api/consignmentHouse'
import type { LockInfo } from '@/api/lock'
import { lock as lockDevice } from '@/device/lock'
import { useLocksStore } from '@/store/locks'
import { showConfirm, showLoading, toast } from '@/utils/feedback'
import { openPage } from '@/utils/navigation'
import { within } from '@/utils/within'
import { recordLater } from './recordLater'

/** A lock out of reach may never answer. */
const PATIENCE = 30_000

/** Hands the house and its lock to the lock pages. */
function handOver(house: ZxdmHouse): void {
  const { id: houseId, lock } = house
  useLocksStore().updateLockInfo(lock ? { ...house, houseId, lockId: lock.id, lockData: lock.lockData, lockMac: lock.lockMac } : {})
}

/** Binds a lock to the house, or another one. */
export function openLockList(house: ZxdmHouse): void {
  handOver(house)
  openPage('/pages/workspace/received-house/lockList', { houseId: house.id })
}

/** Does something with the lock of a house, or offers to bind one. */
export async function withLock(house: ZxdmHouse, use: (lock: LockInfo) => void | Promise<void>): Promise<void> {
  if (house.lock) return use(house.lock)
  const { confirm } = await showConfirm('该房源还未绑锁是否去绑锁', { confirmText: '去绑定' })
  if (confirm) openLockList(house)
}

export const openLock = (house: ZxdmHouse) => withLock(house, ({ id }) => openPage('/pages/lock/lockDetail', { id }))

export function openPasscodes(house: ZxdmHouse): void {
  handOver(house)
  openPage('/pages/lock/password/password-list', { lockId: house.lock?.id, houseId: house.id })
}

/** Also from a cellar without a network: the record of it is sent when there is one. */
function recordOpening(id: ZxdmHouse['id']): Promise<void> {
  const unlockType = 'BLUETOOTH'
  const opening = { id, logType: 'UNLOCK', unlockType, contentInfo: JSON.stringify({ unlockType }) } as const
  return recordLater(() => addLockLog(opening))
}

/** Opens the door over Bluetooth. Resolves when that is on record, or has failed. */
export const unlockDoor = (house: ZxdmHouse, loading = '请求中') => withLock(house, async ({ lockData = '', lockMac = '' }) => {
  showLoading(loading)
  try {
    await within(PATIENCE, 'lock', lockDevice.unlock({ lockData, lockMac }))
  } catch {
    return toast('连接超时', 'error', { duration: 2000 })
  }
  toast('操作成功', 'success', { duration: 2000 })
  await recordOpening(house.id)
})
