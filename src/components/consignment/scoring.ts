import type { ZxdmHouse } from '@/api/consignmentHouse'
import { withoutSecrets } from '@/composables/openedHouse'
import { openPage } from '@/utils/navigation'
import { keepForSession } from '@/utils/sessionRecords'

/** Hands a house to the scoring pages. */
export function openScoring(type: 'include' | 'recommend', house: ZxdmHouse): void {
  keepForSession('scoringHouseInfo', { type, infos: withoutSecrets(house) })
  openPage('/pages/workspace/scoring/list', { houseid: house.id })
}
