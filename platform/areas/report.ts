/*
 * Counts what a chosen group of colleagues did since a starting day. The filters first narrow the
 * caller's company to a list of member ids, `people`, and the figures are then drawn from logs,
 * visits and chats that belong to those ids. Visitors and chat partners are counted as distinct
 * persons, the rest as single log entries.
 */
import type { Api } from '../api'
import { daysAgo } from '../records'
import { RENT } from '../world/house'
import type { LogType } from '../world/houseLogs'
import type { World } from '../world'

/** What the members of a store or a department, or one of them, did in the last days. */
export function reportArea(api: Api, { organisation, houses, houseLogs, visitors, chat }: World): void {
  api.post('/api/agent/report/getDataSummary', ({ input, member }) => {
    // A missing, zero or non-numeric `dayNum` counts as 1.
    const since = daysAgo(Number(input.dayNum) || 1)
    // Climbs from a department to its parents until it meets the requested one or finds no further
    // department. With C under B under A, a member of C is within A: C and B fail, A matches.
    const isWithin = (orgId: string): boolean => {
      const department = organisation.department(orgId)
      return Boolean(department) && (department!.id === String(input.orgId) || isWithin(department!.pid))
    }
    // An empty filter lets everybody pass, and those given must all hold.
    const people = organisation.membersOf(member.companyId).filter((each) =>
      (!input.storeId || each.storeId === String(input.storeId)) &&
      (!input.userId || each.id === String(input.userId)) &&
      (!input.orgId || isWithin(each.orgId))).map((each) => each.id)

    const work = houseLogs.since(since).filter((log) => people.includes(log.companyUserId))
    // Rentals are collected so they can be excluded. A log whose house is not in `houses.all` is
    // thus counted as for sale.
    const toLet = new Set(houses.all.filter((house) => house.houseType === RENT).map((house) => house.id))
    const countForSale = (type: LogType) => work.filter((log) => log.logType === type && !toLet.has(log.houseId)).length
    // A customer who visited two of these agents appears twice here but once in `visitorNum`,
    // because the set goes by `customerId`.
    const guests = visitors.all.filter(({ companyUserId, visits }) => people.includes(companyUserId) && visits.some((visit) => visit.lastVisitTime >= since))
    // Only one-to-one chats count, and the first entry of `memberList` is taken as the partner.
    // Someone who talked with two colleagues is one contact in `wechatNum`.
    const partners = people.flatMap((id) => chat.sessions(id)
      .filter((session) => session.sessionType === 'SINGLE' && String(session.lastSendTimeStr) >= since)
      .map((session) => session.memberList[0].companyUserId))
    return {
      shareNum: work.filter((log) => log.logType === 'SHARE').length, visitorNum: new Set(guests.map((guest) => guest.customerId)).size,
      wechatNum: new Set(partners).size,
      followUpNum4Old: countForSale('FOLLOW_UP'), takeToSeeNum4Old: countForSale('UNLOCK'), dialingNum4Old: countForSale('DIALING'),
      uploadKeyNum4Old: countForSale('KEY'), uploadSurveyNum4Old: countForSale('SURVEY'),
    }
  })
}
