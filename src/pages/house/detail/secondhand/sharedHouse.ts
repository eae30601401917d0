import type { ZxdmHouse } from '@/api/consignmentHouse'
import { keepForSession } from '@/utils/sessionRecords'

/** Keeps the house for the poster. What opens its door and whom it belongs to never lies in the phone's storage. */
export function keepHouse({ ownerName: _name, ownerPhone: _phone, lock, ...house }: ZxdmHouse): void {
  keepForSession('nowHouseDetailInfos', { ...house, lock: lock && { id: lock.id } })
}
