import type { ZxdmHouse } from '@/api/consignmentHouse'
import { writeStored } from '@/utils/storage'

/** Keeps the house for the poster. What opens its door and whom it belongs to never lies in the phone's storage. */
export function keepHouse({ ownerName: _name, ownerPhone: _phone, lock, ...house }: ZxdmHouse): void {
  writeStored('nowHouseDetailInfos', { ...house, lock: lock && { id: lock.id } })
}
