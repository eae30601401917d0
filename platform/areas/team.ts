/*
 * Manages the agents who sell for a company, from their application to their exit. Approving an
 * application adds a seller; level, shield flag, remark and exit are then written straight onto
 * that seller's record. Leaving sets an exit time and does not remove the record here, which is
 * what lets the statistics count today's exits. Sellers are tied to a company and a company-user
 * id, while names and pictures come from the user behind that id.
 */
import { type Api, Refusal } from '../api'
import { daysAgo, flag, matches, mentions, page, timeText } from '../records'
import type { Member } from '../world/organisation'
import type { Seller } from '../world/team'
import type { World } from '../world'

const DAY = 86_400_000

/** The selling team of a company: agents who help to sell its houses, and those who want to. */
export function teamArea(api: Api, { organisation, team, files, houses, houseLogs }: World): void {
  const sellerOf = (member: Member, id: unknown): Seller => {
    const seller = team.find(member, id)
    if (!seller) throw new Refusal('该成员已不在团队中')
    return seller
  }
  // The manager check comes first, so others are refused before the seller is looked up.
  const sellerManagedBy = (member: Member, id: unknown): Seller => {
    organisation.assertManager(member)
    return sellerOf(member, id)
  }

  api.get('/api/vorar/seller/listSellerByPage', ({ input, member }) => page(team.list(member, input), input))
  // Those without referred houses are removed before paging, so pages and totals count referrers
  // alone.
  api.get('/api/vorar/refer/listReferrerByPage', ({ input, member }) => page(team.list(member, input).filter((each) => each.referHouseNum), input))
  api.get('/api/vorar/seller/getSeller', ({ input, member }) => team.row(sellerOf(member, input.id)))
  // Without a companyUserId the member sees the agents they invited themselves.
  api.get('/api/vorar/seller/listMyInvitedSeller', ({ input, member }) => page(team.invitedBy(String(input.companyUserId ?? member.id)).map(team.row), input))

  /** The company's doors that an agent has opened, newest first. */
  api.post('/api/vorar/houseZxdm/listUserHouseLogByPage', ({ input, member }) => {
    // Matched by the userId behind each log, so unlocks made under another company-user id of the
    // same person count too, as long as the house is the asking company's. The filter yields a new
    // array, so sorting it does not reorder the stored logs.
    const rows = houseLogs.since('')
      .filter((log) => log.logType === 'UNLOCK' && organisation.member(log.companyUserId)?.userId === String(input.userId) && houses.all.some((house) => house.id === log.houseId && house.companyId === member.companyId))
      .sort((one, other) => other.createTime.localeCompare(one.createTime))
    // The seven-day total is taken from all the matching rows, not from the page being sent. The
    // times are compared as text.
    return {
      ...page(rows, input, ({ id, houseId, createTime, contentInfo }) => ({ id, createTime, contentInfo, ...houses.address(houseId) })),
      totalSize7: rows.filter((log) => log.createTime >= daysAgo(7)).length,
    }
  })

  api.get('/api/vorar/seller/setSellerLevel', ({ input, member }) => {
    sellerManagedBy(member, input.id).sellerLevel = flag(input.sellerLevel)
  })
  api.get('/api/vorar/refer/setShieldFlagRefer', ({ input, member }) => {
    sellerManagedBy(member, input.id).shieldFlag = flag(input.flag)
  })
  api.get('/api/vorar/seller/unbindSale', ({ input, member }) => {
    // The record keeps its level, remark and inviter; only the exit time changes.
    sellerManagedBy(member, input.id).exitTime = timeText()
  })

  /** The team's card of an agent, asked for by company-user id. */
  api.get('/api/vorar/seller/getTeamUser', ({ input, member }) => {
    const agent = organisation.member(input.id)
    if (!agent) throw new Refusal('该成员不存在')
    // The agent need not be a seller of this company. In that case the card still shows, with an
    // empty remark.
    const seller = team.sellers.find((each) => each.companyUserId === agent.id && each.companyId === member.companyId)
    const inviter = organisation.member(seller?.invitedBy)
    return {
      ...organisation.memberRecord(agent), teamUserRemark: seller?.teamUserRemark ?? '', imgStrList: [],
      sellerInviteUser: inviter ? organisation.user(inviter.userId)?.realName : '',
    }
  })
  api.get('/api/vorar/refer/updateReferUserRemark', ({ input, member }) => {
    const seller = team.sellers.find((each) => each.companyUserId === String(input.companyUserId) && each.companyId === member.companyId)
    if (!seller) throw new Refusal('该成员已不在团队中')
    seller.teamUserRemark = String(input.markInfo ?? '')
  })

  api.get('/api/vorar/seller/listJoinSaleApply', ({ input, member }) => {
    const rows = team.applications
      .filter((each) => each.companyId === member.companyId && matches(input.approvalStatus, each.approvalStatus))
      .flatMap((application) => {
        const agent = organisation.member(application.companyUserId)
        // An application whose agent is no longer found is left out of the list.
        if (!agent) return []
        // The nickname filter has to wait for this step, because the name is read from the user.
        const { nickname, avatar, phone } = organisation.user(agent.userId)!
        return [{ ...application, nickname, avatar: files.url(avatar), phone }]
      })
      .filter((each) => mentions(input.nickname, each.nickname))
    return page(rows, input).dataList
  })
  api.get('/api/vorar/seller/confirmJoinSaleApply', ({ input, member }) => {
    organisation.assertManager(member)
    const application = team.applications.find((each) => each.id === String(input.id) && each.companyId === member.companyId)
    // Also catches an id that is unknown or belongs to another company, since the status is then
    // undefined. Requiring INIT means that an application is decided once, so a repeated PASS does
    // not add the seller again.
    if (application?.approvalStatus !== 'INIT') throw new Refusal('该申请已处理')
    if (input.approvalStatus !== 'PASS' && input.approvalStatus !== 'REJECT') throw new Refusal('审批结果不正确')
    // Written for both results; a rejection ends here, and only a pass goes on to add the seller.
    application.approvalStatus = input.approvalStatus
    if (input.approvalStatus === 'REJECT') return
    team.add({ companyId: member.companyId, companyUserId: application.companyUserId, sellerLevel: flag(input.sellerLevel) })
  })

  /** The size of the team today and on every day of a range. */
  api.post('/api/vorar/seller/getTeamStats', ({ input, member }) => {
    const today = timeText().slice(0, 10)
    // An empty companyUserId leaves the inviter unset, and the figures then cover the whole
    // company.
    const inviter = input.companyUserId && String(input.companyUserId)
    // Sellers who have left stay in this list, as the count of today's exits needs them.
    const own = team.sellers.filter((each) => each.companyId === member.companyId && (!inviter || each.invitedBy === inviter))
    const dataList = []
    // Without a zone the text is read as local time. Counting from noon keeps the date right when
    // the clock has shifted by an hour; from midnight, a step of 24 hours could land at 23:00 on
    // the day before.
    const end = Date.parse(`${String(input.endDate ?? today).slice(0, 10)}T12:00:00`)
    // Without dates the range starts at daysAgo(6) and ends today. A date that cannot be parsed
    // gives NaN, the comparison is false, and the list stays empty.
    for (let day = Date.parse(`${String(input.startDate ?? daysAgo(6)).slice(0, 10)}T12:00:00`); day <= end; day += DAY) {
      const statDate = timeText(day).slice(0, 10)
      dataList.push({ statDate, sellerNum: team.sizeOn(member.companyId, statDate, inviter) })
    }
    return {
      sellerNum: team.sizeOn(member.companyId, today, inviter),
      todayJoinNum: own.filter((each) => each.enrollTime.startsWith(today)).length,
      todayExitNum: own.filter((each) => each.exitTime.startsWith(today)).length,
      dataList,
    }
  })
}
