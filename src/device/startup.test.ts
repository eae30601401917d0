import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useCountersStore } from '@/store/counters'
import { provideToken } from '@/utils/credentials'
import { startDevice } from './startup'

type Heard = (message: { type: string; data: unknown }) => void

const storage = new Map<string, unknown>()
const listeners: Heard[] = []
const navigateTo = vi.fn()
const setBadgeNumber = vi.fn()
let route = 'pages/login/index'
let query = {}
let system = { uniPlatform: 'app', platform: 'android', appVersion: '1.2.0' }

const pushed = (type: string, data: unknown) => listeners.forEach((listener) => listener({ type, data }))
const payload = { sessionType: 'SINGLE', roomNo: '12&34', publishCompanyUserId: 34 }

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  vi.spyOn(console, 'log').mockImplementation(() => undefined)
  storage.clear()
  listeners.length = 0
  route = 'pages/login/index'
  vi.stubGlobal('getCurrentPages', () => [{ route, $page: { options: query } }])
  vi.stubGlobal('plus', { screen: { lockOrientation: vi.fn() }, runtime: { setBadgeNumber }, push: { addEventListener: vi.fn() } })
  vi.stubGlobal('uni', {
    navigateTo, $on: vi.fn(), $emit: vi.fn(),
    onPushMessage: (listener: Heard) => listeners.push(listener),
    getSystemInfoSync: () => system,
    getWindowInfo: () => ({ statusBarHeight: 20 }),
    getStorageSync: (key: string) => storage.get(key) ?? '',
    setStorageSync: (key: string, value: unknown) => storage.set(key, value),
  })
  setActivePinia(createPinia())
  provideToken(() => 'token')
  startDevice()
})

it('opens the conversation of a tapped push when the login page has sent the user on', async () => {
  pushed('click', { payload: JSON.stringify(payload) })
  await vi.advanceTimersByTimeAsync(1000)
  expect(navigateTo).not.toHaveBeenCalled()

  route = 'pages/chat/index'
  await vi.advanceTimersByTimeAsync(1000)
  expect(navigateTo).toHaveBeenCalledOnce()
  expect(navigateTo.mock.calls[0][0].url).toBe('/pages/chat/conversation/index?type=SINGLE&roomNo=12%2634&user=34')
})

it.each([
  ['this chat', { type: 'SINGLE', roomNo: '12%2634' }, 0],
  ['this chat, opened from the card of the person', { type: 'SINGLE', user: '34' }, 0],
  ['another chat', { type: 'SINGLE', roomNo: '12%2635', user: '35' }, 1],
  ['a group', { type: 'ROOM', roomNo: '34' }, 1],
])('opens the conversation of a tapped push once, with %s in front', async (_, options, times) => {
  route = 'pages/chat/conversation/index'
  query = options
  pushed('click', payload)
  await vi.runAllTimersAsync()
  expect(navigateTo).toHaveBeenCalledTimes(times)
})

it('opens nothing for a user who has signed out', async () => {
  provideToken(() => '')
  pushed('click', payload)
  await vi.runAllTimersAsync()
  expect(navigateTo).not.toHaveBeenCalled()
})

it('counts a received push and shows the sum on the icon', async () => {
  useCountersStore().setAppMsgUnreadCount(4)
  pushed('receive', payload)
  await vi.advanceTimersByTimeAsync(0)
  expect(useCountersStore().AppMsgUnreadCount).toBe(5)
  expect(setBadgeNumber).toHaveBeenLastCalledWith(5)
})

it('keeps the phone and the version, but not those of a browser that runs on a phone', () => {
  expect(Object.fromEntries(storage)).toEqual({ platform: 'android', appVersion: '1.2.0' })
  storage.clear()
  system = { ...system, uniPlatform: 'web' }
  startDevice()
  expect(storage.size).toBe(0)
})
