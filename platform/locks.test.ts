/*
 * Follows one lock from its set-up to its records and fingerprints, as two accounts use it. The
 * steps build on each other: the lock must be online before it can be opened remotely, and the
 * password generated on the way is what the uploaded record refers to.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { account, outcome } from './account'
import { type Platform, startPlatform } from './server'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(() => platform.close())

const signIn = (phone: string) => {
  const { send } = account(platform, phone)
  return (name: string, body: object) => outcome(send(`vorar/lock/${name}`, body))
}

test('a lock that is set up goes online with its Wi-Fi, keeps what opens it, and tells each opening once', async () => {
  const [founder, agent] = [signIn('13800000001'), signIn('13800000002')]
  const id = await agent('saveLock', { lockData: 'data of C4:7A:10:2B:5E:01 #1', customName: '样板间' })
  expect(await founder('unlock', { id })).toBe('锁不在线')
  await agent('saveNetwork', { id, networkName: 'Office' })
  expect(await agent('unlock', { id })).toBe('仅创建人和管理员有权限操作！')
  // The same call that was refused at first now succeeds with null, as the network has been saved
  // in between.
  expect(await founder('unlock', { id })).toBeNull()

  const timed = { id, keyboardPwdType: 3, keyboardPwdName: '客户', startDate: '2026-12-31 14:00:00', endDate: '' }
  expect(await agent('generatePwd', timed)).toMatch(/生效时间/)
  const { unlockPwd } = await agent('generatePwd', { ...timed, endDate: '2026-12-31 18:00:00' })
  // The time is 14:53:20 at UTC+8. The credential ties the record to the password, whose name the
  // list then shows as the user.
  const log = JSON.stringify([{ operateDate: 1_798_700_000_000, recordType: 4, credential: unlockPwd }])
  await agent('uploadLockRecord', { id, records: log })
  // The same record comes in from a second account and must not be listed twice.
  await founder('uploadLockRecord', { id, records: log })
  const { dataList } = await founder('listLockRecordByPage', { id, pageNo: 1, pageSize: 30 })
  expect(dataList.filter((each: { username: string }) => each.username === '客户')).toHaveLength(1)

  const finger = { id, fingerprintName: '食指', fingerprintNumber: '7', fingerprintType: 1, startDate: 0, endDate: 0 }
  // A fingerprint number registered twice stays one entry.
  for (const call of [agent, agent]) await call('addFingerprint', finger)
  expect((await agent('listFingerprintByPage', { id, pageNo: 1, pageSize: 500 })).totalSize).toBe(1)
  expect(platform.problems).toEqual([])
})
