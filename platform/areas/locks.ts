/*
 * Keeps a company's smart locks, the keys that open them, and the records of their use. Nearly
 * every route finds the lock for the calling member first and then works on that lock or passes it
 * to lockKeys. The routes for passcodes, fingerprints, cards and faces come from one table, since
 * they differ in names alone. Records uploaded by the app and the one made by a remote unlock both
 * pass through readLog. The turn codes are the only state held here.
 */
import { type Api, type Input, Refusal } from '../api'
import { isSet, page } from '../records'
import type { World } from '../world'

/** A switch of a lock whose number the app sends. */
const SLEEP = 10

/** The smart locks of a company, what opens them, and the houses they hang on. */
export function locksArea(api: Api, { locks, lockKeys, organisation }: World): void {
  const path = '/api/vorar/lock'
  api.post(`${path}/listLock`, ({ input, member }) => page(locks.list(member, input), input, locks.record))
  api.post('/api/vorar/houseZxdm/bindLock', ({ input, member }) => locks.bind(member, input.lockId, input.projectId))
  api.post('/api/vorar/houseZxdm/unbindLock', ({ input, member }) => locks.unbind(member, input.id))

  api.post(`${path}/getLock`, ({ input, member }) => locks.record(locks.find(input.id, member)))
  api.post(`${path}/getLockDetail`, ({ input, member }) => {
    const lock = locks.find(input.id, member)
    if (lock.isTakenOver) throw new Refusal('不是锁管理员')
    const { lockName, lockMac, electricQuantity, date } = lock
    // The lock's maker knows nothing of houses and names.
    return { lockName, lockMac, electricQuantity, date, customName: null, projectId: null }
  })
  api.post(`${path}/saveLock`, ({ input, member }) => locks.save(member, input).id)
  // What remove gives back goes straight to forget, so the keys go together with their lock and
  // the lock must be removed first.
  api.post(`${path}/delLock`, ({ input, member }) => lockKeys.forget(locks.remove(member, input.id)))
  api.post(`${path}/updateElectricQuantity`, ({ input, member }) => void (locks.find(input.id, member).electricQuantity = Number(input.electricQuantity)))

  api.post(`${path}/wifiLockDetail`, ({ input, member }) => {
    const lock = locks.find(input.id, member)
    const { networkName, wifiMac, rssiGrade, powerSavingMode } = lock
    return { networkName, wifiMac, rssiGrade, powerSavingMode, isOnline: Number(locks.isOnline(lock)) }
  })
  // Saving a network also marks the lock as online. A lock without a WiFi address of its own takes
  // lockMac for it, and one that has an address keeps it.
  api.post(`${path}/saveNetwork`, ({ input, member }) => {
    if (!isSet(input.networkName)) throw new Refusal('请选择WiFi')
    const lock = locks.find(input.id, member)
    Object.assign(lock, { networkName: String(input.networkName), wifiFlag: 1, isOnline: '1', rssiGrade: '4', wifiMac: lock.wifiMac || lock.lockMac })
  })
  api.post(`${path}/updateSetting`, ({ input, member }) => {
    // Only the one setting is handled; other types are refused before a lock is looked up.
    if (Number(input.type) !== SLEEP) throw new Refusal('不支持的设置')
    const lock = locks.find(input.id, member)
    // A change of type 2 needs the lock to be online; other change types go through without it.
    if (Number(input.changeType) === 2 && !locks.isOnline(lock)) throw new Refusal('锁不在线')
    lock.powerSavingMode = Number(input.value) === 1 ? 1 : 0
    // Asked again after the mode is stored, so the saved text reflects the lock with its new
    // setting.
    lock.isOnline = locks.isOnline(lock) ? '1' : '0'
  })
  // Needs a manager and a lock that is online. The use is then noted with the present time and the
  // manager's nickname, in the same form as uploaded records.
  api.post(`${path}/unlock`, ({ input, member }) => {
    organisation.assertManager(member)
    const lock = locks.find(input.id, member)
    if (!locks.isOnline(lock)) throw new Refusal('锁不在线')
    const { nickname: operator } = organisation.memberRecord(member)
    lockKeys.readLog(member, lock, [{ operateDate: Date.now(), recordType: 28, operator }])
  })

  api.post(`${path}/unlockByPwd`, ({ input, member }) => ({ unlockPwd: lockKeys.makeOnce(member, locks.find(input.id, member), input.keyboardPwdName) }))
  api.post(`${path}/generatePwd`, ({ input, member }) => ({ unlockPwd: lockKeys.make(member, locks.find(input.id, member), input) }))

  // Names for each kind of key: its routes and the input fields that carry id, name and number.
  // Passcodes have no add entry, because they are made by the two routes above and not enrolled.
  const kinds = [
    { kind: 'passcode', list: 'listKeyboardPwdByPage', remove: 'delKeyboardPwd', id: 'keyboardPwdId' },
    { kind: 'fingerprint', list: 'listFingerprintByPage', remove: 'delFingerprint', id: 'fingerprintId', add: 'addFingerprint', name: 'fingerprintName', number: 'fingerprintNumber' },
    { kind: 'card', list: 'listIdentityCardByPage', remove: 'delIdentityCard', id: 'cardId', add: 'addIdentityCard', name: 'cardName', number: 'cardNumber' },
    { kind: 'face', list: 'listFaceByPage', remove: 'delFace', id: 'faceId', add: 'addFace', name: 'faceName', number: 'faceNumber' },
  ] as const
  for (const each of kinds) {
    api.post(`${path}/${each.list}`, ({ input, member }) => page(lockKeys.of(locks.find(input.id, member), each.kind), input, lockKeys.record))
    api.post(`${path}/${each.remove}`, ({ input, member }) => lockKeys.remove(locks.find(input.id, member), input[each.id]))
    // Narrows the type as well: past this test, add, name and number are known to exist.
    if ('add' in each) {
      // The types are spelled out, with the member's taken from the second parameter of
      // locks.find, so they follow that method if it changes.
      api.post(`${path}/${each.add}`, ({ input, member }: { input: Input; member: Parameters<typeof locks.find>[1] }) =>
        lockKeys.enrol(member, locks.find(input.id, member), each.kind, input[each.name], input[each.number], input))
    }
  }

  api.post(`${path}/uploadLockRecord`, ({ input, member }) => lockKeys.readLog(member, locks.find(input.id, member), input.records))
  api.post(`${path}/listLockRecordByPage`, ({ input, member }) => page(lockKeys.recordsOf(locks.find(input.id, member)), input))

  /** A company's code for whoever sets up its doors. */
  const turnCodes = new Map<string, string>()
  // Codes live in this map only, one for each company, and are gone after a restart. Until one is
  // set the answer is null.
  api.get('/api/vorar/houseZxdm/getLockTurnCode', ({ member }) => turnCodes.get(member.companyId) ?? null)
  api.post('/api/vorar/houseZxdm/updateLockTurnCode', ({ input, member }) => {
    // Exactly six digits, checked and kept as text, so that "012345" does not lose its zero. A new
    // code replaces the old one.
    if (!/^\d{6}$/.test(String(input.code))) throw new Refusal('请设置6位数字验证码')
    turnCodes.set(member.companyId, String(input.code))
  })
}
