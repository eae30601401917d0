import type { ZxdmHouse } from '@/api/consignmentHouse'
import { withoutSecrets } from '@/composables/openedHouse'
import { openPage } from '@/utils/navigation'
import { keepForSession } from '@/utils/sessionRecords'

/** The house that is rated: one of the company's, or one that was recommended to it. */
export interface ScoredHouse {
  type: 'include' | 'recommend'
  infos: ReturnType<typeof withoutSecrets>
}

/** Hands a house to the scoring pages. */
export function openScoring(type: ScoredHouse['type'], house: ZxdmHouse): void {
  keepForSession('scoringHouseInfo', { type, infos: withoutSecrets(house) } satisfies ScoredHouse)
  openPage('/pages/workspace/scoring/list', { houseid: house.id })
}
