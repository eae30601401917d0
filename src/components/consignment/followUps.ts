import { listHouseLogByPage } from '@/api/consignmentHouse'
import { listReferHouseLogByPage } from '@/api/referral'
import type { Id, LogQuery } from '@/api/types'

/** The follow-ups on a house of the company's own, or on a recommended one. */
export function listFollowUps(id: Id, isRecommended: boolean, query: LogQuery) {
  const list = isRecommended ? listReferHouseLogByPage : listHouseLogByPage
  return list({ ...query, houseProjectId: id, referHouseId: id, logTypeList: ['FOLLOW_UP'] })
}
