import { expect, it, vi } from 'vitest'
import { getIsPermission } from './roles'

it.each([
  ['the founder', { companyUser: { id: 7, roleId: '2' } }, [true, true, true, true]],
  ['an administrator', { companyUser: { id: 7, roleId: '9' } }, [false, true, true, true]],
  ['a member', { companyUser: { id: 7, roleId: '5' } }, [false, false, true, false]],
  ['a user without a company', {}, [false, false, false, false]],
  ['nobody', null, [false, false, false, false]],
])('tells what %s may do', (_, user, [founder, admin, own, others]) => {
  vi.stubGlobal('uni', { getStorageSync: () => user })
  expect(getIsPermission('founder')).toBe(founder)
  expect(getIsPermission('admin')).toBe(admin)
  expect(getIsPermission('companyUser', '7')).toBe(own)
  expect(getIsPermission('companyUser', '8')).toBe(others)
})
