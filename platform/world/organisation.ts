import { randomUUID } from 'node:crypto'
import { Refusal } from '../api'
import { nextId, timeText } from '../records'
import type { Files } from './files'
import type { Places } from './places'

export interface User {
  id: string
  phone: string
  /** Empty for an account made with WeChat or Apple, until its owner sets one. */
  password: string
  nickname: string
  /** Empty until the identity is certified. */
  realName: string
  idCardNo: string
  /** A file id. */
  avatar: string
  /** 0 male, 1 female. */
  sex: 0 | 1
  /** "DELETED" while the account is being closed. */
  userStatus: 'NORMAL' | 'DELETED'
  wechatId: string
  appleId: string
  intro: string
  wechat: string
  email: string
  /** Which name others see: 0 the real name, 1 the nickname. */
  profileNicknameShow: 0 | 1
  masterCompanyId: string
  profileHomepageWechatChannels: string
  profileHomepageDouyin: string
  profileHomepageXiaohongshu: string
  /** The arranged workspace menu as JSON text. */
  menu: string
}

export interface Company {
  companyId: string
  /** Six digits by which people find the company. */
  companyCode: string
  companyName: string
  companyShortName: string
  companyType: string
  /** A file id. */
  companyAvatar: string
  registeredAddress: string
  cityId: string
  licenceNo: string
  /** 1: people may apply with the company's number. */
  joinByCodeFlag: 0 | 1
  aiAssistantFlag: 0 | 1
  /** File ids of the QR codes of the company's WeChat group. */
  wxChatImgList: string[]
}

export interface Department {
  id: string
  companyId: string
  /** Empty for the root. */
  pid: string
  orgName: string
}

/** A branch of a company, with the field names of the app's store form. */
export interface Store {
  id: string
  companyId: string
  storeName: string
  storeAddress: string
  storeLocation: string
  storeLeader: string
  storePhone: string
  storePosX: string
  storePosY: string
  cityId: string
  areaId: string
  /** Ids joined by ",". */
  businessVillageId: string
  /** File ids. */
  storeIntroPicList: string[]
}

/** A user's membership of one company. Its id is the company-user id. */
export interface Member {
  id: string
  userId: string
  companyId: string
  orgId: string
  storeId: string
  /** A key of `roles`. */
  roleId: string
  workPhone: string
  /** When the work phone was changed. */
  workPhoneChanges: number[]
  joinTime: string
  industryWorkingAge: number
  userRatingScore: number
  creditRatingScore: number
}

export interface Session {
  token: string
  userId: string
  companyId?: string
}

/** A WeChat or Apple account that has signed in and has no account on the platform yet. */
interface Stranger {
  key: 'wechatId' | 'appleId'
  id: string
}

export const FOUNDER = '2'
export const ADMINISTRATOR = '9'
export const AGENT = '3'

export const roles: Record<string, { roleName: string; roleCode: string; duty: string }> = {
  [FOUNDER]: { roleName: '创始人', roleCode: 'COMPANY_OWNER', duty: '创建人' },
  [ADMINISTRATOR]: { roleName: '管理员', roleCode: 'COMPANY_ADMIN', duty: '管理员' },
  [AGENT]: { roleName: '经纪人', roleCode: 'AGENT', duty: '经纪人' },
  4: { roleName: '店长', roleCode: 'STORE_MANAGER', duty: '店长' },
  5: { roleName: '财务', roleCode: 'FINANCE', duty: '财务' },
  6: { roleName: '人事', roleCode: 'PERSONNEL', duty: '人事' },
}

export const companyTypes: Record<string, string> = {
  DECORATION_AGENT: '房产经纪业务', NEW_HOUSE_AGENT: '新房代理业务', APARTMENT_AGENT: '公寓/租赁托管业务',
}

/** Users, companies with their departments, stores and members, and who is signed in. */
export function createOrganisation(files: Files, places: Places) {
  const users: User[] = []
  const companies: Company[] = []
  const departments: Department[] = []
  const stores: Store[] = []
  const members: Member[] = []
  const sessions = new Map<string, Session>()
  const strangers = new Map<string, Stranger>()

  const addUser = (phone: string, realName = '', more: Partial<User> = {}): User => {
    const user: User = {
      id: nextId(), phone, password: '', nickname: realName || `用户${phone.slice(-4)}`, realName, idCardNo: '', avatar: '', sex: 0,
      userStatus: 'NORMAL', wechatId: '', appleId: '', intro: '', wechat: '', email: '', profileNicknameShow: 0, masterCompanyId: '',
      profileHomepageWechatChannels: '', profileHomepageDouyin: '', profileHomepageXiaohongshu: '', menu: '', ...more,
    }
    users.push(user)
    return user
  }
  const addDepartment = (companyId: string, orgName: string, pid = ''): Department => {
    const department: Department = { id: nextId(), companyId, pid, orgName }
    departments.push(department)
    return department
  }
  const addCompany = (fields: Partial<Company> & Pick<Company, 'companyName' | 'companyShortName' | 'cityId'>): Company => {
    const company: Company = {
      companyId: nextId(), companyCode: String(600_001 + companies.length), companyType: 'DECORATION_AGENT', companyAvatar: '',
      registeredAddress: '', licenceNo: '', joinByCodeFlag: 1, aiAssistantFlag: 1, wxChatImgList: [], ...fields,
    }
    companies.push(company)
    addDepartment(company.companyId, company.companyShortName)
    return company
  }
  const addMember = (user: User, company: Company, fields: Partial<Member> = {}): Member => {
    const member: Member = {
      id: nextId(), userId: user.id, companyId: company.companyId, orgId: rootOf(company.companyId).id, storeId: '', roleId: AGENT,
      workPhone: '', workPhoneChanges: [], joinTime: timeText(), industryWorkingAge: 0, userRatingScore: 0, creditRatingScore: 0, ...fields,
    }
    members.push(member)
    return member
  }

  const user = (id: unknown) => users.find((each) => each.id === String(id))
  const userByPhone = (phone: unknown) => users.find((each) => each.phone === String(phone))
  const company = (id: unknown) => companies.find((each) => each.companyId === String(id))
  const department = (id: unknown) => departments.find((each) => each.id === String(id))
  const rootOf = (companyId: string) => departments.find((each) => each.companyId === companyId && !each.pid)!
  const member = (companyUserId: unknown) => members.find((each) => each.id === String(companyUserId))
  const membersOf = (companyId: string | undefined) => members.filter((each) => each.companyId === companyId)
  const memberIn = (userId: unknown, companyId: unknown) =>
    members.find((each) => each.userId === String(userId) && each.companyId === String(companyId))
  const userOf = (session: Session) => user(session.userId)!
  const memberOf = (session: Session) => memberIn(session.userId, session.companyId)
  const isManager = (member: Member) => [FOUNDER, ADMINISTRATOR].includes(member.roleId)

  const signIn = (who: User): Session => {
    const session: Session = { token: randomUUID(), userId: who.id, companyId: members.find((each) => each.userId === who.id)?.companyId }
    sessions.set(session.token, session)
    return session
  }

  /** A member as lists, cards and the signed-in user's own record show them. */
  const memberRecord = (member: Member) => {
    const who = user(member.userId)!
    const { companyName, companyShortName, companyAvatar, registeredAddress, cityId } = company(member.companyId)!
    const { workPhoneChanges: _, ...fields } = member
    const orgName = department(member.orgId)?.orgName ?? ''
    const store = stores.find((each) => each.id === member.storeId)
    return {
      ...fields, ...roles[member.roleId], companyUserId: member.id,
      companyName, companyShortName, companyAvatar: files.url(companyAvatar), registeredAddress,
      cityId, companyCityId: cityId, cityName: places.city(cityId)?.name ?? '',
      storeName: store?.storeName ?? '', storeAddress: store?.storeAddress ?? '', orgName, department: orgName, message: [orgName, roles[member.roleId].duty].join(' · '),
      phone: who.phone, nickname: who.nickname, realName: who.realName, avatar: files.url(who.avatar), sex: who.sex,
      intro: who.intro, wechat: who.wechat, email: who.email, profileNicknameShow: who.profileNicknameShow,
    }
  }

  /** The signed-in user with their membership of the current company. Never a secret. */
  const userRecord = (session: Session) => {
    const { password: _, idCardNo: __, wechatId, appleId, menu: ___, ...who } = userOf(session)
    const member = memberOf(session)
    return {
      ...who, avatar: files.url(who.avatar), certFlag: who.realName ? 1 : 0, isBindWechat: Boolean(wechatId), isBindApple: Boolean(appleId),
      companyUserId: member?.id, companyUser: member && memberRecord(member), platBUser: member && { roleName: roles[member.roleId].roleName },
      viraVUser: { profileHomepageWechatChannels: who.profileHomepageWechatChannels },
    }
  }

  /** The companies of a user, as the app lists them. */
  const companiesOf = (userId: string) =>
    members.filter((each) => each.userId === userId).map((member) => {
      const { wxChatImgList: _, ...fields } = company(member.companyId)!
      return {
        ...fields, companyAvatar: files.url(fields.companyAvatar), cityName: places.city(fields.cityId)?.name ?? '',
        companyPermList: [roles[member.roleId].roleCode], roleId: member.roleId, companyUserId: member.id, companyUser: memberRecord(member),
      }
    })

  return {
    users, companies, departments, stores, members,
    addUser, addCompany, addDepartment, addMember,
    user, company, department, rootOf, membersOf, memberIn, userOf, memberOf, memberRecord, userRecord, companiesOf,
    member,
    /** As `memberRecord`, for somebody who may have left. */
    person(companyUserId: unknown) {
      const found = member(companyUserId)
      return found && memberRecord(found)
    },
    userByPhone,
    isManager,
    assertManager(member: Member) {
      if (!isManager(member)) throw new Refusal('仅创建人和管理员有权限操作！')
    },
    managersOf: (companyId: string) => membersOf(companyId).filter(isManager),

    leave(member: Member) {
      if (member.roleId === FOUNDER) throw new Refusal('创建人无法退出')
      members.splice(members.indexOf(member), 1)
    },

    signIn,
    session: (token: string) => sessions.get(token),
    endSession: (token: string) => sessions.delete(token),
    /** Every token of a phone number stops working, as if it had expired. */
    expire(phone: string) {
      const userId = userByPhone(phone)?.id
      for (const [token, session] of sessions) if (session.userId === userId) sessions.delete(token)
    },
    /** A token that names a WeChat or Apple account until it is registered. */
    greetStranger(stranger: Stranger): string {
      const token = randomUUID()
      strangers.set(token, stranger)
      return token
    },
    stranger: (token: string) => strangers.get(token),
    /** The phones that get pushes: push client id → user id. */
    pushClients: new Map<string, string>(),
  }
}

export type Organisation = ReturnType<typeof createOrganisation>
