import { expect, it } from 'vitest'
import { readCameraLabel } from './cameraLabel'

it.each([
  ['serial and code', 'TS1234567\r\nABCDEF', ['TS1234567', 'ABCDEF']],
  ['an address and a model around them', ' www.example.com \nTS1234567\n\nABCDEF\nC6N', ['TS1234567', 'ABCDEF']],
  ['a serial alone, whatever it contains', 'TS:1234567', ['TS:1234567', undefined]],
  ['an address alone is no camera', 'HTTPS://example.com/a:b', [undefined, undefined]],
  ['nothing', ' \n ', [undefined, undefined]],
])('reads a label with %s', (_, text, [deviceSerial, validateCode]) =>
  expect(readCameraLabel(text)).toEqual({ deviceSerial, validateCode }))
