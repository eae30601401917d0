/*
 * Keeps the houses of all companies in one array and decides who sees which of them, and how much.
 * Reading goes from that array through visibility, scope and filters to a list, and each house
 * found is then turned into a record fitted to the member who asks. Edits to a stored house pass
 * through one function that stamps the time and writes the log, while adding and removing work on
 * the array directly. Agents, keepers and other people are held as member ids in the house's
 * people and looked up in the organisation when needed.
 */
import { type Input, Refusal } from '../api'
import { isExcluded, isSet, matches, mentions, sorted, timeText } from '../records'
import type { Collections } from './collections'
import type { Files } from './files'
import { House, type HouseRole, RENT, roleNames, SALE } from './house'
import type { createHouseFacts } from './houseFacts'
import type { HouseLog, HouseLogs, LogType } from './houseLogs'
import type { Member, Organisation } from './organisation'

/**
 * The position in each array is the houseStatus as a number: "1" reads 出售中 for a sale and 出租中 for
 * a rental. Inserting a name in the middle would shift the meaning of stored statuses.
 */
const statusNames: Record<House['houseType'], string[]> = { 2: ['暂不售', '出售中', '已出售', '已成交'], 3: ['暂不租', '出租中', '已出租', '已成交'] }
export const stageNames = { INIT: '已收录', SIGNED: '已收房', COMPLETE_DEAL: '已成交' }
const renovationNames = { '': '', INIT: '未开工', WAIT: '施工中', FINISH: '已完工' }
const sourceNames = { COMPANY: '自己录入', REFER: '推荐收录' }
const agentTypeNames: Record<string, string> = { AGENT_HOUSE: '代理房源', NEW_DECORATION_HOUSE: '新装房源', BEAUTIFY_HOUSE: '美化房源' }

/** Some lists ask for a status by words of their own. */
const statusWords: Record<string, string> = { INIT: '0', ING: '1', END: '3' }

/** What agents of other companies don't learn from a house's record. */
const hidden = {
  buildingNo: '', unitNo: '', houseNo: '', ownerName: '', keyUploadRemark: '', keyUploadImgList: [], navigateImgList: [], lock: null, lockId: undefined,
  documentImg: '', powerOfAttorneyImg: '', outlayPrice: undefined,
}

/** A complete record has all of these. */
const expected = [
  'imgStrList', 'houseLayoutList', 'houseRenovation', 'houseOrientation', 'housePropertyRight', 'landNature', 'isOnly', 'houseCondition', 'isLift',
  'houseTags', 'remark', 'floorOn', 'primarySchoolId', 'middleSchoolId', 'keyUploadRemark', 'ownerPhone',
] as const satisfies (keyof House)[]

/**
 * The houses object starts with an empty samples object cast to this type. Reading a sample before
 * it was filled in gives undefined, though the type promises a house.
 */
interface Samples {
  /** On the shelf, with pictures, VR, panorama, video, floor plan, schools, key, lock, people in every role, score, tags, follow-ups and visitors. */
  complete: House
  /** Included with the fewest facts a form accepts: no pictures, schools, floor or maintainer. */
  bare: House
  received: House
  /** On the shelf, but on sale only in some days. */
  preSale: House
  sold: House
  /** Another company's, which the first company's agents may see and not edit. */
  foreign: House
}

export function createHouses(
  files: Files, organisation: Organisation, collections: Collections, facts: ReturnType<typeof createHouseFacts>, logs: HouseLogs,
) {
  /** Newest first. */
  const houses: House[] = []

  const isOwn = (house: House, member: Member) => house.companyId === member.companyId
  const cityOf = (companyId: string) => organisation.company(companyId)?.cityId
  /** The companies of a city see what the others offer to sell together. */
  const isVisible = (house: House, member: Member) =>
    isOwn(house, member) || (house.cooperateFlag === 1 && house.houseStatus === '1' && cityOf(house.companyId) === cityOf(member.companyId))
  // Compares times as text, which works only while bookedSaleTime has the same form as timeText(),
  // with the largest unit first. An empty time is never later than now, so such a house is no
  // pre-sale.
  const isPreSale = (house: House) => house.agentPublicFlag === 1 && house.bookedSaleTime > timeText()

  // Each scope only narrows what isVisible lets through, because list applies both; ALL therefore
  // means all that the member may see. Results count as true or false, which is why a flag or a
  // last visit can be returned as it is.
  const scopes: Record<string, (house: House, member: Member) => unknown> = {
    ALL: () => true,
    COMPANY: isOwn,
    HouseZxdmScopeTypeEnum: isOwn,
    USER: (house, member) => house.people.publish === member.id,
    MY_AGENT: (house, member) => house.people.agent === member.id,
    MY_SURVEY: (house, member) => house.people.survey === member.id,
    MY_KEY: (house, member) => house.people.key === member.id,
    NO_UNITE_SELL: (house) => !house.cooperateFlag,
    UNITE_SELL: (house) => house.cooperateFlag,
    // Collections belong to the user, so this takes userId, whereas the roles in people hold the
    // id of the membership.
    MY_COLLENT: (house, member) => collections.has(member.userId, 'house', house.id),
    HISTORY: (house, member) => logs.lastVisit(house.id, member),
  }
  /** A list shows the company's own houses, unless it asks for all or for those of a place or an agent. */
  const scopeOf = ({ scopeType, queryType, villageId, primarySchoolId, middleSchoolId, agentUserId }: Input) => {
    // An unknown scope finds nothing instead of everything. The own-property test keeps words such
    // as "constructor" from reaching what every object inherits.
    if (isSet(scopeType)) return Object.hasOwn(scopes, scopeType) ? scopes[scopeType] : () => false
    return queryType === 'ALL' || [villageId, primarySchoolId, middleSchoolId, agentUserId].some(isSet) ? scopes.ALL : isOwn
  }

  const holder = (house: House, role: HouseRole) => organisation.member(house.people[role])
  // The two ids differ in kind: agentUserId is compared with the user behind the agent,
  // brokerCompanyUserId with the member id stored under a role. The role comes from brokerType in
  // lower case, so "SURVEY" reads people.survey.
  const isOfAgent = (house: House, { agentUserId, brokerCompanyUserId, brokerType }: Input) =>
    matches(agentUserId, holder(house, 'agent')?.userId) && matches(brokerCompanyUserId, house.people[String(brokerType).toLowerCase() as HouseRole])

  // The role becomes the prefix of each field, as in agentUserName or keyUserName, so that details
  // can merge all roles into one flat object without one overwriting another. A role that nobody
  // holds adds no fields.
  const person = (house: House, role: HouseRole) => {
    const member = holder(house, role)
    if (!member) return {}
    const who = organisation.memberRecord(member)
    return {
      [`${role}UserId`]: who.userId, [`${role}CompanyUserId`]: member.id, [`${role}UserName`]: who.realName || who.nickname, [`${role}UserPhone`]: who.phone,
      [`${role}UserAvatar`]: who.avatar, [`${role}CompanyShortName`]: who.companyShortName, [`${role}CompanyName`]: who.companyName,
    }
  }
  const contact = (house: House) => {
    // The agent answers for a house; the publisher stands in when there is no agent.
    const member = holder(house, 'agent') ?? holder(house, 'publish')
    if (!member) return {}
    const who = organisation.memberRecord(member)
    return {
      contactCompanyUserId: member.id, contactUserName: who.realName || who.nickname, contactUserPhone: who.workPhone || who.phone,
      contactUserAvatar: who.avatar, contactOrgName: `${who.companyShortName} ${who.storeName}`.trim(),
    }
  }

  const find = (id: unknown): House => {
    const house = houses.find((each) => each.id === String(id))
    if (!house) throw new Refusal('房源不存在或已删除')
    return house
  }
  /** Changes a house, with a row in its log. */
  const change = (house: House, member: Member, fields: Partial<House>, logType: LogType, contentInfo: string, more?: Partial<HouseLog>) => {
    // The assignment is shallow: a nested object such as people replaces the old one whole, so
    // callers pass a full copy with their change in it. The time comes last and wins over an
    // updateTime among the fields.
    Object.assign(house, fields, { updateTime: timeText() })
    return logs.add(house.id, logType, member.id, contentInfo, more)
  }

  return {
    all: houses,
    samples: {} as Samples,
    find, change,
    /** A house that the member may work on: one of their company. */
    editable(id: unknown, member: Member): House {
      // The lookup comes first, so an unknown id is refused as missing and only an existing house
      // is refused for lack of rights.
      const house = find(id)
      if (!isOwn(house, member)) throw new Refusal('您没有权限执行此操作')
      return house
    },
    /** Hands a role to a colleague. */
    appoint(house: House, member: Member, role: HouseRole, colleague: Member | undefined) {
      // This also refuses a missing colleague, since undefined differs from the house's company
      // id; the lines below rely on that.
      if (colleague?.companyId !== house.companyId) throw new Refusal('该成员不存在')
      const { realName, nickname } = organisation.user(colleague.userId)!
      change(house, member, { people: { ...house.people, [role]: colleague.id } }, 'ROLE', `${roleNames[role]}变更为${realName || nickname}`)
    },
    /** Where the key is. Who says so keeps it, unless somebody does already; without a word and a picture there is none. */
    keepKey(house: House, member: Member, remark: string, pictures: string[]) {
      const key = remark || pictures.length ? (house.people.key ?? member.id) : undefined
      // Remark and pictures are replaced together, not merged: leaving out the pictures while
      // sending a remark removes the old ones. An undefined key clears the keeper, and record then
      // shows keyFlag 0.
      const fields = { keyUploadRemark: remark, keyUploadImgList: pictures, people: { ...house.people, key } }
      change(house, member, fields, key ? 'KEY' : 'UPDATE', key ? '更新了钥匙信息' : '删除了钥匙信息')
    },
    // Later arguments win over earlier ones, and all of them over the defaults of a new House. No
    // log row is written here.
    add(...fields: Partial<House>[]): House {
      const house = Object.assign(new House(), ...fields)
      house.createTime ||= timeText()
      house.updateTime ||= house.createTime
      // Needs createTime, hence the order of these lines. Cutting a time that starts YYYY-MM-DD
      // from 2 to 10 leaves YY-MM-DD, or six digits without the dashes; an id ending in 0042 then
      // gives FY, those digits and 0042.
      house.projectNo = `FY${house.createTime.slice(2, 10).replaceAll('-', '')}${house.id.slice(-4)}`
      houses.unshift(house)
      return house
    },
    // The house must be the very object held in the array, as find returns it, since it is located
    // by identity. Its log goes with it, so no rows are left for an id that find refuses.
    remove(house: House) {
      houses.splice(houses.indexOf(house), 1)
      logs.remove(house.id)
    },

    list(houseType: House['houseType'], member: Member, input: Input): House[] {
      const isInScope = scopeOf(input)
      const isMatching = facts.matching(input)
      // With neither flag set, every house passes. A pre-sale passes only if isPreSale is set,
      // even when its status is "1"; any other house needs isOnSale and status "1". Setting both
      // flags gives the union.
      const isOnShelf = (house: House) =>
        (!isSet(input.isOnSale) && !isSet(input.isPreSale)) || (isPreSale(house) ? isSet(input.isPreSale) : isSet(input.isOnSale) && house.houseStatus === '1')
      // A house must pass every test. The keyword looks at the house number only for the company's
      // own houses; otherwise a search would reveal a number that record blanks out for other
      // companies. A status may come as a word or as the stored digit: "ING" becomes "1", while
      // "1" is not in the table and stays.
      const found = houses.filter((house) =>
        house.houseType === houseType && matches(input.houseType, houseType) && isVisible(house, member) && isInScope(house, member) &&
        isMatching(house) && isOfAgent(house, input) && isOnShelf(house) &&
        mentions(input.keyword, facts.villageName(house), house.highlightTitle, house.projectNo, isOwn(house, member) ? house.houseNo : '') &&
        matches(statusWords[input.houseStatus] ?? input.houseStatus, house.houseStatus) &&
        matches(input.projectStatus, house.projectStatus) &&
        matches(input.agentPublicFlag, house.agentPublicFlag) &&
        matches(input.buildingStatus, house.buildingStatus) &&
        matches(input.levelFlag, house.levelFlag) &&
        matches(input.recommendBkFlag, house.recommendBkFlag) &&
        matches(input.lockIdExists, house.lock ? 1 : 0) &&
        matches(input.rentalMode, house.details.rentalMode) &&
        matches(input.paymentMode, house.details.paymentMode) &&
        !isExcluded(input.excludeIdList, house.id))
      // Puts the visits in order before the order that the request names is applied. The key VISIT
      // serves the word VISIT_DESC, and the keys below are named in the same way.
      const visited = input.scopeType === 'HISTORY' ? sorted(found, 'VISIT_DESC', { VISIT: (house) => logs.lastVisit(house.id, member) }) : found
      return sorted<House>(visited, input.orderBy, {
        ...facts.sorts(input), PUBLISH_TIME: (house) => house.createTime, UPDATE_TIME: (house) => house.updateTime,
        AGREEMENT_TIME: (house) => house.agreementTime, AGENT_TIME: (house) => house.agentTime,
      })
    },

    /** Where a house is, for the records that name it; nothing once it was deleted. */
    address(id: unknown) {
      // Searches by itself because find would throw, and a record that outlives its house must
      // still be readable.
      const house = houses.find((each) => each.id === String(id))
      return house && { villageName: facts.villageName(house), buildingNo: house.buildingNo, unitNo: house.unitNo, houseNo: house.houseNo }
    },
    /** A house as lists show it to a member, without the owner's numbers. */
    record(house: House, member: Member) {
      // Taking fields out here is what keeps them from the result: ownerPhone and promoters are
      // dropped, people survives only as keyFlag and the contact, and updateTime returns as
      // followUpTime.
      const { people, promoters: _, details, ownerPhone: __, updateTime, ...fields } = house
      const own = isOwn(house, member)
      // Later spreads win, so the blanks for other companies must stay last: they also cover
      // lockId and the key pictures, which are computed just above them. For an own house the
      // spread of false adds nothing.
      return {
        ...fields, ...facts.record(house), ...details, ...contact(house),
        keyUploadImgList: files.records(house.keyUploadImgList), navigateImgList: files.records(house.navigateImgList), lockId: house.lock?.id,
        houseStatusName: statusNames[house.houseType][Number(house.houseStatus)], projectStatusName: stageNames[house.projectStatus],
        buildingStatusName: renovationNames[house.buildingStatus], sourceName: sourceNames[house.source], agentTypeName: agentTypeNames[house.agentType],
        existBookedSale: isPreSale(house), publishTime: house.createTime, followUpTime: updateTime, keyFlag: people.key ? 1 : 0,
        editFlag: own ? 1 : 0, myCollectStatus: collections.has(member.userId, 'house', house.id), ...(!own && hidden),
      }
    },
    /** What a house's own page reads besides. */
    details: (house: House, member: Member) => ({
      ...Object.assign({}, ...(Object.keys(roleNames) as HouseRole[]).map((role) => person(house, role))) as Record<string, string>,
      ...logs.counts(house.id, member),
      existReferHouse: String(house.existReferHouseFlag),
      completeness: Math.round((expected.filter((field) => isSet(house[field])).length / expected.length) * 100),
      mainReferUserNumber: house.promoters.length,
      mainReferUserList: house.promoters.flatMap((id) => organisation.member(id) ?? []).slice(0, 6)
        .map((promoter) => ({ userAvatar: organisation.memberRecord(promoter).avatar })),
    }),

    /** How many houses a member's lists find in a community or a school's catchment, and what a square metre costs there. */
    market(member: Member) {
      // Counts once over all houses and hands back a lookup, so that many places can be asked
      // without going through the houses again. The figures are those of the moment of the call;
      // later changes need a new call. Community and school ids share this one map.
      const found = new Map<string, { sale: number; rent: number; deals: number; prices: number }>()
      for (const house of houses) {
        const isOffered = house.houseStatus === '1' && isVisible(house, member)
        for (const place of [house.villageId, house.primarySchoolId, house.middleSchoolId]) {
          const figures = found.get(place) ?? { sale: 0, rent: 0, deals: 0, prices: 0 }
          found.set(place, figures)
          // Deals count for every company's houses, visible or not, whereas the two figures below
          // need an offered house that the member may see.
          if (house.projectStatus === 'COMPLETE_DEAL') figures.deals += 1
          if (isOffered && house.houseType === RENT) figures.rent += 1
          if (isOffered && house.houseType === SALE) {
            figures.sale += 1
            // Adds the price of one square metre: a total of 200, in units of ten thousand, for 80
            // square metres gives 25,000.
            figures.prices += (house.priceTotal * 10_000) / house.houseArea
          }
        }
      }
      return (place: string) => {
        const { sale = 0, rent = 0, deals = 0, prices = 0 } = found.get(place) ?? {}
        // Each home weighs the same whatever its area: 25,000 and 30,000 average 27,500. Without a
        // sale the average is null, which avoids dividing by zero and differs from a price of 0.
        return { saleHouseNum: sale, rentHouseNum: rent, dealNum: deals, saleHouseAvgPrice: sale ? Math.round(prices / sale) : null }
      }
    },
  }
}

export type Houses = ReturnType<typeof createHouses>
export type Market = ReturnType<Houses['market']>
