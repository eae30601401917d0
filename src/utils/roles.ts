import { toast } from './feedback'
import { readStored } from './storage'

type Role = 'founder' | 'admin' | 'companyUser'

interface StoredUser {
  companyUser?: { id?: string | number; roleId?: string | number } | null
}

let renewRole: () => unknown = () => undefined

/** What was refused may have been allowed meanwhile: `renew` asks for the user's role, and the next try goes by it. */
export function onRefusal(renew: () => unknown): void {
  renewRole = renew
}

/**
 * Whether the signed-in user may do what a role allows: the company's founder, its administrators (the founder is
 * one), or the company user with this id (administrators may act for everyone). Nobody may without a company.
 */
export function getIsPermission(kind: Role, id?: string | number): boolean {
  const isAllowed = mayAs(kind, id)
  if (!isAllowed) renewRole()
  return isAllowed
}

function mayAs(kind: Role, id?: string | number): boolean {
  const member = readStored<StoredUser | null>('userInfo', null)?.companyUser
  if (!member) return false
  const isFounder = String(member.roleId) === '2'
  const isAdmin = isFounder || String(member.roleId) === '9'
  if (kind === 'founder') return isFounder
  if (kind === 'admin') return isAdmin
  return kind === 'companyUser' && (isAdmin || (id !== undefined && String(member.id) === String(id)))
}

/** Does what only the company's founder and its administrators may, or says so. */
export function asManager(action: () => void): void {
  if (getIsPermission('admin')) action()
  else toast('仅创建人和管理员有权限操作！', 'none', { duration: 2000 })
}
