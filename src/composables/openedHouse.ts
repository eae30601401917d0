import { getHouseOld } from '@/api/house'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import type { ApiResponse } from '@/api/types'
import { keepForSession } from '@/utils/sessionRecords'
import { readStored } from '@/utils/storage'

/** Where the page of a house keeps what it shows, for the pages that are opened from it. */
const KEY = 'nowHouseDetailInfos'

/** What opens its door and whom it belongs to never lies in the phone's storage. */
export const withoutSecrets = ({ ownerName: _name, ownerPhone: _phone, lock, ...house }: ZxdmHouse) => ({ ...house, lock: lock && { id: lock.id } })

export const keepHouse = (house: ZxdmHouse): boolean => keepForSession(KEY, withoutSecrets(house))

/** The house whose page was opened last, if it is this one. */
export function keptHouse(id: string): ZxdmHouse | undefined {
  const house = readStored<Partial<ZxdmHouse>>(KEY, {})
  return house.id !== undefined && String(house.id) === id ? (house as ZxdmHouse) : undefined
}

/** The house from whose page the user comes; any other is asked for. */
export async function loadOpenedHouse(id: string): Promise<ApiResponse<ZxdmHouse>> {
  const house = keptHouse(id)
  return house ? { code: 200, data: house } : getHouseOld({ id })
}

/** Takes over what was saved: who comes back before the house's page has loaded again must not begin with what it was. */
export function changeOpenedHouse(id: string, changes: Partial<ZxdmHouse>): void {
  const house = keptHouse(id)
  if (house) keepForSession(KEY, { ...house, ...changes })
}
