/*
 * Records who knows whom, in memory, and the applications that lead to a friendship. A tie has a
 * direction: what one person keeps about another is one map entry, so a friendship is two entries,
 * while colleagues count as friends through their shared company without any. An application
 * starts as INIT in apply, which also leaves a notice for the person asked, and decide settles it,
 * writing both ties on a PASS. Cards are built from the person found, the reader's tie to them and
 * the friendship check.
 */
import { Refusal } from '../api'
import { mentions, nextId, timeText } from '../records'
import type { ApprovalStatus } from './applications'
import type { Files } from './files'
import type { Notices } from './notices'
import type { Organisation } from './organisation'

/** Somebody who uses the mini-program. Their id stands where an agent has a company-user id. */
export interface Customer {
  id: string
  nickname: string
  phone: string
  /** A file id. */
  avatar: string
}

/** What one person keeps about another. */
interface Tie {
  /**
   * Stands on both sides after befriend. Colleagues count as friends even where this is false.
   */
  isFriend: boolean
  /** The name that they gave the other. */
  markInfo: string
  markDesc: string
  /** The other's messages are refused. */
  isBlocked: boolean
}

export interface FriendApplication {
  id: string
  /** The company-user ids of who asks and of who is asked. */
  applyUserId: string
  askedUserId: string
  approvalDesc: string
  /**
   * INIT until decide turns it into PASS or REJECT, after which it is final.
   */
  approvalStatus: ApprovalStatus
  createTime: string
}

/** By these, the app tells a customer from an agent. */
const CUSTOMER = { companyId: '1', companyName: '', companyShortName: '', orgCategory: 'PLAT_C' }

/**
 * One object answers for all pairs without an entry, so it must not be written to; setTie copies
 * it instead.
 */
const NO_TIE: Readonly<Tie> = { isFriend: false, markInfo: '', markDesc: '', isBlocked: false }

/** Who knows whom. People are named by their company-user ids throughout. */
export function createContacts(files: Files, organisation: Organisation, notices: Notices) {
  const customers: Customer[] = []
  const applications: FriendApplication[] = []
  const ties = new Map<string, Tie>()

  const tie = (from: string, to: string): Readonly<Tie> => ties.get(`${from}>${to}`) ?? NO_TIE
  // Merges into a fresh object, so fields that aren't passed keep their values and a tie read
  // earlier doesn't change. Direction matters: a call from "5" to "7" writes "5>7" and leaves
  // "7>5" alone.
  const setTie = (from: string, to: string, fields: Partial<Tie>) => ties.set(`${from}>${to}`, { ...tie(from, to), ...fields })

  /** An agent or a customer, as everybody sees them. */
  const find = (id: unknown) => {
    // Agents are looked up before customers, and both answers have the same shape, so callers
    // needn't know which kind they got.
    const member = organisation.member(id)
    if (member) {
      const { nickname, realName, avatar, phone, companyId, companyName, companyShortName, intro, message } = organisation.memberRecord(member)
      return { companyUserId: member.id, nickname, realName, avatar, phone, companyId, companyName, companyShortName, intro, message, orgCategory: 'PLAT_B' }
    }
    const customer = customers.find((each) => each.id === String(id))
    if (!customer) return undefined
    const { nickname, phone, avatar } = customer
    return { companyUserId: customer.id, nickname, realName: '', avatar: files.url(avatar), phone, intro: '', message: '', ...CUSTOMER }
  }
  // Like find, but an unknown id is refused instead of giving undefined.
  const person = (id: unknown) => {
    const found = find(id)
    if (!found) throw new Refusal('联系人不存在')
    return found
  }
  const areColleagues = (one: string, other: string) => {
    const company = organisation.member(one)?.companyId
    // Customers have no company here. Without the Boolean check, two of them would compare
    // undefined with undefined and pass as colleagues.
    return Boolean(company) && company === organisation.member(other)?.companyId
  }
  // People count as their own friends, so they see their own phone number on their card. Only the
  // tie from one to other is read, which is enough while both directions are set together.
  const areFriends = (one: string, other: string) => one === other || areColleagues(one, other) || tie(one, other).isFriend
  const befriend = (one: string, other: string) => {
    setTie(one, other, { isFriend: true })
    setTie(other, one, { isFriend: true })
  }

  return {
    customers, applications, tie, setTie, find, person, areFriends, befriend,
    addCustomer(nickname: string, phone: string, avatar = ''): Customer {
      const customer = { id: nextId(), nickname, phone, avatar }
      customers.push(customer)
      return customer
    },
    /** The card of a person, with what the reader keeps about them. Only friends learn the phone number. */
    card(reader: string, id: unknown) {
      const who = person(id)
      const { markInfo, markDesc } = tie(reader, who.companyUserId)
      // Uses the id of the person found, since the one passed in may be a number, which would
      // never be strictly equal to the reader's string.
      const isFriend = areFriends(reader, who.companyUserId)
      return { ...who, id: who.companyUserId, phone: isFriend ? who.phone : '', markInfo, markDesc, friendFlag: isFriend ? 1 : 0 }
    },
    /** The friends outside the own company: agents, and customers. */
    friendsOf(id: string) {
      // Reads the stored tie and not areFriends, so being colleagues alone lists nobody.
      const isTied = (other: { id: string }) => tie(id, other.id).isFriend
      return { agents: organisation.members.filter(isTied).map((each) => each.id), customers: customers.filter(isTied).map((each) => each.id) }
    },
    search: (keyword: unknown): string[] => [
      ...organisation.members.filter((each) => {
        // Relies on every member having a user; destructuring would throw for one without.
        const { phone, nickname, realName } = organisation.user(each.userId)!
        return mentions(keyword, phone, nickname, realName)
      }),
      ...customers.filter((each) => mentions(keyword, each.phone, each.nickname)),
    ].map((each) => each.id),

    apply(applyUserId: string, askedUserId: string, approvalDesc = '', createTime = timeText()): FriendApplication {
      // Called only for its refusal of an unknown id.
      person(askedUserId)
      if (applyUserId === askedUserId) throw new Refusal('不能添加自己为好友')
      if (areFriends(applyUserId, askedUserId)) throw new Refusal('你们已经是好友了')
      // Only an undecided application in the same direction blocks a new one, so somebody who was
      // rejected may ask again.
      const isWaiting = (each: FriendApplication) =>
        each.approvalStatus === 'INIT' && each.applyUserId === applyUserId && each.askedUserId === askedUserId
      if (applications.some(isWaiting)) throw new Refusal('申请正在审核中，请勿重复提交')
      const application: FriendApplication = { id: nextId(), applyUserId, askedUserId, approvalDesc, approvalStatus: 'INIT', createTime }
      applications.push(application)
      notices.add(askedUserId, `SYS_${application.id}`)
      return application
    },
    decide(application: FriendApplication, approvalStatus: unknown) {
      if (application.approvalStatus !== 'INIT') throw new Refusal('该申请已处理')
      if (approvalStatus !== 'PASS' && approvalStatus !== 'REJECT') throw new Refusal('审批结果不正确')
      application.approvalStatus = approvalStatus
      if (approvalStatus === 'PASS') befriend(application.applyUserId, application.askedUserId)
    },
    unfriend(one: string, other: string) {
      if (areColleagues(one, other)) throw new Refusal('企业好友无法删除')
      // Whoever ends the friendship also loses their remarks and block on the other, whose own
      // remarks and block stay.
      setTie(one, other, { ...NO_TIE })
      setTie(other, one, { isFriend: false })
    },
  }
}

export type Contacts = ReturnType<typeof createContacts>
