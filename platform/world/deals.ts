import { type Input, Refusal } from '../api'
import { matches, mentions, nextId, timeText } from '../records'
import type { Houses } from './houses'
import type { Member, Organisation } from './organisation'

const statusNames = { AUDIT: '待审核', REVIEWED: '已审核', REJECTED: '已驳回', LIFTED: '已解除', COMPLETED: '已完成' }
type DealStatus = keyof typeof statusNames

/** The sale of a consignment house, as it was entered. A manager reviews it before it counts. */
export interface Deal {
  id: string
  companyId: string
  reportCode: string
  status: DealStatus
  /** The house. */
  entityId: string
  /** Ten thousand yuan. */
  transactionPrice: number
  transactionTime: string
  /** Who entered it, and who made it: company-user ids. */
  publishCompanyUserId: string
  transactionCompanyUserId: string
  customName: string
  customPhone: string
  createTime: string
}

export function createDeals(organisation: Organisation, houses: Houses) {
  /** Newest first. */
  const deals: Deal[] = []

  const record = (deal: Deal) => {
    const house = houses.all.find((each) => each.id === deal.entityId)
    const publisher = organisation.person(deal.publishCompanyUserId)
    const maker = organisation.person(deal.transactionCompanyUserId)
    return {
      ...deal, ...houses.address(deal.entityId), statusName: statusNames[deal.status],
      existHouse: Boolean(house), projectStatus: house?.projectStatus, agentPublishFlag: house?.agentPublicFlag,
      houseArea: house?.houseArea, agentTime: house?.agentTime, ownerName: house?.ownerName, ownerPhone: house?.ownerPhone,
      publishNickname: publisher?.nickname, publishUserAvatar: publisher?.avatar,
      transactionNickname: maker?.nickname, transactionUserAvatar: maker?.avatar, transactionCompanyUserDuty: maker?.duty,
    }
  }

  return {
    all: deals, record,
    add(fields: Partial<Deal> & Pick<Deal, 'companyId' | 'entityId' | 'publishCompanyUserId'>): Deal {
      const id = nextId()
      const deal: Deal = {
        reportCode: `CJ${id}`, status: 'AUDIT', transactionPrice: 0, transactionTime: timeText(), transactionCompanyUserId: fields.publishCompanyUserId,
        customName: '', customPhone: '', createTime: timeText(), ...fields, id,
      }
      deals.unshift(deal)
      return deal
    },
    list: (member: Member, input: Input) => deals.filter((each) =>
      each.companyId === member.companyId && matches(input.status, each.status) && matches(input.entityId, each.entityId) &&
      mentions(input.keyword, each.reportCode, houses.address(each.entityId)?.villageName, organisation.person(each.publishCompanyUserId)?.nickname)),
    /** A manager's answer to a sheet that waits for it. */
    review(member: Member, id: unknown, status: unknown) {
      organisation.assertManager(member)
      const deal = deals.find((each) => each.id === String(id) && each.companyId === member.companyId)
      if (!deal) throw new Refusal('成交单不存在或已删除')
      if (status !== 'REVIEWED' && status !== 'REJECTED') throw new Refusal('审核结果不正确')
      if (deal.status !== 'AUDIT') throw new Refusal('该成交单已处理')
      deal.status = status
    },
  }
}
