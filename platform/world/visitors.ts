import { type Input, Refusal } from '../api'
import { daysAgo, mentions, nextId, timeText } from '../records'
import type { Collections } from './collections'
import type { Communities } from './communities'
import type { Contacts } from './contacts'
import { SALE } from './house'
import type { Houses } from './houses'
import type { Member, Organisation } from './organisation'
import type { Places } from './places'
import type { Schools } from './schools'
import type { Stores } from './stores'
import type { Team } from './team'

export type VisitedKind = 'HOUSE_PROJECT_OLD' | 'HOUSE_PROJECT_RENT' | 'DATA_VILLAGE' | 'DATA_SCHOOL' | 'COMPANY_STORE'

interface Visit {
  entityType: VisitedKind
  entityId: string
  eventNum: number
  /** Milliseconds. */
  stayDuration: number
  firstVisitTime: string
  lastVisitTime: string
}

/** Somebody who opened in WeChat what an agent had shared. */
export interface Visitor {
  id: string
  /** Who they are in the mini-program and in the chat. */
  customerId: string
  /** The agent: a company-user id. */
  companyUserId: string
  /** What they looked at, the latest first. */
  visits: Visit[]
  /** 1: the agent has found out that they are an agent too. */
  agentFlag: 0 | 1
  /** 1: the agent hears of their visits. */
  noticeFlag: 0 | 1
}

/** A look that lasted so long shows interest. */
const LONG = 10 * 60_000

export function createVisitors(
  organisation: Organisation, stores: Stores, places: Places, communities: Communities, schools: Schools, houses: Houses, contacts: Contacts, collections: Collections,
  team: Team,
) {
  const visitors: Visitor[] = []
  /** Every single look, with the agent who had shared the page. */
  const looks: { companyUserId: string; entityId: string; time: string }[] = []

  const houseName = (id: string) => communities.find(houses.all.find((house) => house.id === id)?.villageId)?.villageName
  const names: Record<VisitedKind, (id: string) => string | undefined> = {
    HOUSE_PROJECT_OLD: houseName, HOUSE_PROJECT_RENT: houseName, DATA_VILLAGE: (id) => communities.find(id)?.villageName,
    DATA_SCHOOL: (id) => schools.find(id)?.schoolName, COMPANY_STORE: (id) => stores.find(id)?.storeName,
  }
  const kinds: Record<VisitedKind, string> = {
    HOUSE_PROJECT_OLD: '二手房', HOUSE_PROJECT_RENT: '租房', DATA_VILLAGE: '小区', DATA_SCHOOL: '学校', COMPANY_STORE: '店铺',
  }

  const isOwn = ({ companyUserId }: Visitor, member: Member) => companyUserId === member.id
  const isTopOf = ({ id }: Visitor, member: Member) => collections.has(member.userId, 'visitorOnTop', id)
  const person = ({ customerId }: Visitor) => contacts.person(customerId)
  const firstVisit = ({ visits }: Visitor) => visits.map((each) => each.firstVisitTime).sort()[0]
  const typeOf = (visitor: Visitor) => (visitor.agentFlag ? '同行' : firstVisit(visitor) > daysAgo(7) ? '新用户' : '老用户')

  return {
    all: visitors, looks,
    find(id: unknown, member: Member): Visitor {
      const visitor = visitors.find((each) => each.id === String(id) && isOwn(each, member))
      if (!visitor) throw new Refusal('访客不存在')
      return visitor
    },
    /** Somebody looks at what the agent has shared. */
    visit(companyUserId: string, customerId: string, entityType: VisitedKind, entityId: string, stayDuration: number, time = timeText()): Visitor {
      looks.push({ companyUserId, entityId, time })
      team.count(companyUserId, houses.all.find((house) => house.id === entityId)?.companyId, 'shareClickNumber')
      let visitor = visitors.find((each) => each.companyUserId === companyUserId && each.customerId === customerId)
      if (!visitor) visitors.push(visitor = { id: nextId(), customerId, companyUserId, visits: [], agentFlag: 0, noticeFlag: 0 })
      const known = visitor.visits.find((each) => each.entityType === entityType && each.entityId === entityId)
      const visit: Visit = {
        entityType, entityId, eventNum: (known?.eventNum ?? 0) + 1, stayDuration: (known?.stayDuration ?? 0) + stayDuration,
        firstVisitTime: known?.firstVisitTime ?? time, lastVisitTime: time,
      }
      visitor.visits = [visit, ...visitor.visits.filter((each) => each !== known)]
      return visitor
    },
    list(member: Member, input: Input): Visitor[] {
      if (!places.isWanted({ cityId: input.cityId }, organisation.company(member.companyId))) return []
      const found = visitors.filter((each) => isOwn(each, member) && mentions(input.keyword, person(each).nickname, person(each).phone)).sort((one, other) => other.visits[0].lastVisitTime.localeCompare(one.visits[0].lastVisitTime))
      return [...found.filter((each) => isTopOf(each, member)), ...found.filter((each) => !isTopOf(each, member))]
    },
    record(visitor: Visitor, member: Member) {
      const { id, visits } = visitor
      const { companyUserId, nickname, avatar, phone } = person(visitor)
      const house = visits.flatMap((each) => houses.all.find(({ id: houseId, houseType }) => houseType === SALE && houseId === each.entityId) ?? [])[0]
      const [{ entityType, entityId, lastVisitTime }] = visits
      return {
        id, visitorCompanyUserId: companyUserId, nickname, avatar, visitorAvatar: avatar, visitorType: typeOf(visitor), phone,
        phoneMix: phone.replace(/^(\d{3})\d{4}/, '$1****'),
        visitNum: visits.reduce((sum, each) => sum + each.eventNum, 0), visitStayDuration: visits.reduce((sum, each) => sum + each.stayDuration, 0),
        firstVisitTime: firstVisit(visitor), lastVisitTime, lastVisitContent: `浏览了${kinds[entityType]}“${names[entityType](entityId) ?? '已下架'}”`,
        fdcHouseZxdmDO: house && houses.record(house, member),
      }
    },
    visitLogList: ({ visits }: Visitor) => visits.map(({ firstVisitTime: _, ...visit }) => ({
      ...visit, entityName: names[visit.entityType](visit.entityId) ?? '已下架', eventTypeName: `浏览${kinds[visit.entityType]}`, highlight: visit.stayDuration >= LONG,
    })),
  }
}
