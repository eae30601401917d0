import { randomUUID } from 'node:crypto'
import { nextId } from '../api'

export interface User {
  id: string
  phone: string
  password: string
  nickname: string
  realName: string
  avatar: string
  userStatus: 'NORMAL' | 'DELETED'
  isBindWechat: boolean
  certFlag: 0 | 1
}

export interface Company {
  companyId: string
  companyCode: string
  companyName: string
  companyShortName: string
  cityId: string
  cityName: string
  companyPermList: string[]
}

export interface Store {
  id: string
  companyId: string
  storeName: string
  address: string
  posX: number
  posY: number
}

/** A user's membership of one company. Its id is the company-user id. */
export interface Member {
  id: string
  userId: string
  companyId: string
  storeId: string
  /** "2" founder, "9" administrator, "3" agent. */
  roleId: string
  roleName: string
  roleCode: string
  dutyName: string
}

export interface Session {
  token: string
  userId: string
  companyId?: string
}

const roles: Record<string, string> = { 2: '创始人', 9: '管理员', 3: '经纪人' }

export function createOrganisation() {
  const users: User[] = []
  const companies: Company[] = []
  const stores: Store[] = []
  const members: Member[] = []
  const sessions = new Map<string, Session>()

  const addUser = (phone: string, realName: string, more: Partial<User> = {}): User => {
    const user: User = {
      id: nextId(), phone, password: 'tessaro123', nickname: realName, realName, avatar: '', userStatus: 'NORMAL',
      isBindWechat: false, certFlag: realName ? 1 : 0, ...more,
    }
    users.push(user)
    return user
  }
  const addCompany = (companyCode: string, companyName: string, companyShortName: string, cityId: string, cityName: string): Company => {
    const company: Company = { companyId: nextId(), companyCode, companyName, companyShortName, cityId, cityName, companyPermList: [] }
    companies.push(company)
    return company
  }
  const addStore = (company: Company, storeName: string, address: string, posX: number, posY: number): Store => {
    const store: Store = { id: nextId(), companyId: company.companyId, storeName, address, posX, posY }
    stores.push(store)
    return store
  }
  const addMember = (user: User, company: Company, roleId = '3', store = stores.find((each) => each.companyId === company.companyId)): Member => {
    const member: Member = {
      id: nextId(), userId: user.id, companyId: company.companyId, storeId: store?.id ?? '', roleId,
      roleName: roles[roleId], roleCode: roleId, dutyName: roles[roleId],
    }
    members.push(member)
    return member
  }

  const signIn = (user: User): Session => {
    const session: Session = { token: randomUUID(), userId: user.id, companyId: members.find((each) => each.userId === user.id)?.companyId }
    sessions.set(session.token, session)
    return session
  }

  const userOf = (session: Session) => users.find((each) => each.id === session.userId)!
  const memberOf = (session: Session) =>
    members.find((each) => each.userId === session.userId && each.companyId === session.companyId)

  /** The record that the app knows as one company user. */
  const memberRecord = (member: Member) => {
    const user = users.find((each) => each.id === member.userId)!
    const company = companies.find((each) => each.companyId === member.companyId)!
    const store = stores.find((each) => each.id === member.storeId)
    return {
      ...member, companyName: company.companyName, companyShortName: company.companyShortName, cityId: company.cityId,
      cityName: company.cityName, storeName: store?.storeName ?? '', orgId: store?.id ?? '', orgName: store?.storeName ?? '',
      avatar: user.avatar, realName: user.realName, nickname: user.nickname, phone: user.phone,
    }
  }
  /** The signed-in user with their membership of the current company. Never the password. */
  const userRecord = (session: Session) => {
    const { password: _, ...user } = userOf(session)
    const member = memberOf(session)
    return { ...user, companyUser: member && memberRecord(member) }
  }

  const suzhou = addCompany('TS0001', '苏州安居房产经纪有限公司', '安居房产', '320500', '苏州市')
  const hangzhou = addCompany('TS0002', '杭州优家不动产有限公司', '优家不动产', '330100', '杭州市')
  const tianjin = addCompany('TS0003', '天津津门置业有限公司', '津门置业', '120000', '天津市')
  addStore(suzhou, '湖西旗舰店', '苏州市工业园区星海街200号', 120.6789, 31.3215)
  addStore(suzhou, '观前街店', '苏州市姑苏区观前街88号', 120.6226, 31.3123)
  addStore(hangzhou, '未来科技城店', '杭州市余杭区文一西路998号', 120.0003, 30.2812)
  addStore(tianjin, '小白楼店', '天津市和平区南京路66号', 117.2147, 39.1172)

  const lin = addUser('13800000001', '林晓')
  const chen = addUser('13800000002', '陈宇')
  const zhao = addUser('13800000003', '赵敏')
  const wang = addUser('13800000004', '王磊')
  addUser('13800000005', '')
  addUser('13800000006', '周宁', { userStatus: 'DELETED' })
  addMember(lin, suzhou, '2')
  addMember(lin, hangzhou, '3')
  addMember(chen, suzhou, '3')
  addMember(zhao, suzhou, '9')
  addMember(wang, suzhou, '3', stores[1])
  addMember(wang, tianjin, '2')

  return {
    users, companies, stores, members,
    addUser, addCompany, addStore, addMember, signIn, userOf, memberOf, memberRecord, userRecord,
    session: (token: string) => sessions.get(token),
    endSession: (token: string) => sessions.delete(token),
    /** Every token of a phone number stops working, as if it had expired. */
    expire(phone: string) {
      const user = users.find((each) => each.phone === phone)
      for (const [token, session] of sessions) if (session.userId === user?.id) sessions.delete(token)
    },
    /** The companies of a user, as the app lists them. */
    companiesOf: (userId: string) =>
      members.filter((each) => each.userId === userId).map((member) => companies.find((each) => each.companyId === member.companyId)!),
    membersOf: (companyId: string | undefined) => members.filter((each) => each.companyId === companyId),
  }
}

export type Organisation = ReturnType<typeof createOrganisation>
