import type { ZxdmHouse } from '@/api/consignmentHouse'
import { openPage } from '@/utils/navigation'
import { keepForSession } from '@/utils/sessionRecords'

/** Hands a house to the scoring pages. What opens its door and whom it belongs to never lies in the phone's storage. */
export function openScoring(type: 'include' | 'recommend', { ownerName: _name, ownerPhone: _phone, lock, ...infos }: ZxdmHouse): void {
  keepForSession('scoringHouseInfo', { type, infos: { ...infos, lock: lock && { id: lock.id } } })
  openPage('/pages/workspace/scoring/list', { houseid: infos.id })
}
