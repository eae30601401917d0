/*
 * Keeps the house sales of the companies in memory and leads them from entry through a manager's
 * review to completion or lifting. A new deal copies its address, area and time on sale from the
 * house, so it can still be read once the house is gone. While a deal waits for review, the house
 * and its contract know nothing of it. Approval, a later edit of an approved deal and lifting pass
 * through one helper that changes the contract first and then the house. Lookups go by the
 * member's company, so a deal of another company counts as missing.
 */
import { type Input, Refusal } from '../api'
import { isSet, matches, mentions, nextId, sent, timeText } from '../records'
import type { Contracts } from './contracts'
import type { Files } from './files'
import type { Houses } from './houses'
import type { Member, Organisation } from './organisation'

/**
 * The keys are also the status type, so a new status needs its label here and a place in the steps
 * of `move`.
 */
const statusNames = { AUDIT: '待审核', REVIEWED: '已审核', REJECTED: '被驳回', LIFTED: '已解约', COMPLETED: '已完成' }
type DealStatus = keyof typeof statusNames

/**
 * These names shape the `Deal` type and are also what `save` takes from the form, so a name added
 * here becomes a field that members can edit. `add` needs a default for it as well.
 */
const texts = ['agreementRemark', 'ownerName', 'ownerPhone', 'ownerIdcard', 'customName', 'customPhone', 'customIdcard'] as const
const pictures = ['agreementImgStrList', 'ownerImgStrList', 'customImgStrList'] as const

/** The sale of a consignment house, as it was entered. A manager reviews it before it counts. */
export interface Deal extends Record<(typeof texts)[number], string>, Record<(typeof pictures)[number], string[]> {
  id: string
  companyId: string
  reportCode: string
  status: DealStatus
  /** The house, and where it was, for the time when it is gone. */
  entityId: string
  villageName: string
  buildingNo: string
  unitNo: string
  houseNo: string
  houseArea: number
  /** Ten thousand yuan. */
  transactionPrice: number
  /** When the house went on sale, and when it was sold. */
  agentTime: string
  transactionTime: string
  /** Who entered it, and who made it: company-user ids. */
  publishCompanyUserId: string
  transactionCompanyUserId: string
  createTime: string
}

/** A time that comes as text or in milliseconds. A mere day begins at midnight. */
function dateText(value: unknown): string {
  // Null and undefined become an empty text. "1700000000000" has 13 digits and counts as
  // milliseconds, "2024-05-01" becomes "2024-05-01 00:00:00", and "20240501" is too short for
  // milliseconds and stays as it is.
  const text = String(value ?? '')
  if (/^\d{11,}$/.test(text)) return timeText(Number(text))
  return /^\d{4}-\d{2}-\d{2}$/.test(text) ? `${text} 00:00:00` : text
}
/**
 * A deal that waits for review occupies its house just as an approved or completed one does. A
 * rejected or lifted one leaves the house free for another.
 */
const isValid = ({ status }: Deal): boolean => status !== 'REJECTED' && status !== 'LIFTED'

export function createDeals(files: Files, organisation: Organisation, houses: Houses, contracts: Contracts) {
  /** Newest first. */
  const deals: Deal[] = []

  const of = (houseId: string) => deals.find((each) => each.entityId === houseId && isValid(each))
  const find = (id: unknown, { companyId }: Member): Deal => {
    const deal = deals.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!deal) throw new Refusal('成交单不存在或已删除')
    return deal
  }
  // Undefined once the house is gone; callers have to go on without it, since the deal outlives
  // the house.
  const houseOf = (deal: Deal) => houses.all.find((each) => each.id === deal.entityId)

  /** An approved deal makes the house a sold one and fills its contract; a lifted one takes that back. */
  const tellHouse = (deal: Deal, member: Member, isSold: boolean) => {
    const house = houseOf(deal)
    if (!house) return
    const contract = contracts.current(house)
    // Where a lifted deal leaves the house: back at SIGNED when it has a current contract,
    // otherwise at INIT.
    const kept = contract ? 'SIGNED' : 'INIT'
    // An edit of an approved deal comes through here again, so a contract already at FINISH keeps
    // that status and merely gets the new code and time. Lifting resets it to INIT from whatever
    // status it had and empties the finish time too.
    if (contract) Object.assign(contract, isSold
      ? { status: contract.status === 'FINISH' ? 'FINISH' : 'FILLED', transactionCode: deal.reportCode, transactionTime: deal.transactionTime }
      : { status: 'INIT', transactionCode: '', transactionTime: '', finishTime: '' })
    // Has to be read before the change below, which sets this same status: a house that is already
    // sold means that the deal was edited, not newly approved.
    const news = house.projectStatus === 'COMPLETE_DEAL' ? '修改了成交信息' : '房源已成交'
    // The other people of the house are passed along with the one that changes. An empty maker id
    // becomes undefined, as it does when the deal is lifted.
    houses.change(house, member, {
      projectStatus: isSold ? 'COMPLETE_DEAL' : kept, houseStatus: isSold ? '3' : '1',
      people: { ...house.people, transaction: isSold ? deal.transactionCompanyUserId || undefined : undefined },
    }, 'STATUS', isSold ? news : '解除了成交')
  }

  const record = (deal: Deal) => {
    // Looked up at each reading: for a house that is gone, `existHouse` is false and the receiver
    // and agent stay undefined, while the address still comes from the deal itself.
    const house = houseOf(deal)
    const person = (id: string | undefined) => organisation.person(id)
    const [publisher, maker, receiver, agent] = [deal.publishCompanyUserId, deal.transactionCompanyUserId, house?.people.agreement, house?.people.agent].map(person)
    return {
      ...deal, statusName: statusNames[deal.status], existHouse: Boolean(house), projectStatus: house?.projectStatus, agentPublishFlag: house?.agentPublicFlag,
      ...Object.fromEntries(pictures.map((list) => [list, files.records(deal[list])])),
      publishNickname: publisher?.nickname, publishUserAvatar: publisher?.avatar,
      transactionNickname: maker && (maker.realName || maker.nickname), transactionUserAvatar: maker?.avatar, transactionCompanyUserDuty: maker?.duty,
      agreementCompanyUserId: receiver?.id, agreementUserName: receiver && (receiver.realName || receiver.nickname), agreementUserAvatar: receiver?.avatar,
      agentCompanyUserId: agent?.id, agentUserName: agent && (agent.realName || agent.nickname), agentUserAvatar: agent?.avatar,
    }
  }

  return {
    all: deals, of, find, record,
    add(fields: Partial<Deal> & Pick<Deal, 'companyId' | 'entityId' | 'publishCompanyUserId'>): Deal {
      const id = nextId()
      const house = houses.find(fields.entityId)
      // Later entries win: the defaults come first, then what the caller gives, and the id last,
      // so that no caller can replace it and the report code always ends in the deal's own id.
      // Without other word the price is the asking price, the maker is whoever entered the deal,
      // and of several owner phones joined by "," the first is taken.
      const deal: Deal = {
        reportCode: `CJ${id}`, status: 'AUDIT', ...houses.address(house.id)!, villageName: houses.address(house.id)?.villageName ?? '', houseArea: house.houseArea,
        transactionPrice: house.priceTotal, agentTime: house.agentTime, transactionTime: timeText(), transactionCompanyUserId: fields.publishCompanyUserId,
        agreementRemark: '', ownerName: house.ownerName, ownerPhone: house.ownerPhone.split(',')[0], ownerIdcard: '', customName: '', customPhone: '', customIdcard: '',
        agreementImgStrList: [], ownerImgStrList: [], customImgStrList: [], createTime: timeText(), ...fields, id,
      }
      // Put in front because `of` and `list` read from the start and rely on the newest coming
      // first.
      deals.unshift(deal)
      return deal
    },
    list: (member: Member, input: Input) => deals.filter((each) =>
      each.companyId === member.companyId && matches(input.status, each.status) && matches(input.entityId, each.entityId) &&
      mentions(input.keyword, each.reportCode, each.villageName, organisation.person(each.publishCompanyUserId)?.nickname)),

    /** The status, the house's facts and the day on which it went on sale are not the form's to change. */
    save(member: Member, input: Input): Deal {
      // A missing or unreadable price becomes NaN, for which every comparison is false. The
      // negated test therefore refuses it along with zero and negative numbers, which
      // `transactionPrice <= 0` would not do.
      const transactionPrice = Number(input.transactionPrice)
      if (!(transactionPrice > 0)) throw new Refusal('请输入成交价格')
      const fields = {
        ...sent(input, [...texts, 'transactionCompanyUserId'], (value) => String(value ?? '')), ...sent(input, pictures, files.take),
        ...sent(input, ['transactionTime'], dateText), transactionPrice,
      }
      if (isSet(input.id)) {
        const deal = find(input.id, member)
        // A rejected, lifted or completed deal is closed to edits.
        if (deal.status !== 'AUDIT' && deal.status !== 'REVIEWED') throw new Refusal('当前状态的成交单不能修改')
        Object.assign(deal, fields)
        // House and contract hold copies of the maker, code and time of sale, so an approved deal
        // has to hand them on again. One still in review has told them nothing yet.
        if (deal.status === 'REVIEWED') tellHouse(deal, member, true)
        return deal
      }
      const house = houses.editable(input.entityId, member)
      // Comes before `add`, which doesn't look for a second deal itself. One that still waits for
      // review blocks the house too.
      if (of(house.id)) throw new Refusal('该房源已有成交单')
      // The company, house and publisher stand after the form's fields and so win over them.
      // `this` is the returned object, so `save` has to be called on it and not passed on as a
      // bare function.
      return this.add({ ...fields, companyId: member.companyId, entityId: house.id, publishCompanyUserId: member.id })
    },
    /** Corrects when the house went on sale, on both. */
    setAgentTime(member: Member, { id, agentTime }: Input) {
      const deal = find(id, member)
      deal.agentTime = dateText(agentTime)
      const house = houseOf(deal)
      if (house) houses.change(house, member, { agentTime: deal.agentTime }, 'UPDATE', '修改了上架时间')
    },
    /** Each step leads on from one status, and managers alone take it. */
    move(member: Member, id: unknown, status: unknown) {
      organisation.assertManager(member)
      const deal = find(id, member)
      // Read from the wanted status to the one it must come from. LIFTED asks for REVIEWED, so a
      // deal still in AUDIT can't be lifted; AUDIT is no key, so nothing goes back to it.
      const from: Partial<Record<DealStatus, DealStatus>> = { REVIEWED: 'AUDIT', REJECTED: 'AUDIT', COMPLETED: 'REVIEWED', LIFTED: 'REVIEWED' }
      const wanted = status as DealStatus
      if (!from[wanted]) throw new Refusal('审核结果不正确')
      if (deal.status !== from[wanted]) throw new Refusal('该成交单已处理')
      deal.status = wanted
      // Rejection and completion tell the house nothing: a rejected deal never reached it, and a
      // completed one made it sold when it was approved.
      if (wanted === 'REVIEWED' || wanted === 'LIFTED') tellHouse(deal, member, wanted === 'REVIEWED')
    },
    remove(member: Member, id: unknown) {
      organisation.assertManager(member)
      const deal = find(id, member)
      // REJECTED is reached from AUDIT alone, so house and contract hold no trace of the deal that
      // would have to be taken back. An approved one has to be lifted instead.
      if (deal.status !== 'REJECTED') throw new Refusal('只能删除被驳回的成交单')
      deals.splice(deals.indexOf(deal), 1)
    },
  }
}

export type Deals = ReturnType<typeof createDeals>
