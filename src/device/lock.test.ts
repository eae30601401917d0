/*
 * Runs the lock service against a fake plug-in handed out by a stubbed uni.requireNativePlugin.
 * The fakes answer through the callback that the service appends as last argument, and the tests
 * check which replies resolve and which reject. Enrolment reports come another way, through the
 * listeners caught from globalEvent.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { lock } from './lock'

type Callback = (reply: unknown) => void

const key = { lockData: 'data', lockMac: 'AA:BB' }
const listeners: Record<string, Callback> = {}
/**
 * Read at each requireNativePlugin call, so a test can swap it after the setup has run.
 */
let plugin: Record<string, (...args: never[]) => unknown> | undefined

beforeEach(() => {
  plugin = {}
  vi.stubGlobal('uni', {
    requireNativePlugin: (id: string) =>
      id === 'globalEvent' ? { addEventListener: (event: string, heard: Callback) => (listeners[event] = heard) } : plugin,
  })
})

it('writes a passcode without time limit, and tells why the lock refuses one', async () => {
  // The callback sits at index 5, after passcode, start, end, lockData and lockMac.
  const createCustomPasscode = vi.fn((...args: unknown[]) => (args[5] as Callback)({ status: 1 }))
  plugin = { createCustomPasscode }
  await lock.createCustomPasscode(key, '246810')
  expect(createCustomPasscode.mock.calls[0].slice(0, 5)).toEqual(['246810', 0, 0, 'data', 'AA:BB'])

  createCustomPasscode.mockImplementation((...args) => (args[5] as Callback)({ status: 0, errorCode: 20, errorMsg: 'exists' }))
  await expect(lock.createCustomPasscode(key, '246810')).rejects.toMatchObject({ fault: 'failed', code: 20, message: 'exists' })
})

it('takes a lock that could not be read for neither open nor closed to remote unlocking', async () => {
  let reply: object = { state: true }
  plugin = { getRemoteUnlockSwitchState: (...args: unknown[]) => (args[2] as Callback)(reply) }
  expect(await lock.getRemoteUnlockSwitchState(key)).toBe(true)
  reply = { state: false }
  expect(await lock.getRemoteUnlockSwitchState(key)).toBe(false)
  // Without a state the reply must reject: reading it as false would report the lock as closed to
  // remote unlocking.
  reply = { status: 0, errorMsg: 'connect timeout' }
  await expect(lock.getRemoteUnlockSwitchState(key)).rejects.toMatchObject({ fault: 'failed', message: 'connect timeout' })
})

it('waits for the end of a network scan', async () => {
  plugin = {
    scanWifi: (_: string, report: Callback) => {
      // An unfinished report must leave the promise pending; only the second one settles it.
      report({ isFinished: 0 })
      report({ isFinished: 1, list: [{ ssid: 'Office' }, { SSID: 'Home' }] })
    },
  }
  expect(await lock.scanWifi(key)).toEqual(['Office', 'Home'])
})

// For a finger, status 2 is treated as one of several tries and stays unheard; a card's 5 fails at
// once.
it.each([
  ['fingerprint', 'lock_add_fingerprint', { status: 1, fingerprintNum: 7 }, { state: 'done', number: '7' }],
  ['fingerprint', 'lock_add_fingerprint', { status: 2 }, undefined],
  ['face', 'lock_add_face', { status: '-1' }, { state: 'failed' }],
  ['card', 'lock_add_card', { status: 0 }, { state: 'waiting' }],
  ['card', 'lock_add_card', { status: 5 }, { state: 'failed' }],
] as const)('reads what a lock reports of a %s: %s %o', (credential, event, report, enrolment) => {
  const heard = vi.fn()
  lock.onEnrolment(credential, heard)
  listeners[event](report)
  expect(heard.mock.calls).toEqual(enrolment ? [[enrolment]] : [])
})

it('fails clearly in an app that was built without the plug-in', async () => {
  plugin = undefined
  await expect(lock.unlock(key)).rejects.toMatchObject({ fault: 'unavailable' })
})
