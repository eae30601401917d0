import { beforeEach, expect, it, vi } from 'vitest'
import { type PermissionAnswer, permissions } from '@/device/permissions'
import { askPermission, requirePermission } from './askPermission'

const showToast = vi.fn()
const request = vi.spyOn(permissions, 'request')

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(permissions, 'check').mockResolvedValue(false)
  vi.stubGlobal('uni', { showToast, getStorageSync: () => 'android' })
})

it.each<[PermissionAnswer, boolean, string[]]>([
  ['granted', true, []],
  ['refused', false, ['您拒绝了位置授权']],
  ['refusedForGood', false, ['您已经永久拒绝位置权限，请在应用设置中手动打开']],
])('asks once, and says what is missing to whoever has tapped: %s', async (answer, isGranted, messages) => {
  request.mockResolvedValue(answer)
  expect(await askPermission('ACCESS_FINE_LOCATION')).toBe(isGranted)
  expect(showToast).not.toHaveBeenCalled()
  expect(await requirePermission('ACCESS_FINE_LOCATION')).toBe(isGranted)
  expect(request).toHaveBeenCalledTimes(2)
  expect(showToast.mock.calls.map(([{ title }]) => title)).toEqual(messages)
})
