import { type Input, Refusal } from '../api'
import { isSet, matches, nextId, sorted } from '../records'
import type { Communities } from './communities'
import type { Contacts } from './contacts'
import type { CustomerProject, Customers, Wishes } from './customers'
import { dictLabel } from './dictionaries'
import { RENT, SALE } from './house'
import type { createHouseFacts, HouseFacts } from './houseFacts'
import type { Houses } from './houses'
import type { Member } from './organisation'
import type { Places } from './places'

/** What somebody has asked a company for: to sell or let their house, or to find them one. */
export interface Demand {
  id: string
  companyId: string
  /** Who asks: somebody who uses the mini-program. */
  customerId: string
  /** Sell, let, buy, rent. */
  entrustType: '1' | '2' | '3' | '4'
  house?: HouseFacts
  wishes?: Wishes & Partial<CustomerProject>
  createTime: string
  updateTime: string
  /** When whoever asks was last seen in the mini-program. */
  activeTime: string
  /** 1: whoever asks looks like an agent. */
  agentFlag: 0 | 1
  /** The agents who have taken it on: company-user ids. */
  takenBy: string[]
  /** 1: it has become a house or a customer of the company. */
  takenFlag: 0 | 1
}

/** So many agents may take on one demand. */
export const PLACES = 3

const OPEN = '1'
const OWN = '2'
const FULL = '3'
const AGENTS = '4'

const statusOf = ({ takenBy, takenFlag }: Demand, member: Member): string =>
  takenBy.includes(member.id) ? OWN : takenFlag || takenBy.length >= PLACES ? FULL : OPEN

export function createDemands(
  contacts: Contacts, places: Places, communities: Communities, houses: Houses, facts: ReturnType<typeof createHouseFacts>, customers: Customers,
) {
  /** Newest first. */
  const demands: Demand[] = []

  const take = (member: Member, id: unknown, entrustTypes: Demand['entrustType'][]) => {
    const demand = demands.find((each) => each.id === String(id) && each.companyId === member.companyId && entrustTypes.includes(each.entrustType))
    if (!demand) throw new Refusal('委托不存在')
    if (demand.takenFlag) throw new Refusal('该委托已处理')
    demand.takenFlag = 1
    const { nickname, phone } = contacts.person(demand.customerId)
    return { ...demand, nickname, phone }
  }

  /** What the filters ask of a house that is offered, and of a house that is looked for. */
  const isMatching = (input: Input): ((demand: Demand) => boolean) => {
    const { use, expectAreaId, tradeIds, filters = {} } = input
    const { minPrice, maxPrice, areaMin, areaMax, floorMin, floorMax, houseRooms, houseRenovation } = filters
    const isOffered = facts.matching({
      areaId: expectAreaId, tradeId: tradeIds, housePropertyRight: use, houseRoom: houseRooms, houseRenovation,
      minPriceTotal: minPrice, maxPriceTotal: maxPrice, minHouseArea: areaMin, maxHouseArea: areaMax, minFloorOn: floorMin, maxFloorOn: floorMax,
    })
    // Prices are asked for in ten thousand yuan, which no rent is told in.
    const isPriced = isSet(minPrice) || isSet(maxPrice)
    return ({ entrustType, house, wishes }) => (house
      ? isOffered(house) && !(isPriced && entrustType === '2')
      : customers.isLookingFor(wishes!, { ...filters, expectAreaId, tradeId: tradeIds, housePropertyRights: use }))
  }

  const houseRecord = (house: HouseFacts, entrustType: Demand['entrustType']) => {
    const village = communities.find(house.villageId)
    const record = facts.record(house)
    return {
      ...house, ...record, priceAvg: entrustType === '1' ? record.priceAvg : null,
      areaName: places.district(village?.areaId)?.name, tradeAreaName: places.tradeArea(village?.tradeId)?.areaName,
    }
  }
  const namesOf = ({ houseRenovation, housePropertyRight, expectAreaId }: Wishes) => ({
    houseRenovationName: dictLabel('renovation_status', houseRenovation), housePropertyRightName: dictLabel('property_right_status', housePropertyRight),
    expectAreaName: expectAreaId.split(',').flatMap((id) => places.district(id)?.name ?? []).join(),
  })

  return {
    all: demands,
    add(fields: Pick<Demand, 'companyId' | 'customerId' | 'entrustType' | 'createTime'> & Partial<Demand>): Demand {
      const demand = { agentFlag: 0, takenBy: [], takenFlag: 0, updateTime: fields.createTime, activeTime: fields.createTime, ...fields, id: nextId() } as Demand
      demands.unshift(demand)
      return demand
    },
    /** What owners ("1", "2") or buyers ("3", "4") ask a member's company for, as a list's filters want it. */
    list(member: Member, kinds: readonly Demand['entrustType'][], input: Input): Demand[] {
      const isWanted = isMatching(input)
      const isInStatus = (demand: Demand) =>
        !isSet(input.status) || (String(input.status) === AGENTS ? demand.agentFlag === 1 : matches(input.status, statusOf(demand, member)))
      const found = demands.filter((demand) =>
        demand.companyId === member.companyId && kinds.includes(demand.entrustType) && matches(input.entrustType, demand.entrustType) &&
        isInStatus(demand) && isWanted(demand))
      // An empty order asks for those who were there last, none at all for the newest.
      return sorted(found, input.sort === '' ? 'ACTIVE_TIME_DESC' : (input.sort ?? 'PUBLISH_TIME_DESC'), {
        PUBLISH_TIME: (each) => each.createTime, UPDATE_TIME: (each) => each.updateTime, ACTIVE_TIME: (each) => each.activeTime,
      })
    },
    record(each: Demand, member: Member) {
      const { companyId: _, customerId, house, wishes, takenBy: __, ...demand } = each
      const { nickname, avatar, phone } = contacts.person(customerId)
      return {
        ...(house && houseRecord(house, demand.entrustType)), ...wishes, ...(wishes && namesOf(wishes)), ...demand, customerId, nickname, avatar, phone,
        status: statusOf(each, member),
      }
    },
    toHouse(member: Member, id: unknown, houseType: typeof SALE | typeof RENT): void {
      const { house, nickname, phone } = take(member, id, [houseType === SALE ? '1' : '2'])
      houses.add(house!, { houseType, companyId: member.companyId, ownerName: nickname, ownerPhone: phone, people: { publish: member.id } })
    },
    toCustomer(member: Member, id: unknown): void {
      const { wishes, nickname, phone } = take(member, id, ['3', '4'])
      customers.add(wishes!, { companyId: member.companyId, customerName: nickname, customerPhone: phone, people: { publish: member.id, agent: member.id } })
    },
  }
}
