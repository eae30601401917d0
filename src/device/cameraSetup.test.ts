/*
 * Checks how `cameraSetup` reads the plug-in's replies and which arguments it passes on, with a
 * stub for the plug-in that calls back at once.
 */
import { expect, it, vi } from 'vitest'
import { cameraSetup } from './cameraSetup'

/**
 * The eighth argument is the callback. The reply carries no `msg`, so `join` has to fall back on
 * its own text.
 */
const startAPConfigWifiWithSsid = vi.fn((...args: unknown[]) => (args[7] as (reply: object) => void)({ success: false }))
let answer: object | undefined
vi.stubGlobal('uni', {
  requireNativePlugin: () => ({ startAPConfigWifiWithSsid, probeDeviceInfo: (_: string, __: string, done: (reply?: object) => void) => done(answer) }),
})

// `success` alone isn't enough: 120002 counts as not connected. No reply at all reads as an empty
// one.
it.each([
  [{ success: true, code: 0 }, true, 'EZVIZ'],
  [{ success: true, code: 120002 }, false, 'EZVIZ'],
  [{ code: 1, data: { supportWifi: 'a,wificonfig' } }, false, 'WIRELESS'],
  [undefined, false, 'EZVIZ'],
])('takes %o for a camera that is online: %s', async (reply, isOnline, prefix) => {
  answer = reply
  expect(await cameraSetup.probe('TS1')).toEqual({ isOnline, prefix })
})

it('names the network that the camera opens itself', async () => {
  expect(await cameraSetup.join({ deviceSerial: 'TS1', validateCode: 'ABC', wifiName: 'Office', wifiPassword: '' }, 'WIRELESS')).toBe('配网失败')
  expect(startAPConfigWifiWithSsid.mock.calls[0].slice(0, 7)).toEqual(['Office', '', 'TS1', 'ABC', 'WIRELESS_TS1', 'WIRELESS_ABC', true])
})
