import type { Input } from '../api'
import { isSet, matches, mentions, nextId, sorted, timeText, within } from '../records'
import type { ApprovalStatus } from './applications'
import type { Notices } from './notices'
import { type Member, type Organisation, roles } from './organisation'

/** An agent, mostly of another company, who helps to sell a company's houses. */
export interface Seller {
  id: string
  companyId: string
  /** Who the agent is in their own company. */
  companyUserId: string
  /** The company-user id of whoever brought them in. */
  invitedBy: string
  /** 1: trusted. */
  sellerLevel: 0 | 1
  /** 1: the houses that the agent recommends are hidden. */
  shieldFlag: 0 | 1
  /** 1: opens doors without asking. */
  unlockFlag: 0 | 1
  teamUserRemark: string
  enrollTime: string
  /** Set once the agent has left the team. */
  exitTime: string
  /** What the agent did for the company. The areas that record it count here. */
  followUpNumber: number
  shareNumber: number
  shareClickNumber: number
  unlockNumber: number
  referHouseNum: number
  copyHouseNum: number
}

export interface SaleApplication {
  id: string
  companyId: string
  companyUserId: string
  applyTime: string
  approvalStatus: ApprovalStatus
}

export function createTeam(organisation: Organisation, notices: Notices) {
  const sellers: Seller[] = []
  const applications: SaleApplication[] = []
  const active = (companyId: string) =>
    sellers.filter((each) => each.companyId === companyId && !each.exitTime && organisation.member(each.companyUserId))
  const invitedBy = (companyUserId: string) => sellers.filter((each) => each.invitedBy === companyUserId && !each.exitTime && organisation.member(each.companyUserId))

  const row = (seller: Seller) => {
    const { id: _, companyId: __, ...agent } = organisation.memberRecord(organisation.member(seller.companyUserId)!)
    return { ...agent, ...seller, isAgent: agent.roleCode === roles[3].roleCode, inviteNum: invitedBy(seller.companyUserId).length }
  }

  notices.counters.joinSaleCount = (member) =>
    applications.filter((each) => each.companyId === member.companyId && each.approvalStatus === 'INIT').length

  return {
    sellers, applications, row, invitedBy,
    add(fields: Partial<Seller> & Pick<Seller, 'companyId' | 'companyUserId'>): Seller {
      const seller: Seller = {
        invitedBy: '', sellerLevel: 0, shieldFlag: 0, unlockFlag: 0, teamUserRemark: '', enrollTime: timeText(), exitTime: '',
        followUpNumber: 0, shareNumber: 0, shareClickNumber: 0, unlockNumber: 0, referHouseNum: 0, copyHouseNum: 0, ...fields, id: nextId(),
      }
      sellers.push(seller)
      return seller
    },
    apply(companyId: string, companyUserId: string, more: Partial<SaleApplication> = {}): SaleApplication {
      const application: SaleApplication = { id: nextId(), companyId, companyUserId, applyTime: timeText(), approvalStatus: 'INIT', ...more }
      applications.push(application)
      return application
    },
    /** Counts what an agent did with a house of the company on their own row, if they are in its team. */
    count(companyUserId: string, companyId: string | undefined, ...work: ('shareNumber' | 'shareClickNumber' | 'unlockNumber' | 'followUpNumber')[]) {
      const seller = sellers.find((each) => each.companyUserId === companyUserId && each.companyId === companyId && !each.exitTime)
      if (seller) for (const field of work) seller[field] += 1
    },
    find: (member: Member, id: unknown) => active(member.companyId).find((each) => each.id === String(id)),
    /** The team of a member's company, filtered as the app asks. */
    list(member: Member, input: Input) {
      const rows = active(member.companyId).map(row).filter((each) =>
        mentions(input.keyword, each.realName, each.nickname, each.phone) &&
        matches(input.unlockFlag, each.unlockFlag) &&
        matches(input.sellerLevel, each.sellerLevel) &&
        (!isSet(input.inviteFlag) || each.invitedBy === member.id) &&
        (!isSet(input.startTime) || each.enrollTime >= String(input.startTime)) &&
        (!isSet(input.endTime) || each.enrollTime.slice(0, 10) <= String(input.endTime)) &&
        within(each.followUpNumber, input.minFollowUpNumber, input.maxFollowUpNumber) &&
        within(each.shareClickNumber, input.minShareClickNumber, input.maxShareClickNumber) &&
        within(each.inviteNum, input.minInviteNum, input.maxInviteNum))
      // The app's sort menu asks for viewings and exposures under the names of two times.
      return sorted(rows, input.orderBy ?? 'CREATE_TIME_DESC', {
        CREATE_TIME: (each) => each.enrollTime, AGREEMENT_END_TIME: (each) => each.followUpNumber, UPDATE_TIME: (each) => each.shareClickNumber,
      })
    },
    /** How many were in the team at the end of a day ("YYYY-MM-DD"), of all or of one colleague's invitees. */
    sizeOn: (companyId: string, day: string, inviter?: string) =>
      sellers.filter((each) =>
        each.companyId === companyId && (!inviter || each.invitedBy === inviter) &&
        each.enrollTime.slice(0, 10) <= day && (!each.exitTime || each.exitTime.slice(0, 10) > day)).length,
  }
}

export type Team = ReturnType<typeof createTeam>
