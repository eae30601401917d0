import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type Passcode, readPasscode } from './passcode'

const lock = { lockId: 5, houseId: 7, villageName: '湖滨一号', buildingNo: '6', unitNo: '2', houseNo: '1203' }
const ADDRESS = '房源地址：湖滨一号-6幢2单元1203室\n'
const noon = new Date(2024, 4, 15, 12).getTime()
const HOUR = 3_600_000

beforeEach(() => void vi.useFakeTimers({ now: noon }))
afterEach(() => void vi.useRealTimers())

it.each<[string, Passcode, object, { address: string; validity: string; isExpired: boolean }]>([
  [
    'a passcode for one opening, within its six hours',
    { lockId: '5', keyboardPwdType: '1', startDate: noon - 5 * HOUR }, lock,
    { address: ADDRESS, validity: '2024-05-15 07:00至2024-05-15 13:00', isExpired: false },
  ],
  [
    'one that is too old',
    { lockId: 5, keyboardPwdType: 1, startDate: noon - 7 * HOUR }, lock,
    { address: ADDRESS, validity: '2024-05-15 05:00至2024-05-15 11:00', isExpired: true },
  ],
  [
    'a lasting one of another lock, without the address on the screen',
    { lockId: 6, keyboardPwdType: '2' }, lock,
    { address: '', validity: '永久密码', isExpired: false },
  ],
  [
    'one for a time, of a lock without a house',
    { lockId: 5, keyboardPwdType: '3', startDate: noon - 3 * HOUR, endDate: noon - HOUR }, { lockId: 5 },
    { address: '', validity: '2024-05-15 09:00至2024-05-15 11:00', isExpired: true },
  ],
  [
    'one of a house whose door nobody has recorded',
    { lockId: 5, keyboardPwdType: '2' }, { ...lock, buildingNo: null, unitNo: null, houseNo: null },
    { address: '房源地址：湖滨一号\n', validity: '永久密码', isExpired: false },
  ],
])('tells %s', (_, passcode, at, { address, validity, isExpired }) => {
  const read = readPasscode({ keyboardPwd: '482913', ...passcode }, at)
  expect(read).toMatchObject({ validity, isExpired })
  expect(read?.text.split('开锁时')[0]).toBe(`${address}开锁密码： 482913 \n有效时间：${validity}\n`)
})
