/*
 * Keeps owners' requests for a valuation and the companies' quotes on them in one shared list in
 * memory. A request enters through `add`; a company sees it through `list` and `find`, answers
 * with `quote` and drops it with `remove`. `quote`, `record` and `remove` take the request itself,
 * so a caller with an id goes through `find` first, where a dropped request is refused.
 */
import { type Input, Refusal } from '../api'
import { mentions, nextId, timeText } from '../records'
import type { Communities } from './communities'
import type { Contacts } from './contacts'
import type { Member } from './organisation'
import type { Places } from './places'

interface Quote {
  publishCompanyId: string
  publishCompanyUserId: string
  contentInfo: string
  createTime: string
}

/** An owner asks every company of their city what the house is worth. */
export interface QuotationRequest {
  id: string
  villageId: string
  houseArea: number
  houseRoom: number
  houseHall: number
  houseToilet: number
  floorOn: number
  floorTotal: number
  /** The owner: somebody who uses the mini-program. */
  customerId: string
  remark: string
  createTime: string
  /** Oldest first. */
  quoteList: Quote[]
  /** The companies that have taken it off their list. */
  deletedBy: string[]
}

export function createQuotations(communities: Communities, places: Places, contacts: Contacts) {
  /** Newest first. */
  const requests: QuotationRequest[] = []
  const villageOf = ({ villageId }: QuotationRequest) => communities.find(villageId)
  const find = (member: Member, id: unknown): QuotationRequest => {
    const request = requests.find((each) => each.id === String(id) && !each.deletedBy.includes(member.companyId))
    if (!request) throw new Refusal('委托不存在或已删除')
    return request
  }

  return {
    all: requests, find,
    add(fields: Omit<QuotationRequest, 'id' | 'quoteList' | 'deletedBy'>): QuotationRequest {
      // The fields are spread first, so the fresh id and the empty lists win over anything of that
      // name passed along.
      const request = { ...fields, id: nextId(), quoteList: [], deletedBy: [] }
      requests.unshift(request)
      return request
    },
    list: (member: Member, { cityId, nickname }: Input): QuotationRequest[] => requests.filter((each) =>
      !each.deletedBy.includes(member.companyId) && places.isWanted({ cityId }, villageOf(each)) &&
      mentions(nickname, villageOf(each)?.villageName, contacts.person(each.customerId).nickname)),
    record(request: QuotationRequest) {
      // deletedBy stays behind, so a company doesn't learn who dropped the request. The owner's id
      // goes out as publishCompanyUserId, the name that a quote uses for the member who gave it.
      const { customerId, deletedBy: _, ...fields } = request
      const { nickname, phone } = contacts.person(customerId)
      return { ...fields, villageName: villageOf(request)?.villageName, customerName: nickname, customerPhone: phone, publishCompanyUserId: customerId }
    },
    quote(request: QuotationRequest, member: Member, contentInfo: string, createTime = timeText()): void {
      // A second quote from the same company is added behind the first and doesn't replace it.
      request.quoteList.push({ publishCompanyId: member.companyId, publishCompanyUserId: member.id, contentInfo, createTime })
    },
    /** The other companies still have it. */
    remove: (request: QuotationRequest, member: Member) => void request.deletedBy.push(member.companyId),
  }
}
