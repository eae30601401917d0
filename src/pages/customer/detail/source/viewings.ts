import type { CustomerLog, TakeToSeeLog, TakeToSeePlan } from '@/api/customer'
import type { Id } from '@/api/types'
import type { ShownHouse } from '@/components/customer/customerHouses'
import { timestampToTime2 } from '@/utils/dates'

/** The platform adds to each house what a row shows of it. */
export interface ViewedHouse extends ShownHouse {
  houseProjectId?: Id
  /** 1 to 5. */
  intentionLevel?: number
  takeToSeeNum?: number
}

/** A viewing or the plan of one as it was recorded. Of an empty record there is nothing. */
export type RecordedViewing = Partial<Omit<TakeToSeeLog & TakeToSeePlan, 'houseProjectList'>> & { houseProjectList: ViewedHouse[] }

export function readViewing({ contentInfo }: CustomerLog): RecordedViewing {
  const viewing: Partial<RecordedViewing> = contentInfo ? JSON.parse(contentInfo) : {}
  return { ...viewing, houseProjectList: viewing.houseProjectList ?? [] }
}

/** "2025-03-08 14:00-15:00" */
export const timeSpan = ({ startTime, endTime }: RecordedViewing): string =>
  `${timestampToTime2(startTime)}-${timestampToTime2(endTime).slice(-5)}`

/** What the form for a viewing takes over from its plan. */
export function viewingOfPlan(plan: RecordedViewing) {
  const { id, houseType, customerProjectId, date, startTime, endTime, remark, attachment, houseProjectList } = plan
  return { id, houseType, customerProjectId, date, startTime, endTime, remark, attachment, houseProjectIds: houseProjectList.map((each) => each.houseProjectId) }
}
