/*
 * Keeps the houses that agents recommend, the messages about them, and the applications of
 * companies that want to take one over. There is one shared Recommendation per house, and what
 * differs by company sits in its `companies` map, so `list` and `record` take the member who is
 * looking. `apply` opens an application and `decide` closes it; a PASS creates a house that points
 * back through referHouseId. That link is how `copies` later finds the houses made from a
 * recommendation.
 */
import { type Input, Refusal } from '../api'
import { isSet, matches, mentions, nextId, sorted, timeText } from '../records'
import type { ApprovalStatus } from './applications'
import { type createHouseFacts, factsOf, HouseFacts, isSameDoor } from './houseFacts'
import type { Houses } from './houses'
import type { Notices } from './notices'
import type { Member, Organisation } from './organisation'
import type { Team } from './team'

interface Message {
  id: string
  companyUserId: string
  content: string
  createTime: string
  /** The companies that have read it. */
  readBy: string[]
}

/** A house that an agent recommends to companies, or to everyone. */
export class Recommendation extends HouseFacts {
  id = nextId()
  /** A company-user id. */
  recommendedBy = ''
  ownerName = ''
  /** Numbers joined by ",". */
  ownerPhone = ''
  /** 1: it stands in the public pool. */
  publicFlag: 0 | 1 = 0
  /** The companies that have it on their list, with the grade and score they gave it. */
  companies: Record<string, { levelFlag: string; score: number | null }> = {}
  /** Newest first. */
  messages: Message[] = []
  viewNum = 0
  createTime = timeText()
  /**
   * Initialisers run from top to bottom, so this has to stay below createTime.
   */
  updateTime = this.createTime
}

/** A company wants to take a recommended house among its own; the recommending agent decides. */
export interface CopyApplication {
  id: string
  referHouseId: string
  companyId: string
  companyUserId: string
  approvalStatus: ApprovalStatus
  createTime: string
}

export function createRecommendations(
  organisation: Organisation, team: Team, houses: Houses, facts: ReturnType<typeof createHouseFacts>, notices: Notices,
) {
  /** Newest first. */
  const recommendations: Recommendation[] = []
  const applications: CopyApplication[] = []

  const find = (id: unknown): Recommendation => {
    const recommendation = recommendations.find((each) => each.id === String(id))
    if (!recommendation) throw new Refusal('关联房源已被删除')
    return recommendation
  }
  const copies = (each: Recommendation) => houses.all.filter((house) => house.referHouseId === each.id)
  // Shielding belongs to a company: once its seller entry for an agent has shieldFlag 1, that
  // agent's recommendations vanish from both pools for all its members, while other companies
  // still see them.
  const isHidden = (each: Recommendation, member: Member) =>
    team.sellers.some((seller) => seller.companyId === member.companyId && seller.companyUserId === each.recommendedBy && seller.shieldFlag === 1)

  // Registered as soon as the store is created. The count is taken at the moment of the call, so a
  // decided application drops out without further work.
  notices.counters.copyHouseCount = (member) =>
    applications.filter((each) => each.companyId === member.companyId && each.approvalStatus === 'INIT').length

  return {
    all: recommendations, applications, find,
    // Later arguments override earlier ones, and both override the defaults of the class.
    add(...fields: Partial<Recommendation>[]): Recommendation {
      const recommendation = Object.assign(new Recommendation(), ...fields)
      recommendations.unshift(recommendation)
      return recommendation
    },
    /** Takes it off a company's list. */
    remove(recommendation: Recommendation, companyId: string) {
      delete recommendation.companies[companyId]
      // The houses that this company took over stay with it; they are just marked as no longer
      // having a recommendation behind them. Copies of other companies keep their flag.
      copies(recommendation).filter((house) => house.companyId === companyId).forEach((house) => (house.existReferHouseFlag = 0))
    },
    list(member: Member, pool: 'company' | 'public', input: Input): Recommendation[] {
      // An id that belongs to no recommendation refuses the whole request here; it doesn't give an
      // empty list.
      const same = isSet(input.sameHouseId) ? find(input.sameHouseId) : undefined
      const isMatching = facts.matching(input)
      const recommender = (each: Recommendation) => organisation.member(each.recommendedBy)
      const rows = recommendations.filter((each) =>
        (pool === 'public' ? each.publicFlag : each.companies[member.companyId]) && !isHidden(each, member) && isMatching(each) &&
        (!same || isSameDoor(same, each)) &&
        mentions(input.keyword, facts.villageName(each), each.highlightTitle) &&
        matches(input.levelFlag, each.companies[member.companyId]?.levelFlag) &&
        matches(input.publishUserId, recommender(each)?.userId) &&
        // Whatever is recommended is for sale.
        matches(input.houseStatus, '1') && matches(input.houseType, '2') &&
        (!isSet(input.brokerCompanyUserId) || (input.brokerType === 'REFER' && each.recommendedBy === String(input.brokerCompanyUserId))))
      return sorted<Recommendation>(rows, input.orderBy, {
        ...facts.sorts(input), PUBLISH_TIME: (each) => each.createTime, UPDATE_TIME: (each) => each.updateTime,
      })
    },
    /** Without the door and the owner: a company learns them when it takes the house among its own. */
    record(recommendation: Recommendation, member: Member) {
      const { recommendedBy, companies, messages, ownerName: _, ownerPhone: __, ...fields } = recommendation
      const own = companies[member.companyId]
      const recommender = organisation.member(recommendedBy)
      const who = recommender && organisation.memberRecord(recommender)
      // The order matters: the blank door fields follow both spreads, so they win over whatever
      // those contain. A company without its own entry, as can happen in the public pool, gets
      // grade "0", no score and referCompanyFlag 0. saleNum counts the copies of all companies,
      // existHouseFlag looks at this company's houses alone.
      return {
        ...fields, ...facts.record(recommendation), buildingNo: '', unitNo: '', houseNo: '', referHouseId: fields.id,
        levelFlag: own?.levelFlag ?? '0', score: own?.score, referCompanyFlag: own ? 1 : 0, saleNum: copies(recommendation).length,
        existHouseFlag: houses.all.some((house) => house.companyId === member.companyId && isSameDoor(house, recommendation)) ? 1 : 0,
        unreadLogNum: String(messages.filter((each) => !each.readBy.includes(member.companyId)).length),
        contactCompanyUserId: recommendedBy, contactUserName: who && (who.realName || who.nickname), contactUserPhone: who?.phone, contactUserAvatar: who?.avatar,
        contactOrgName: who?.companyShortName,
      }
    },
    say(recommendation: Recommendation, member: Member, content: string) {
      // The author's company counts as a reader from the start, so a new message raises
      // unreadLogNum for the other companies and not for its own.
      recommendation.messages.unshift({ id: nextId(), companyUserId: member.id, content, createTime: timeText(), readBy: [member.companyId] })
    },

    apply(referHouseId: unknown, member: Member, createTime = timeText()): CopyApplication {
      const { id } = find(referHouseId)
      // The check is per company, not per member: when one colleague has applied, a second is
      // refused while that application is open or passed. After a REJECT the company may apply
      // again.
      if (applications.some((each) => each.referHouseId === id && each.companyId === member.companyId && ['INIT', 'PASS'].includes(each.approvalStatus))) {
        throw new Refusal('已申请收录该房源，请勿重复提交')
      }
      const application: CopyApplication = {
        id: nextId(), referHouseId: id, companyId: member.companyId, companyUserId: member.id, approvalStatus: 'INIT', createTime,
      }
      applications.unshift(application)
      return application
    },
    /** The recommending agent's answer. A house that is passed on becomes one of the company's own. */
    decide(id: unknown, approvalStatus: 'PASS' | 'REJECT', createTime = timeText()) {
      const application = applications.find((each) => each.id === String(id))
      // An unknown id gives undefined here and is refused with the same message as an application
      // that already has its answer, so an application is decided at most once.
      if (application?.approvalStatus !== 'INIT') throw new Refusal('该申请已处理')
      application.approvalStatus = approvalStatus
      if (approvalStatus === 'REJECT') return
      const recommendation = find(application.referHouseId)
      const { ownerName, ownerPhone, companies } = recommendation
      // The new house carries the owner's name and phone, which `record` holds back until then. It
      // belongs to the applying company, with the applicant as its publisher, not the agent who
      // decides. It takes the grade the company gave the recommendation, or "0" if the company has
      // no entry, as with a house applied for from the public pool.
      houses.add(factsOf(recommendation), {
        companyId: application.companyId, createTime, ownerName, ownerPhone, source: 'REFER', referHouseId: recommendation.id, existReferHouseFlag: 1,
        levelFlag: companies[application.companyId]?.levelFlag ?? '0', people: { publish: application.companyUserId },
      })
    },
  }
}
