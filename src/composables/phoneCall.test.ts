import { beforeEach, expect, it, vi } from 'vitest'
import { calls } from '@/device/calls'
import { DeviceError } from '@/device/errors'
import { permissions } from '@/device/permissions'
import { requestMakePhoneCall } from './phoneCall'

let platform: string
let dialog: { content: string; showCancel?: boolean } | undefined
const navigateTo = vi.fn()
const showToast = vi.fn()
const dial = vi.spyOn(calls, 'dial')
const request = vi.spyOn(permissions, 'request')

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  vi.spyOn(permissions, 'check').mockResolvedValue(false)
  dial.mockResolvedValue()
  dialog = undefined
  platform = 'android'
  vi.stubGlobal('uni', {
    navigateTo,
    showToast,
    getStorageSync: () => platform,
    showModal: (options: UniApp.ShowModalOptions) => {
      dialog = { content: options.content ?? '', showCancel: options.showCancel }
      options.success?.({ confirm: true, cancel: false })
    },
  })
})

it('calls the digits alone, and leaves the asking to the phone', async () => {
  platform = 'ios'
  await requestMakePhoneCall('138 0013-8000')
  expect(dial).toHaveBeenCalledWith('13800138000')
  expect(request).not.toHaveBeenCalled()
})

it('calls on Android once the user has agreed', async () => {
  request.mockResolvedValue('granted')
  await requestMakePhoneCall('138 0013-8000')
  expect(dial).toHaveBeenCalledWith('138 0013-8000')
})

it('leads to the guide when the user has refused', async () => {
  request.mockResolvedValue('refusedForGood')
  await requestMakePhoneCall('13800138000')
  expect(dial).not.toHaveBeenCalled()
  expect(dialog?.content).toBe('您尚未打开权限,是否需要查看如何打开手机通话权限')
  expect(navigateTo).toHaveBeenCalledWith(expect.objectContaining({ url: '/pages/other/authorize' }))
})

it('says so when the phone does not even ask', async () => {
  request.mockRejectedValue(new DeviceError('failed'))
  await requestMakePhoneCall('13800138000')
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ title: '申请权限失败', icon: 'error' }))
})

it('shows the number when it cannot be called', async () => {
  platform = 'ios'
  dial.mockRejectedValue(new DeviceError('unavailable'))
  await requestMakePhoneCall('138 0013-8000')
  expect(dialog).toEqual({ content: '无法拨打电话，请手动拨打：138 0013-8000', showCancel: false })
})
