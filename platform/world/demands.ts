import { Refusal } from '../api'
import { nextId } from '../records'
import type { Contacts } from './contacts'
import type { CustomerProject, Customers } from './customers'
import { RENT, SALE } from './house'
import type { createHouseFacts, HouseFacts } from './houseFacts'
import type { Houses } from './houses'
import type { Member } from './organisation'

/** What somebody has asked a company for: to sell or let their house, or to find them one. */
export interface Demand {
  id: string
  companyId: string
  /** Who asks: somebody who uses the mini-program. */
  customerId: string
  /** Sell, let, buy, rent. */
  entrustType: '1' | '2' | '3' | '4'
  house?: HouseFacts
  wishes?: Partial<CustomerProject>
  createTime: string
  /** 1: it has become a house or a customer of the company. */
  takenFlag: 0 | 1
}

export function createDemands(contacts: Contacts, houses: Houses, facts: ReturnType<typeof createHouseFacts>, customers: Customers) {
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

  return {
    all: demands,
    add: (fields: Omit<Demand, 'id' | 'takenFlag'>) => void demands.unshift({ ...fields, id: nextId(), takenFlag: 0 }),
    record({ companyId: _, customerId, house, wishes, ...demand }: Demand) {
      const { nickname, avatar, phone } = contacts.person(customerId)
      return { ...house, ...(house && facts.record(house)), ...wishes, ...demand, customerId, nickname, avatar, phone }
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
