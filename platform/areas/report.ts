import type { Api } from '../api'
import { daysAgo } from '../records'
import type { LogType } from '../world/houseLogs'
import type { World } from '../world'

/** What the members of a store or a department, or one of them, did in the last days. Leaves out what nothing records. */
export function reportArea(api: Api, { organisation, houseLogs, chat }: World): void {
  api.post('/api/agent/report/getDataSummary', ({ input, member }) => {
    const since = daysAgo(Number(input.dayNum) || 1)
    const isWithin = (orgId: string): boolean => {
      const department = organisation.department(orgId)
      return Boolean(department) && (department!.id === String(input.orgId) || isWithin(department!.pid))
    }
    const people = organisation.membersOf(member.companyId).filter((each) =>
      (!input.storeId || each.storeId === String(input.storeId)) &&
      (!input.userId || each.id === String(input.userId)) &&
      (!input.orgId || isWithin(each.orgId))).map((each) => each.id)

    const work = houseLogs.since(since).filter((log) => people.includes(log.companyUserId))
    const count = (type: LogType) => work.filter((log) => log.logType === type).length
    const partners = people.flatMap((id) => chat.sessions(id)
      .filter((session) => session.sessionType === 'SINGLE' && String(session.lastSendTimeStr) >= since)
      .map((session) => session.memberList[0].companyUserId))
    return {
      shareNum: count('SHARE'), wechatNum: new Set(partners).size,
      followUpNum4Old: count('FOLLOW_UP'), takeToSeeNum4Old: count('UNLOCK'), dialingNum4Old: count('DIALING'),
    }
  })
}
