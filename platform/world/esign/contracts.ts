/*
 * Makes electronic contracts for approved deals and collection contracts, gathers the signatures
 * and produces the signed paper. Creation freezes the template and the parties' names and gives
 * each party a token, which is all that the signing page needs. Signing and refusing pass the same
 * check of status, turn and seal. The last signature completes the contract, while a refusal, a
 * revocation or an expiry ends it, after which the record may get a new one. The paper is drawn
 * when it is first asked for.
 */
import { randomUUID } from 'node:crypto'
import { type Input, PREFIX, Refusal } from '../../api'
import { isSet, matches, mentions, nextId, timeText } from '../../records'
import type { Contracts } from '../contracts'
import type { Deals } from '../deals'
import type { Files } from '../files'
import type { Member, Organisation } from '../organisation'
import { pdfPaper } from './paper'
import type { EsignQuota } from './quota'
import { signature } from './sealArt'
import type { EsignSeals } from './seals'
import { type Stamp, stampedPaper } from './signedFile'
import type { EsignTemplate, EsignTemplates, TemplateSigner } from './templates'

const statusNames = { SIGNING: '签约中', COMPLETED: '已完成', REVOKED: '已作废', REFUSED: '已拒签', EXPIRED: '已过期' }

/** Who signs. */
export interface Party {
  id: string
  /** Opens this party's own page: whoever has the link signs for them. */
  token: string
  name: string
  phone: string
  roleCode: string
  roleLabel: string
  /** What they signed with, and when. */
  stamp?: Stamp
  /**
   * Empty until the party signs. Whether somebody has signed is judged by this field throughout,
   * not by the stamp.
   */
  signTime: string
}

/** A contract that its parties sign on the phone, made of a template as it was then. */
export interface EsignContract {
  id: string
  companyId: string
  contractNo: string
  bizType: EsignTemplate['bizType']
  /** The deal or the collection contract that it belongs to. */
  recordId: string
  /** What stands in it, however that record changes. */
  reportCode: string
  propertySummary: string
  /** Ten thousand yuan. */
  transactionPrice: number
  taskTitle: string
  /**
   * SIGNING is the one status that can still change; the other four are final.
   */
  status: keyof typeof statusNames
  createTime: string
  /** The paper, and in the order of signing who puts a stamp where. */
  template: EsignTemplate
  /**
   * In the order of the template's sorted signers, which `stampOf` relies on to find a party's
   * places by index.
   */
  parties: Party[]
  /** The signed paper, once somebody asked for it: a file id. */
  signedFileId: string
}

interface Address {
  villageName: string
  buildingNo: string
  unitNo: string
  houseNo: string
}
/**
 * An empty building or unit drops out together with its suffix: building "3", no unit and house
 * "501" give "3幢501" after the village name and a space.
 */
const addressText = ({ villageName, buildingNo, unitNo, houseNo }: Address): string =>
  [villageName, `${buildingNo && `${buildingNo}幢`}${unitNo && `${unitNo}单元`}${houseNo}`].filter(Boolean).join(' ')

/**
 * Sorts a copy, since `sort` would reorder the template's own list. Equal numbers keep their
 * order, so creating and stamping arrive at the same sequence.
 */
const inOrder = (signers: TemplateSigner[]): TemplateSigner[] => [...signers].sort((one, other) => one.sortNo - other.sortNo)

export function createEsignContracts(
  files: Files, organisation: Organisation, templates: EsignTemplates, deals: Deals, agreements: Contracts, quota: EsignQuota, seals: EsignSeals,
) {
  /** Newest first. */
  const contracts: EsignContract[] = []

  // A record can have several contracts over time. New ones go in front, so the first hit is the
  // one that counts.
  const latest = (recordId: string) => contracts.find((each) => each.recordId === recordId)
  const find = (id: unknown, { companyId }: Member): EsignContract => {
    const contract = contracts.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!contract) throw new Refusal('电子合同不存在')
    return contract
  }

  /** The record that the contract is made for, and what it says of the parties. */
  const subject = ({ transactionId, agreementId }: Input, member: Member) => {
    // A collection contract goes first when both ids are sent. Either way the result has the same
    // fields for `create`, and the spread record supplies the id and the owner.
    if (isSet(agreementId)) {
      const agreement = agreements.find(agreementId, member)
      if (agreement.status !== 'INIT') throw new Refusal('仅履约中/续约中的收房合同可发起签约')
      const { agreementNo: reportCode, priceTotal: price } = agreement
      // A collection contract has no buyer, so the customer's name and phone are empty.
      return { ...agreement, bizType: 'AGREEMENT', customName: '', customPhone: '', reportCode, price, propertySummary: addressText(agreement) }
    }
    const deal = deals.find(transactionId, member)
    if (deal.status !== 'REVIEWED') throw new Refusal('仅已审核成交单可发起签约')
    return { ...deal, bizType: 'TRANSACTION', price: deal.transactionPrice, propertySummary: addressText(deal) }
  }

  const signedCount = ({ parties }: EsignContract): number => parties.filter((each) => each.signTime).length
  const signer = ({ companyId }: EsignContract, { id, name, phone, roleCode, roleLabel, signTime }: Party) => {
    // The company counts as verified through its seal authorisation, even before it signs; a
    // person counts as verified by having signed.
    const isVerified = roleCode === 'COMPANY' ? seals.isAuthorised(companyId) : Boolean(signTime)
    return {
      id, name, phone, roleCode, roleLabel, authStatus: isVerified ? '2' : '0', authStatusName: isVerified ? '已实名' : '未实名',
      signStatus: signTime ? '2' : '0', signStatusName: signTime ? '已签署' : '待签署',
    }
  }

  /** Why this party can't sign now; nothing when they can. */
  const obstacle = ({ status, parties, template, companyId }: EsignContract, party: Party): string => {
    // Comes before the status, so somebody who has signed is told so even when the contract has
    // since ended.
    if (party.signTime) return '您已完成签署'
    if (status !== 'SIGNING') return `合同${statusNames[status]}，无法签署`
    // Matters for sort type "1" alone, where parties sign one after another: if the first of three
    // has signed, the third is told to wait for the second. Otherwise the order is free.
    const before = parties.slice(0, parties.indexOf(party)).find((each) => !each.signTime)
    if (template.sortType === '1' && before) return `请等待${before.roleLabel}先签署`
    if (party.roleCode === 'COMPANY' && !seals.default(companyId)) return '公司还没有印章，请先在签章管理中生成'
    return ''
  }
  const open = (token: unknown) => {
    // Searches the contracts of all companies, because whoever signs need not be a member; the
    // token alone decides which contract and party are meant.
    const contract = contracts.find((each) => each.parties.some((party) => party.token === token))
    if (!contract) throw new Refusal('签署链接无效')
    return { contract, party: contract.parties.find((party) => party.token === token)! }
  }
  const ready = (token: unknown) => {
    const { contract, party } = open(token)
    const reason = obstacle(contract, party)
    if (reason) throw new Refusal(reason)
    return { contract, party }
  }
  /** A company uses its seal, a person writes the name. A place that goes by a keyword is not looked for. */
  const stampOf = (contract: EsignContract, party: Party): Stamp => {
    // Party and signer are paired by position. That holds because the contract keeps its own copy
    // of the template and `create` sorted it in the same way.
    const { areasJson } = inOrder(contract.template.signers)[contract.parties.indexOf(party)]
    // The seal is sure to exist here, since `ready` has already refused a company without one.
    const seal = party.roleCode === 'COMPANY' ? seals.default(contract.companyId)! : undefined
    return { areas: areasJson ? JSON.parse(areasJson) : [], look: seal ? seal.art ?? files.at(files.path(seal.fileId))!.data : signature(party.name) }
  }
  /** A text document is not laid out here: its paper names who signed what, and when. */
  const draw = ({ template, taskTitle, contractNo, propertySummary, parties }: EsignContract): Buffer | Promise<Buffer> => {
    // A document that lies elsewhere on the web can't be stamped here.
    const document = /^\d+$/.test(template.fileId) ? files.at(files.path(template.fileId))!.data : undefined
    // A PDF keeps its own pages and gets the stamps of all parties on it. Any other document falls
    // through to a new page that lists the signatures as text.
    if (document && template.fileSuffix.toLowerCase() === 'pdf') return stampedPaper(document, parties.flatMap(({ stamp }) => stamp ?? []))
    const signatures = parties.map(({ roleLabel, name, signTime }) => `${roleLabel}：${name}  ${signTime} 签署`)
    return pdfPaper([[taskTitle, '', `合同编号：${contractNo}`, `房屋标的：${propertySummary}`, '', ...signatures]])
  }

  const end = (contract: EsignContract, status: 'REVOKED' | 'EXPIRED') => {
    // Guards both ways of ending, so a completed or refused contract can't be revoked or expire
    // afterwards.
    if (contract.status !== 'SIGNING') throw new Refusal('该合同已结束')
    contract.status = status
  }

  return {
    all: contracts, find, open, obstacle,
    record: (contract: EsignContract) => {
      // The template, the company and the file id stay inside, and the parties go out through
      // `signer`, which leaves out their tokens and stamps.
      const { companyId: _, recordId, template: __, signedFileId: ___, parties, bizType, ...fields } = contract
      return {
        ...fields, bizType, [bizType === 'AGREEMENT' ? 'agreementId' : 'transactionId']: recordId, statusName: statusNames[contract.status],
        signedCount: signedCount(contract), signerTotal: parties.length, signers: parties.map((party) => signer(contract, party)),
      }
    },
    /** What the page of a deal or a collection contract reads. */
    summary(recordId: string) {
      // Speaks of the newest contract alone: after a new start, the revoked or refused one before
      // it no longer shows here.
      const contract = latest(recordId)
      if (!contract) return { status: 'NONE', statusName: '未创建' }
      const { id: contractId, status, contractNo, propertySummary, transactionPrice } = contract
      return { contractId, status, statusName: statusNames[status], contractNo, propertySummary, transactionPrice }
    },
    list: ({ companyId }: Member, { status, keyword }: Input): EsignContract[] => contracts.filter((each) =>
      each.companyId === companyId && matches(status, each.status) && mentions(keyword, each.contractNo, each.reportCode, each.propertySummary)),

    /** `isAgain`: in place of one that came to nothing. */
    create(member: Member, input: Input, isAgain = false): EsignContract {
      const { id: recordId, bizType, ownerName, ownerPhone, customName, customPhone, reportCode, price, propertySummary } = subject(input, member)
      const former = latest(recordId)
      // A running or completed contract blocks the record; a revoked, refused or expired one may
      // be replaced.
      if (former?.status === 'SIGNING' || former?.status === 'COMPLETED') throw new Refusal('已有电子合同，不能重复创建')
      // The two ways in exclude each other: a first contract must not find a former one, and a
      // renewed one must.
      if (isAgain !== Boolean(former)) throw new Refusal(isAgain ? '还没有电子合同，请先创建' : '已有电子合同，请重新创建')
      const template = templates.find(input.templateId, member)
      if (template.status !== 'ENABLED' || template.bizType !== bizType) throw new Refusal('合同模版不可用')
      // Stands after the checks above, so a request refused by them uses up none of the company's
      // quota.
      quota.use(member.companyId)

      const id = nextId()
      // Keyed by the role codes of the template's signers. The names and phones are copied into
      // the parties, so later changes to the record leave the contract as it was.
      const people: Record<string, Pick<Party, 'name' | 'phone'>> = {
        OWNER: { name: ownerName, phone: ownerPhone }, CUSTOM: { name: customName, phone: customPhone },
        COMPANY: { name: organisation.company(member.companyId)!.companyName, phone: organisation.user(member.userId)!.phone },
      }
      const parties = inOrder(template.signers).map(({ roleCode, roleLabel }): Party =>
        ({ ...people[roleCode], id: nextId(), token: randomUUID(), roleCode, roleLabel, signTime: '' }))
      // The number is "DZ", the day without dashes and the id: on 2024-05-01 it starts with
      // "DZ20240501". The template is cloned deeply, so editing it later moves neither the signers
      // nor their places.
      const contract: EsignContract = {
        id, companyId: member.companyId, contractNo: `DZ${timeText().slice(0, 10).replaceAll('-', '')}${id}`, bizType: template.bizType, recordId, reportCode,
        propertySummary, transactionPrice: price, taskTitle: template.name, status: 'SIGNING', createTime: timeText(), template: structuredClone(template),
        parties, signedFileId: '',
      }
      contracts.unshift(contract)
      return contract
    },
    link(contract: EsignContract, signerId: unknown) {
      const party = contract.parties.find((each) => each.id === String(signerId))
      if (!party) throw new Refusal('签署方不存在')
      if (contract.status !== 'SIGNING') throw new Refusal('该合同已结束')
      // One page serves phone and computer, so both fields carry the same address.
      const address = `${files.origin}${PREFIX}/esign/sign?token=${party.token}`
      return { signH5Url: address, signPCUrl: address }
    },
    /** By whom the link was sent to. The last one completes the contract. */
    sign(token: unknown): void {
      const { contract, party } = ready(token)
      // Stamp and time are set together, after the check. The stamp keeps the look of the seal or
      // name as it was at signing, whatever the company's default seal is later.
      Object.assign(party, { stamp: stampOf(contract, party), signTime: timeText() })
      if (signedCount(contract) === contract.parties.length) contract.status = 'COMPLETED'
    },
    refuse(token: unknown): void {
      // Open under the same conditions as signing, so a party who has signed can't refuse any
      // more. One refusal ends the contract for all parties.
      ready(token).contract.status = 'REFUSED'
    },
    /** Nobody has signed it then. */
    revoke(contract: EsignContract): void {
      // Ends the contract first: if that is refused, the signatures below stay untouched.
      end(contract, 'REVOKED')
      for (const party of contract.parties) Object.assign(party, { stamp: undefined, signTime: '' })
    },
    /** The time for signing runs out. */
    expire: (contract: EsignContract): void => end(contract, 'EXPIRED'),

    async file(contract: EsignContract) {
      if (contract.status !== 'COMPLETED') throw new Refusal('合同尚未签署完成')
      // The id is kept, so later requests get the same file instead of a new drawing. When the
      // drawing is rejected nothing is stored, and the next request tries again.
      contract.signedFileId ||= await Promise.resolve(draw(contract)).then((paper) => files.add('application/pdf', paper).fileId, () => {
        throw new Refusal('合同文件无法读取')
      })
      return { fileUrl: files.url(contract.signedFileId), fileName: `${contract.taskTitle}_${contract.contractNo}.pdf`, contractNo: contract.contractNo }
    },
  }
}

export type EsignContracts = ReturnType<typeof createEsignContracts>
