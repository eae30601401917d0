import type { HouseRole, ZxdmHouse } from '@/api/consignmentHouse'
import type { Id } from '@/api/types'

const labels: Record<HouseRole, string> = { publish: '录房人', agreement: '收房人', agent: '代理人', transaction: '成交人' }

export interface HousePerson {
  role: HouseRole
  label: string
  /** The company-user id. */
  id?: Id
  name?: string
  company?: string
  phone?: string
  avatar?: string
}

/** Who holds these roles of a house. Of a role that nobody holds only the label is there. */
export const housePeople = (house: Partial<ZxdmHouse>, ...roles: HouseRole[]): HousePerson[] =>
  roles.map((role) => ({
    role,
    label: labels[role],
    id: house[`${role}CompanyUserId`],
    name: house[`${role}UserName`],
    company: role === 'transaction' ? house.transactionCompanyName : house[`${role}CompanyShortName`],
    phone: house[`${role}UserPhone`],
    avatar: house[`${role}UserAvatar`],
  }))
