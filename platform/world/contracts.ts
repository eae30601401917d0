/*
 * Keeps the contracts by which owners entrust houses, and moves the house along with them. A new
 * contract goes through save, which marks the house SIGNED and then stores the contract with add;
 * lift ends it and sets the house back to INIT. From there finish closes a FILLED contract and
 * remove deletes a LIFTED one. The stored status isn't always the one told: list and record pass
 * it through statusOf, which shows a running contract past its end as RENEW.
 */
import { type Input, Refusal } from '../api'
import { isSet, matches, mentions, nextId, timeText } from '../records'
import type { Files } from './files'
import type { House } from './house'
import { type Houses, stageNames } from './houses'
import type { Member, Organisation } from './organisation'

/**
 * Milliseconds of a day.
 */
const DAY = 86_400_000

const statusNames = { INIT: '履约中', RENEW: '续约中', FILLED: '已成交', FINISH: '已完成', LIFTED: '已解约', INVALID: '已作废' }
/**
 * Follows the keys above, so a new status needs its name there first. RENEW is among them though
 * it is only worked out, never stored.
 */
type ContractStatus = keyof typeof statusNames

/** By it an owner entrusts a company with a house. It keeps its own words for the house and its owner. */
export interface Contract {
  id: string
  companyId: string
  houseId: string
  agreementNo: string
  /** As somebody left it: an end that has passed makes it "RENEW" by itself. */
  status: Exclude<ContractStatus, 'RENEW'>
  villageName: string
  buildingNo: string
  unitNo: string
  houseNo: string
  houseArea: number
  /** Ten thousand yuan. */
  priceTotal: number
  ownerName: string
  ownerPhone: string
  ownerIdCard: string
  /** Its first and its last day: "YYYY-MM-DD". */
  startTime: string
  endTime: string
  remark: string
  /** File ids. */
  imgStrList: string[]
  /** Who entered it: a company-user id. */
  publishCompanyUserId: string
  /** The deal that was made under it. */
  transactionCode: string
  transactionTime: string
  /**
   * This and liftedTime stay empty until finish and lift fill them.
   */
  finishTime: string
  liftedTime: string
}

/**
 * Cuts a time down to its "YYYY-MM-DD". Such texts sort like the dates they stand for, which is
 * why they are compared as strings below.
 */
const dayOf = (time: string): string => time.slice(0, 10)
/**
 * FILLED and FINISH count as valid too, so a house whose deal is done still has its contract and
 * save refuses it another.
 */
const isValid = ({ status }: Contract): boolean => status !== 'LIFTED' && status !== 'INVALID'
/**
 * The comparison is strict: a contract that ends today is still INIT and becomes RENEW tomorrow.
 * Other statuses are told as stored.
 */
const statusOf = ({ status, endTime }: Contract): ContractStatus => (status === 'INIT' && endTime < dayOf(timeText()) ? 'RENEW' : status)

export function createContracts(files: Files, organisation: Organisation, houses: Houses) {
  /** Newest first. */
  const contracts: Contract[] = []

  const of = (house: House) => contracts.filter((each) => each.houseId === house.id)
  // The list stands newest first, so this finds the latest valid contract.
  const current = (house: House) => of(house).find(isValid)
  // A contract of another company is refused just like an unknown id.
  const find = (id: unknown, { companyId }: Member): Contract => {
    const contract = contracts.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!contract) throw new Refusal('合同不存在')
    return contract
  }

  /** Begun days count: on its last day a contract has one left. */
  function days({ startTime, endTime }: Contract) {
    const until = (time: string) => Math.ceil((Date.parse(time) - Date.now()) / DAY)
    // The first day counts from its midnight, the last one up to its final second.
    const [begin, end] = [until(`${startTime} 00:00:00`), until(`${endTime} 23:59:59`)]
    if (begin > 0) return { startDay: begin }
    // At noon on the last day, half a day is left and rounds up to endDay 1. At noon the day
    // after, minus a half rounds up to zero, which gives overdueDay 1; a day later it is 2.
    return end > 0 ? { endDay: end } : { overdueDay: 1 - end }
  }

  /** What the form says of it. */
  const read = (input: Input) => {
    const text = (field: string) => String(input[field] ?? '').trim()
    const fields = {
      agreementNo: text('agreementNo'), buildingNo: text('buildingNo'), unitNo: text('unitNo'), houseNo: text('houseNo'),
      houseArea: Number(input.houseArea), priceTotal: Number(input.priceTotal), ownerName: text('ownerName'), ownerPhone: text('ownerPhone'),
      ownerIdCard: text('ownerIdCard'), startTime: dayOf(text('startTime')), endTime: dayOf(text('endTime')), remark: text('remark'), imgStrList: files.take(input.imgStrList),
    }
    if (!fields.agreementNo || !fields.startTime || !fields.endTime) throw new Refusal('请填写完整的合同信息')
    // A missing or unreadable number becomes NaN, which fails every comparison. Negating "> 0"
    // refuses it along with zero, where "<= 0" would let it through.
    if (!(fields.houseArea > 0) || !(fields.priceTotal > 0)) throw new Refusal('请输入正确的面积和总价')
    if (fields.endTime < fields.startTime) throw new Refusal('截止日期不能早于合同日期')
    return fields
  }

  return {
    all: contracts, of, current, find,
    // Starts from the house's own data and lets the given fields override it. The two dates are
    // cut to days and the id is always new, whatever the fields say.
    add(house: House, fields: Partial<Contract> & Pick<Contract, 'startTime' | 'endTime'>): Contract {
      const { buildingNo, unitNo, houseNo, houseArea, priceTotal, ownerName, ownerPhone, people } = house
      const contract: Contract = {
        companyId: house.companyId, houseId: house.id, agreementNo: '', status: 'INIT', villageName: houses.address(house.id)?.villageName ?? '',
        buildingNo, unitNo, houseNo, houseArea, priceTotal, ownerName, ownerPhone: ownerPhone.split(',')[0], ownerIdCard: '', remark: '', imgStrList: [],
        publishCompanyUserId: people.agreement ?? people.publish ?? '', transactionCode: '', transactionTime: '', finishTime: '', liftedTime: '', ...fields,
        startTime: dayOf(fields.startTime), endTime: dayOf(fields.endTime), id: nextId(),
      }
      // Without a number of its own, a contract gets "HT", the eight digits of its first day and
      // its id.
      contract.agreementNo ||= `HT${contract.startTime.replaceAll('-', '')}${contract.id}`
      // Goes in front, since current relies on the newest standing first.
      contracts.unshift(contract)
      return contract
    },
    // Filters by the status as told, so INIT leaves out contracts past their end and RENEW finds
    // them.
    list: ({ companyId }: Member, { keyword, status, projectId }: Input): Contract[] => contracts.filter((each) =>
      each.companyId === companyId && matches(status, statusOf(each)) && matches(projectId, each.houseId) && mentions(keyword, each.agreementNo, each.villageName)),
    record(contract: Contract) {
      const { houseId, companyId: _, imgStrList, ...fields } = contract
      // The house may be gone. Its fields are then undefined and existHouse is false, while the
      // contract's own words still show.
      const house = houses.all.find((each) => each.id === houseId)
      const status = statusOf(contract)
      const publisher = organisation.person(contract.publishCompanyUserId)
      return {
        ...fields, projectId: houseId, status, statusName: statusNames[status], imgStrList: files.records(imgStrList), existHouse: Boolean(house),
        villageId: house?.villageId, projectStatus: house?.projectStatus, projectStatusName: house && stageNames[house.projectStatus], agentPublishFlag: house?.agentPublicFlag,
        publishNickname: publisher?.nickname, publishUserAvatar: publisher?.avatar, publishUserPhone: publisher?.phone,
        publishCompanyShortName: publisher?.companyShortName, publishOrgName: publisher?.orgName,
      }
    },
    /** What the house's own page reads of its contracts. */
    houseFields(house: House) {
      // The days are told while the stored status is INIT, which includes a contract past its end.
      // Lifted ones need their own look through all contracts, because current skips them.
      const contract = current(house)
      return {
        agreementId: contract?.id, ...(contract?.status === 'INIT' && days(contract)),
        existLiftedAgreementFlag: of(house).some((each) => each.status === 'LIFTED') ? 1 : 0,
      }
    },

    /** A new contract makes an included house a received one. */
    save(member: Member, input: Input): Contract {
      // Read before anything else, so a form that is refused changes neither contract nor house.
      const fields = read(input)
      if (isSet(input.id)) {
        const contract = find(input.id, member)
        // Goes by the stored status, so a contract shown as RENEW can still be edited; a later end
        // makes it INIT again.
        if (contract.status !== 'INIT') throw new Refusal('当前状态的合同不能修改')
        return Object.assign(contract, fields)
      }
      const house = houses.editable(input.projectId, member)
      // Has to come before the house is changed, or a refusal would leave it SIGNED anew.
      if (current(house)) throw new Refusal('该房源已有收房合同')
      houses.change(house, member, {
        projectStatus: 'SIGNED', buildingStatus: house.buildingStatus || 'INIT', agreementTime: timeText(), people: { ...house.people, agreement: member.id },
      }, 'STATUS', '录入了收房合同')
      // Needs "this", so save must be called on the returned object and not as a detached
      // function.
      return this.add(house, { ...fields, publishCompanyUserId: member.id })
    },
    /** The house leaves the shelf and is one of the included ones again. */
    lift(id: unknown, member: Member) {
      const contract = find(id, member)
      organisation.assertManager(member)
      if (contract.status !== 'INIT') throw new Refusal('该合同已结束')
      Object.assign(contract, { status: 'LIFTED', liftedTime: timeText() })
      const house = houses.all.find((each) => each.id === contract.houseId)
      // The contract is lifted even if its house is gone; there is just nothing left to set back.
      if (!house) return
      const people = { ...house.people, agreement: undefined }
      houses.change(house, member, { projectStatus: 'INIT', agentPublicFlag: 0, agreementTime: '', people }, 'STATUS', '解约了合同')
    },
    finish(id: unknown, member: Member) {
      const contract = find(id, member)
      organisation.assertManager(member)
      if (contract.status !== 'FILLED') throw new Refusal('只有已成交的合同可以完成')
      Object.assign(contract, { status: 'FINISH', finishTime: timeText() })
    },
    // Only a LIFTED contract can go, so a house never loses its current one this way.
    remove(id: unknown, member: Member) {
      const contract = find(id, member)
      organisation.assertManager(member)
      if (contract.status !== 'LIFTED') throw new Refusal('只有解除合同后才能删除！')
      contracts.splice(contracts.indexOf(contract), 1)
    },
  }
}

export type Contracts = ReturnType<typeof createContracts>
