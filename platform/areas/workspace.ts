import type { Api } from '../api'
import type { LogType } from '../world/houseLogs'
import type { World } from '../world'

/** What the workspace tab shows: the user's own menu, and what became of the company's houses. */
export function workspaceArea(api: Api, { houses, houseLogs, organisation }: World): void {
  api.post('/api/vorar/center/getUserMenu', ({ user }) => user.menu)
  api.post('/api/vorar/center/setUserMenu', ({ input, user }) => void (user.menu = String(input.payload ?? '')))

  /** Shares and viewings by the company's members, and visits to its houses. */
  api.post('/api/vorar/houseZxdm/getMarketData', ({ input: { startTime, endTime }, member }) => {
    const isWithin = (time: string) => time >= String(startTime) && time <= String(endTime)
    const isColleague = (companyUserId: string) => organisation.member(companyUserId)?.companyId === member.companyId
    const work = houseLogs.since(String(startTime)).filter((log) => isWithin(log.createTime) && isColleague(log.companyUserId))
    const count = (type: LogType) => work.filter((log) => log.logType === type).length
    const visits = houses.all
      .filter((house) => house.companyId === member.companyId)
      .flatMap((house) => houseLogs.visitors(house.id, { pageSize: 1e6 }).dataList)
      .filter((visit) => isWithin(visit.lastVisitTime))
    return { shareNum: count('SHARE'), shareLogNum: visits.reduce((sum, visit) => sum + visit.eventNum, 0), takeToSeeNum: count('UNLOCK') }
  })
}
