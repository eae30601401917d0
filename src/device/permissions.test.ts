/*
 * Checks what the permission functions make of Android's answers by stubbing
 * plus.android.requestPermissions. The android helper builds that stub from a system version and a
 * table of answers, and records each request in order. The last test uses a stub of its own that
 * answers late, and follows the purpose card with fake timers.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { permissions, requestCameraPermission, requestNotificationPermission } from './permissions'

type Answer = 'granted' | 'deniedPresent' | 'deniedAlways'

const asked: string[] = []
const showToast = vi.fn()

function android(version: string, answers: Record<string, Answer | 'error'>) {
  const requestPermissions = ([name]: string[], done: (answer: object) => void, failed: (error: object) => void) => {
    asked.push(name)
    // 'android.permission.CAMERA' splits into three parts, and index 2 is the short name used as
    // key.
    const answer = answers[name.split('.')[2]]
    if (answer === 'error') failed({ message: 'no activity' })
    else done({ granted: [], deniedPresent: [], deniedAlways: [], [answer]: [name] })
  }
  vi.stubGlobal('plus', { os: { version }, android: { requestPermissions } })
}

beforeEach(() => {
  // Emptied in place, because the stub pushes to this same array.
  asked.length = 0
  vi.clearAllMocks()
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  vi.stubGlobal('uni', { showToast })
})

it.each([
  ['granted', undefined],
  ['deniedPresent', '您拒绝了通知授权'],
  ['deniedAlways', '您已经永久拒绝通知权限，请在应用设置中手动打开'],
  ['error', '拉起通知授权失败'],
] as const)('says what became of the notification permission: %s', async (answer, message) => {
  android('12', { POST_NOTIFICATIONS: answer })
  await requestNotificationPermission('android')
  // A granted permission yields an empty text, which must not reach showToast.
  expect(showToast.mock.calls.map(([{ title }]) => title)).toEqual(message ? [message] : [])
})

it('asks for the camera, then for the album, and speaks once', async () => {
  // The refused camera doesn't stop the second request, and both answers end in a single message.
  android('12', { CAMERA: 'deniedAlways', READ_EXTERNAL_STORAGE: 'granted' })
  await requestCameraPermission('android')
  expect(asked).toEqual(['android.permission.CAMERA', 'android.permission.READ_EXTERNAL_STORAGE'])
  expect(showToast).toHaveBeenCalledOnce()
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ title: '请同时开启相机和相册的使用权限' }))
})

it('does not complain of a storage permission that Android no longer grants', async () => {
  // Version 14 is at least 13, so the storage request answers 'granted' without ever reaching this
  // 'deniedAlways'.
  android('14', { CAMERA: 'granted', READ_EXTERNAL_STORAGE: 'deniedAlways' })
  await requestCameraPermission('android')
  expect(showToast).not.toHaveBeenCalled()
})

it('shows what a permission is for only while the system really asks', async () => {
  vi.useFakeTimers()
  const card = { drawRect: vi.fn(), drawText: vi.fn(), show: vi.fn(), close: vi.fn() }
  const answerAfter = (ms: number) => {
    const requestPermissions = ([name]: string[], done: (answer: object) => void) =>
      setTimeout(done, ms, { granted: [name], deniedPresent: [], deniedAlways: [] })
    vi.stubGlobal('plus', { os: { version: '12' }, android: { requestPermissions }, nativeObj: { View: vi.fn(() => card) } })
    return permissions.request('CAMERA', { name: '相机', text: '用于拍摄照片' })
  }
  vi.stubGlobal('uni', { getSystemInfoSync: () => ({ statusBarHeight: 24 }) })

  // 50 ms is under the 300 ms that explain() waits, so its timer is cleared before a card is
  // drawn.
  const known = answerAfter(50)
  await vi.advanceTimersByTimeAsync(1000)
  expect(await known).toBe('granted')
  expect(card.show).not.toHaveBeenCalled()

  const asked = answerAfter(5000)
  // At 1000 ms the 300 ms delay is over but the answer, due at 5000, is still out: the card must
  // be open.
  await vi.advanceTimersByTimeAsync(1000)
  expect(card.show).toHaveBeenCalledOnce()
  expect(card.close).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(5000)
  await asked
  expect(card.close).toHaveBeenCalledOnce()
  vi.useRealTimers()
})
