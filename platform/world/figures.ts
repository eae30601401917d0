/*
 * Counts what a company did within a period, from the logs of its houses, the looks of visitors,
 * and the lists of houses, recommendations and sellers. It stores no totals: each call filters the
 * records afresh. The market, daily and company-wide figures share one step that collects the
 * moments of shares, looks and unlocks, and then count or group them. The figures of a single
 * house filter its own logs and looks instead. Moments are compared as text, so periods and
 * records must use the same zero-padded format.
 */
import type { Input } from '../api'
import { sorted, timeText } from '../records'
import type { HouseLogs, LogType } from './houseLogs'
import { SALE } from './house'
import type { Houses } from './houses'
import type { Member, Organisation } from './organisation'
import type { createRecommendations } from './recommendations'
import type { Team } from './team'
import type { createVisitors } from './visitors'

/** First and last moment, both included: "YYYY-MM-DD HH:mm:ss". */
export interface Period {
  startTime: string
  endTime: string
}

const dayOf = (time: string) => time.slice(0, 10)

/** The days of a period, "YYYY-MM-DD" each. */
function daysOf({ startTime, endTime }: Period): string[] {
  // The end is stretched to the last second of its day, so a period from Monday 10:00 to Wednesday
  // 08:00 gives three days, although the noon of Wednesday lies after its end.
  const days = []
  // From noon to noon: no day is skipped where clocks change.
  for (let day = new Date(`${dayOf(startTime)}T12:00:00`); timeText(day) <= `${dayOf(endTime)} 23:59:59`; day.setDate(day.getDate() + 1)) days.push(dayOf(timeText(day)))
  return days
}

/**
 * The whole calendar day before, whatever the hour of the given time. Setting the date back by one
 * also crosses months: the first of a month gives the last day of the month before.
 */
function dayBefore(time: string): Period {
  const day = new Date(`${dayOf(time)}T12:00:00`)
  day.setDate(day.getDate() - 1)
  const date = dayOf(timeText(day))
  return { startTime: `${date} 00:00:00`, endTime: `${date} 23:59:59` }
}

/** In percent; none without anything to compare with. */
const change = (now: number, before: number): number | null => (before ? Math.round(((now - before) / before) * 1000) / 10 : null)

/** What happened in a company within a period, counted. */
export function createFigures(
  organisation: Organisation, houses: Houses, houseLogs: HouseLogs, visitors: ReturnType<typeof createVisitors>, team: Team,
  recommendations: ReturnType<typeof createRecommendations>,
) {
  // Text order equals time order only because the year comes first and each part has a fixed
  // width. An empty time sorts before any start that isn't empty, so it falls outside.
  const isWithin = (time: string, { startTime, endTime }: Period) => time >= startTime && time <= endTime

  /** When the company's agents shared a house, when customers looked at what they had shared, and when they showed a house. */
  function marketing({ companyId }: Member, period: Period) {
    // An id that no member has gives undefined here, which equals no company, so its records are
    // left out.
    const isColleague = (companyUserId: string) => organisation.member(companyUserId)?.companyId === companyId
    // The logs are cut at the start first; isWithin then applies the end as well.
    const work = houseLogs.since(period.startTime).filter((log) => isWithin(log.createTime, period) && isColleague(log.companyUserId))
    const times = (type: LogType) => work.filter((log) => log.logType === type).map((log) => log.createTime)
    const looks = visitors.looks.filter((look) => isWithin(look.time, period) && isColleague(look.companyUserId))
    // Moments, not numbers: market needs just their lengths, while daily has to know the day of
    // each. The field names must match the counters in daily.
    return { shareNum: times('SHARE'), shareLogNum: looks.map((look) => look.time), takeToSeeNum: times('UNLOCK') }
  }

  return {
    /** A single day is compared with the day before it. */
    market(member: Member, period: Period) {
      const now = marketing(member, period)
      const before = dayOf(period.startTime) === dayOf(period.endTime) ? marketing(member, dayBefore(period.startTime)) : undefined
      // Null both for a period of several days and for a day before without any records. With 12
      // shares after 8, the change is 50; with 1 after 3, it is -66.7.
      const changeOf = (field: keyof typeof now) => (before ? change(now[field].length, before[field].length) : null)
      return {
        shareNum: now.shareNum.length, shareLogNum: now.shareLogNum.length, takeToSeeNum: now.takeToSeeNum.length,
        shareQoq: changeOf('shareNum'), shareLogQoq: changeOf('shareLogNum'), takeToSeeQoq: changeOf('takeToSeeNum'),
      }
    },
    daily(member: Member, period: Period) {
      // Keyed by the full date, so that equal months and days of two years stay apart, though the
      // label keeps only month and day. Days without records remain as zeros, and the map keeps
      // them in order.
      const days = new Map(daysOf(period).map((day) => [day, { time: day.slice(5), shareNum: 0, shareLogNum: 0, takeToSeeNum: 0 }]))
      for (const [field, times] of Object.entries(marketing(member, period))) {
        // The day is sure to exist: marketing returns only moments within the period, and daysOf
        // lists each day that the period touches.
        for (const time of times) days.get(dayOf(time))![field as 'shareNum'] += 1
      }
      return [...days.values()]
    },
    /** How one house was marketed, and by whom of the company's selling team. */
    house(member: Member, { id, startDate = '', endDate = timeText(), orderBy }: Input) {
      const { id: houseId } = houses.editable(id, member)
      // Without a start, the empty text lets everything up to the end count.
      const period = { startTime: String(startDate), endTime: String(endDate) }
      const work = houseLogs.list(houseId, ['SHARE', 'UNLOCK']).filter((log) => isWithin(log.createTime, period))
      const looks = visitors.looks.filter((look) => look.entityId === houseId && isWithin(look.time, period))
      // One counter for both uses: a seller's own rows, or all rows of the house.
      const countsOf = (isWanted: (row: { companyUserId: string }) => boolean) => ({
        shareNumber: work.filter((log) => log.logType === 'SHARE' && isWanted(log)).length, shareClickNumber: looks.filter(isWanted).length,
        unlockNumber: work.filter((log) => log.logType === 'UNLOCK' && isWanted(log)).length,
      })
      // Sellers who did nothing for the house in the period are dropped after counting.
      const sellers = team.list(member, {})
        .map((seller) => ({ ...seller, ...countsOf((row) => row.companyUserId === seller.companyUserId) }))
        .filter((seller) => seller.shareNumber + seller.shareClickNumber + seller.unlockNumber > 0)
      // Counted over everybody, not summed from the sellers, so the totals can exceed the list
      // when someone outside it shared or opened the house.
      const total = countsOf(() => true)
      return {
        shareTotal: total.shareNumber, viewTotal: total.shareClickNumber, unlockTotal: total.unlockNumber,
        saleUserList: sorted(sellers, orderBy, {
          SHARE: (seller) => seller.shareNumber, VISITOR: (seller) => seller.shareClickNumber, UNLOCK: (seller) => seller.unlockNumber,
        }),
      }
    },
    all(member: Member, period: Period) {
      const { companyId } = member
      const { shareNum, shareLogNum, takeToSeeNum } = marketing(member, period)
      const own = houses.all.filter((house) => house.companyId === companyId && house.houseType === SALE)
      const doors = new Set(own.map((house) => house.id))
      // Each figure below names the moment that decides: a house created earlier but given its
      // agentTime within the period counts for agentHouseCount, not for addHouseCount.
      const count = <Row>(rows: Row[], timeOf: (row: Row) => string) => rows.filter((row) => isWithin(timeOf(row), period)).length
      return {
        shareCount: shareNum.length, viewCount: shareLogNum.length, takeToSeeCount: takeToSeeNum.length,
        // Agents of other companies open the doors, too.
        unLockCount: count(houseLogs.since(period.startTime).filter((log) => log.logType === 'UNLOCK' && doors.has(log.houseId)), (log) => log.createTime),
        referHouseCount: count(recommendations.all.filter((each) => each.companies[companyId]), (each) => each.createTime),
        addHouseCount: count(own.filter((house) => house.source === 'COMPANY'), (house) => house.createTime),
        copyHouseCount: count(own.filter((house) => house.source === 'REFER'), (house) => house.createTime),
        agentHouseCount: count(own, (house) => house.agentTime),
        sellerCount: count(team.sellers.filter((each) => each.companyId === companyId), (each) => each.enrollTime),
      }
    },
  }
}
