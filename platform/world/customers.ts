import { type Input, Refusal } from '../api'
import { flag, isSet, matches, mentions, nextId, sent, sorted, timeText } from '../records'
import type { Collections } from './collections'
import type { Communities } from './communities'
import type { Contacts } from './contacts'
import { type Code, dictLabel } from './dictionaries'
import type { Member, Organisation } from './organisation'
import type { Places } from './places'

const roles = ['publish', 'agent', 'assist'] as const
type CustomerRole = (typeof roles)[number]

/** What a buyer or a tenant looks for. Several values of one field are joined by ",". */
export class CustomerProject {
  id = nextId()
  companyId = ''
  projectNo = ''
  customerName = ''
  customerSex = '1'
  /** One or two numbers. */
  customerPhone = ''
  residentState: Code = ''
  marriageState: Code = ''
  idCard = ''
  visitorId = ''
  /** 1 to 5 stars. */
  intentionLevel = 4
  source = '我的登记'
  /** Who recommended the customer: somebody who uses the mini-program. */
  referrer = ''
  customerType: 'BUYER' | 'TENANT' = 'BUYER'
  /** Ten thousand yuan of a buyer, yuan a month of a tenant. */
  minPrice: number | null = null
  maxPrice: number | null = null
  areaMin: number | null = null
  areaMax: number | null = null
  floorMin: number | null = null
  floorMax: number | null = null
  houseRooms = ''
  houseHalls = ''
  houseToilets = ''
  houseRenovation = ''
  houseOrientation = ''
  housePropertyRight = ''
  expectCityId = ''
  expectAreaId = ''
  expectVillageId = ''
  customerTags = ''
  remark = ''
  /** 1: the agents of the city see the search and recommend houses. */
  cooperateFlag: 0 | 1 = 0
  /** 1: every agent of the company may serve the customer. */
  agentPublicFlag: 0 | 1 = 0
  /** Company-user ids. A customer that nobody has taken on yet has no agent. */
  people: Partial<Record<CustomerRole, string>> = {}
  viewNum = 0
  createTime = timeText()
  updateTime = ''
  /** What endpoints of their own read. The logs and houses stand newest first, the papers are file ids. */
  work = { logs: [] as CustomerLog[], houses: [] as KeptHouse[], recommendedHouses: [] as RecommendedHouse[], documentImgList: [] as string[] }
}

/** What the lists filter by. */
export type Wishes = Pick<CustomerProject, 'customerType' | 'minPrice' | 'maxPrice' | 'areaMin' | 'areaMax' | 'floorMin' | 'floorMax' | 'houseRooms' |
  'houseRenovation' | 'housePropertyRight' | 'expectAreaId' | 'expectVillageId'>

export interface CustomerLog {
  id: string
  logType: 'FOLLOW_UP' | 'OPERATE' | 'TAKE_TO_SEE' | 'PLAN'
  companyUserId: string
  /** Plain text; of viewings and plans the JSON text of the form. */
  contentInfo: string
  /** 0: only the writer's company reads it. */
  publicFlag: 0 | 1
  createTime: string
}

/** A house that was chosen for the customer. */
interface KeptHouse {
  id: string
  houseProjectId: string
}

interface RecommendedHouse extends KeptHouse {
  recommendStatus: 'INIT' | 'ACCEPTED' | 'REJECTED'
}

/** The lists: whom one serves, whom referrers recommend and nobody has taken on, whom other agents share, and everyone's. */
export type CustomerPool = 'served' | 'recommended' | 'shared' | 'public'

const texts = [
  'customerName', 'customerSex', 'customerPhone', 'residentState', 'marriageState', 'idCard', 'visitorId', 'source', 'customerType', 'houseRooms', 'houseHalls',
  'houseToilets', 'houseRenovation', 'houseOrientation', 'housePropertyRight', 'expectCityId', 'expectAreaId', 'expectVillageId', 'customerTags', 'remark',
] as const satisfies (keyof CustomerProject)[]
const numbers = ['minPrice', 'maxPrice', 'areaMin', 'areaMax', 'floorMin', 'floorMax'] as const satisfies (keyof CustomerProject)[]

const listOf = (values: string): string[] => values.split(',').filter(Boolean)
const hasOne = (filter: unknown, values: string) => !isSet(filter) || listOf(values).some((value) => matches(filter, value))

/** Whether what is looked for and what is asked for have anything in common. */
const overlaps = (lowest: number | null, highest: number | null, from: unknown, to: unknown): boolean =>
  (!isSet(from) || (highest ?? Infinity) >= Number(from)) && (!isSet(to) || (lowest ?? 0) <= Number(to))

const daysSince = (time: string): number => Math.floor((Date.now() - new Date(time).getTime()) / 86_400_000)

export function createCustomers(
  places: Places, communities: Communities, organisation: Organisation, contacts: Contacts, collections: Collections,
) {
  const customers: CustomerProject[] = []

  const isOwn = (customer: CustomerProject, member: Member) => customer.companyId === member.companyId
  const isServedBy = (customer: CustomerProject, member: Member) => Object.values(customer.people).includes(member.id)
  /** An agent's private customers are known to those who serve them, and to the managers. */
  const isOpenTo = (customer: CustomerProject, member: Member) =>
    isOwn(customer, member) && (customer.agentPublicFlag === 1 || isServedBy(customer, member) || organisation.isManager(member))
  const isSharedWith = (customer: CustomerProject, member: Member) =>
    customer.cooperateFlag === 1 && !isServedBy(customer, member) && customer.expectCityId === organisation.company(member.companyId)?.cityId

  const pools: Record<CustomerPool, (customer: CustomerProject, member: Member) => boolean> = {
    served: (customer, member) => Boolean(customer.people.agent) && isOpenTo(customer, member),
    recommended: (customer, member) => isOwn(customer, member) && customer.referrer !== '' && !customer.people.agent,
    shared: (customer, member) => Boolean(customer.people.agent) && isSharedWith(customer, member),
    public: (customer, member) => isOwn(customer, member) && customer.agentPublicFlag === 1,
  }
  const scopes: Record<string, (customer: CustomerProject) => unknown> = {
    ALL: () => true,
    PRIVATE_CUSTOMER: (customer) => !customer.agentPublicFlag,
    PUBLISH_CUSTOMER: (customer) => customer.agentPublicFlag,
    2: (customer) => customer.referrer,
    3: (customer) => customer.people.assist,
  }

  /** Districts are looked for as a whole, or by the communities wished for in them. */
  const isWishing = ({ expectAreaId, expectVillageId }: Wishes, input: Input): boolean => {
    if (!isSet(input.expectAreaId) && !isSet(input.tradeId)) return true
    if (isSet(input.expectAreaId) && hasOne(input.expectAreaId, expectAreaId)) return true
    const villages = listOf(expectVillageId).flatMap((id) => communities.find(id) ?? [])
    return [input.tradeId ?? []].flat().some((tradeId) => {
      const areaId = places.tradeArea(tradeId)?.areaId ?? ''
      const wished = villages.filter((village) => village.areaId === areaId)
      return wished.length ? wished.some((village) => village.tradeId === String(tradeId)) : listOf(expectAreaId).includes(areaId)
    })
  }

  /** Prices are asked for in ten thousand yuan, which no rent is told in. */
  const isAffordable = ({ customerType, minPrice, maxPrice }: Wishes, input: Input) =>
    (!isSet(input.minPrice) && !isSet(input.maxPrice)) || (customerType === 'BUYER' && overlaps(minPrice, maxPrice, input.minPrice, input.maxPrice))

  const isLookingFor = (wishes: Wishes, input: Input): boolean =>
    isWishing(wishes, input) && isAffordable(wishes, input) &&
    overlaps(wishes.areaMin, wishes.areaMax, input.areaMin, input.areaMax) &&
    overlaps(wishes.floorMin, wishes.floorMax, input.floorMin, input.floorMax) &&
    hasOne(input.houseRooms, wishes.houseRooms) && hasOne(input.houseRenovation, wishes.houseRenovation) &&
    hasOne(input.housePropertyRights, wishes.housePropertyRight)

  const yuan = ({ customerType, maxPrice }: CustomerProject) => (maxPrice ?? 0) * (customerType === 'BUYER' ? 10_000 : 1)

  const find = (id: unknown): CustomerProject => {
    const customer = customers.find((each) => each.id === String(id))
    if (!customer) throw new Refusal('客户不存在或已删除')
    return customer
  }
  const editable = (id: unknown, member: Member): CustomerProject => {
    const customer = find(id)
    if (!isOpenTo(customer, member)) throw new Refusal('您没有权限执行此操作')
    return customer
  }
  const log = (customer: CustomerProject, companyUserId: string, logType: CustomerLog['logType'], contentInfo: string, more: Partial<CustomerLog> = {}) => {
    const entry = { id: nextId(), logType, companyUserId, contentInfo, publicFlag: 0, createTime: timeText(), ...more } as const
    customer.work.logs.unshift(entry)
    customer.updateTime = entry.createTime
  }
  const add = (...fields: Partial<CustomerProject>[]): CustomerProject => {
    const customer = Object.assign(new CustomerProject(), ...fields)
    customer.updateTime ||= customer.createTime
    customer.projectNo = `KY${customer.createTime.slice(2, 10).replaceAll('-', '')}${customer.id.slice(-4)}`
    customers.unshift(customer)
    return customer
  }
  const isTopOf = (customer: CustomerProject, member: Member) => collections.has(member.userId, 'customerOnTop', customer.id)

  const person = (role: CustomerRole, id: string | undefined) => {
    const member = organisation.member(id)
    if (!member) return {}
    const who = organisation.memberRecord(member)
    return {
      [`${role}UserId`]: member.id, [`${role}UserName`]: who.realName || who.nickname, [`${role}UserAvatar`]: who.avatar, [`${role}UserPhone`]: who.phone,
      [`${role}OrgName`]: `${who.companyShortName} ${who.storeName}`.trim(),
    }
  }
  /** Who leaves a phone number can be paid, and so has opened an account. */
  const referrerOf = ({ referrer }: CustomerProject) => {
    const who = contacts.find(referrer)
    return who && { publishUserName: who.nickname, publishUserAvatar: who.avatar, activateStatus: who.phone ? 2 : 1 }
  }
  const timesOf = ({ work }: CustomerProject, logType: CustomerLog['logType']) =>
    work.logs.filter((each) => each.logType === logType).map((each) => each.createTime)

  return {
    all: customers, find, editable, add, log, isLookingFor,
    /** A customer that the member may read: of the company, or shared by another agent. */
    readable(id: unknown, member: Member): CustomerProject {
      const customer = find(id)
      return isSharedWith(customer, member) ? customer : editable(id, member)
    },
    /** What the form says. Fields that it doesn't send stay as they are. */
    save(member: Member, input: Input): void {
      const fields: Partial<CustomerProject> = {
        ...sent(input, texts, (value) => String(value ?? '')), ...sent(input, numbers, (value) => (isSet(value) ? Number(value) : null)),
        ...sent(input, ['intentionLevel'], Number), ...sent(input, ['cooperateFlag'], flag),
      }
      const customer = isSet(input.id) ? editable(input.id, member) : undefined
      if (!(fields.customerName ?? customer?.customerName)?.trim()) throw new Refusal('请输入客户姓名')
      if (customer) log(Object.assign(customer, fields), member.id, 'OPERATE', '修改了客户信息')
      else log(add(fields, { companyId: member.companyId, people: { publish: member.id, agent: member.id } }), member.id, 'OPERATE', '登记了客户')
    },
    remove: (customer: CustomerProject) => void customers.splice(customers.indexOf(customer), 1),

    list(member: Member, pool: CustomerPool, input: Input): CustomerProject[] {
      const isInScope = isSet(input.scopeType) ? scopes[input.scopeType] : scopes.ALL
      if (!isInScope) return []
      const found = customers.filter((customer) =>
        pools[pool](customer, member) && isInScope(customer) && isLookingFor(customer, input) &&
        places.isWanted({ cityId: input.cityId }, { cityId: customer.expectCityId }) &&
        mentions(input.keyword, customer.customerName, customer.projectNo, isOpenTo(customer, member) ? customer.customerPhone : '') &&
        matches(input.intentionLevel, customer.intentionLevel))
      // An empty order asks for those that were looked at most, none at all for the newest.
      const rows = sorted<CustomerProject>(found, input.orderBy === '' ? 'VIEWS_DESC' : (input.orderBy ?? 'PUBLISH_TIME_DESC'), {
        PUBLISH_TIME: (each) => each.createTime, UPDATE_TIME: (each) => each.updateTime, VIEWS: (each) => each.viewNum, HOUSE_PRICE: yuan,
        PRICE_AVG: (each) => yuan(each) / (each.areaMax || Infinity), HOUSE_AREA: (each) => each.areaMin ?? 0,
      })
      return [...rows.filter((each) => isTopOf(each, member)), ...rows.filter((each) => !isTopOf(each, member))]
    },

    /** A customer as a member reads them. Who only helps with the search doesn't learn who they are. */
    record(customer: CustomerProject, member: Member) {
      const { people, work: _, ...fields } = customer
      const [lastFollowUp = fields.createTime] = timesOf(customer, 'FOLLOW_UP')
      const viewings = timesOf(customer, 'TAKE_TO_SEE')
      return {
        ...fields, ...referrerOf(customer), ...Object.assign({}, ...roles.map((role) => person(role, people[role]))) as Record<string, string>,
        sourceName: dictLabel('customer_source', fields.source), houseType: fields.customerType === 'BUYER' ? '2' : '3',
        houseRenovationName: dictLabel('renovation_status', fields.houseRenovation), houseOrientationName: dictLabel('orientation_status', fields.houseOrientation),
        housePropertyRightName: dictLabel('property_right_status', fields.housePropertyRight),
        expectAreaName: listOf(fields.expectAreaId).flatMap((id) => places.district(id)?.name ?? []).join(),
        expectVillageName: listOf(fields.expectVillageId).flatMap((id) => communities.find(id)?.villageName ?? []).join(),
        starStatus: collections.has(member.userId, 'customer', fields.id) ? 1 : 0, topFlag: isTopOf(customer, member) ? 1 : 0,
        agentSameNum: customers.filter((each) => each.customerPhone === fields.customerPhone && each.people.agent !== people.agent).length,
        takeToSeeNum: viewings.length, lastTakeToSeeTime: viewings[0] ?? '', lastTime: fields.updateTime,
        notFollowUpDayNum: daysSince(lastFollowUp), notTakeToSeeDayNum: daysSince(viewings[0] ?? fields.createTime),
        ...(!isOpenTo(customer, member) && { customerName: '', customerPhone: '', idCard: '', visitorId: '', remark: '' }),
      }
    },
    /** What was done for a customer, as a member reads it. */
    logsOf: (customer: CustomerProject, logType: CustomerLog['logType'], member: Member) =>
      customer.work.logs.filter((each) => each.logType === logType && (each.publicFlag || isOwn(customer, member))).map((each) => {
        const writer = organisation.member(each.companyUserId)
        const who = writer && organisation.memberRecord(writer)
        return { ...each, publishUserName: who && (who.realName || who.nickname) }
      }),
  }
}

export type Customers = ReturnType<typeof createCustomers>
