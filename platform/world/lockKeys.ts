import { type Input, Refusal } from '../api'
import { isSet, nextId, timeText } from '../records'
import type { Lock } from './locks'
import type { Member, Organisation } from './organisation'

/** What opens a lock besides the phone. */
type Kind = 'passcode' | 'fingerprint' | 'card' | 'face'

interface LockKey {
  id: string
  lockId: string
  kind: Kind
  name: string
  /** The digits of a passcode, or the number that the lock gave a finger, card or face. */
  number: string
  /** Of a passcode: "1" for one opening, "2" permanent, "3" timed. */
  passcodeType: string
  /** Milliseconds; 0 without a limit. */
  startDate: number
  endDate: number
  companyUserId: string
  createTime: string
}

/** An operation that a lock has recorded. */
interface LockRecord {
  lockId: string
  lockDate: number
  serverDate: number
  recordTypeFromLock: number
  username: string
  /** By which the same entry is known when another phone reads it. */
  mark: string
}

const SIX_HOURS = 21_600_000
const times = (value: unknown): number => (isSet(value) && value !== '0' ? (Number.isNaN(Number(value)) ? Date.parse(String(value)) : Number(value)) : 0)

/** The passcodes, fingers, cards and faces of the locks, and who has opened them. */
export function createLockKeys(organisation: Organisation) {
  /** Newest first. */
  const keys: LockKey[] = []
  const records: LockRecord[] = []

  const of = (lock: Lock, kind?: Kind) => keys.filter((each) => each.lockId === lock.id && (!kind || each.kind === kind))
  const add = (lock: Lock, fields: Pick<LockKey, 'kind' | 'name' | 'number' | 'companyUserId'> & Partial<LockKey>): LockKey => {
    const key: LockKey = { lockId: lock.id, passcodeType: '', startDate: 0, endDate: 0, createTime: timeText(), ...fields, id: nextId() }
    keys.unshift(key)
    return key
  }
  /** Eight digits whose sum ends in 0: by this rule a lock knows the platform's passcodes without having heard of them. */
  const newPasscode = (lock: Lock): string => {
    for (let seed = Date.now() % 10_000_000; ; seed++) {
      const start = String(seed % 10_000_000).padStart(7, '0')
      const passcode = start + ((10 - ([...start].reduce((sum, digit) => sum + Number(digit), 0) % 10)) % 10)
      if (!of(lock, 'passcode').some((each) => each.number === passcode)) return passcode
    }
  }
  const validity = ({ startDate, endDate }: Input) => {
    const [start, end] = [times(startDate), times(endDate)]
    if (Boolean(start) !== Boolean(end) || end < start) throw new Refusal('请选择正确的生效时间和失效时间')
    return { startDate: start, endDate: end }
  }

  return {
    all: keys, records, of, add,
    /** A passcode for one opening within six hours. */
    makeOnce(member: Member, lock: Lock, name: unknown): string {
      const now = Date.now()
      return add(lock, { kind: 'passcode', name: String(name ?? ''), number: newPasscode(lock), passcodeType: '1', startDate: now, endDate: now + SIX_HOURS, companyUserId: member.id }).number
    },
    /** Makes a timed passcode, or records the permanent one that the lock has taken. */
    make(member: Member, lock: Lock, input: Input): string {
      const passcodeType = String(input.keyboardPwdType)
      const isLasting = passcodeType === '2'
      const limits = isLasting ? { startDate: 0, endDate: 0 } : validity(input)
      if (!isLasting && !(limits.endDate > limits.startDate)) throw new Refusal('请选择正确的生效时间和失效时间')
      const number = isLasting ? String(input.keyboardPwd ?? '') : newPasscode(lock)
      if (!/^\d{4,9}$/.test(number)) throw new Refusal('请输入4-9位密码')
      const known = isLasting && of(lock, 'passcode').find((each) => each.number === number)
      return (known || add(lock, { kind: 'passcode', name: String(input.keyboardPwdName ?? ''), number, passcodeType, ...limits, companyUserId: member.id })).number
    },
    enrol(member: Member, lock: Lock, kind: Kind, name: unknown, number: unknown, input: Input): void {
      if (!isSet(name) || !isSet(number)) throw new Refusal('请填写名称')
      // Told twice after a lost answer, it is still one.
      if (of(lock, kind).some((each) => each.number === String(number))) return
      add(lock, { kind, name: String(name), number: String(number), ...validity(input), companyUserId: member.id })
    },
    /** Who asks again after a lost answer is told that it is gone. */
    remove(lock: Lock, id: unknown): void {
      const index = keys.findIndex((each) => each.lockId === lock.id && each.id === String(id))
      if (index >= 0) keys.splice(index, 1)
    },
    forget(lock: Lock): void {
      for (const key of of(lock)) keys.splice(keys.indexOf(key), 1)
    },

    /** Takes over a lock's own log, as a phone has read it. An entry that came before is the same entry. */
    readLog(member: Member, lock: Lock, log: unknown): void {
      const entries = (typeof log === 'string' ? JSON.parse(log || '[]') : (log ?? [])) as { operateDate: number; recordType: number; credential?: string; operator?: string }[]
      for (const { operateDate, recordType, credential = '', operator } of entries) {
        const mark = [operateDate, recordType, credential].join()
        if (records.some((each) => each.lockId === lock.id && each.mark === mark)) continue
        const key = of(lock).find((each) => each.number === credential)
        const username = key ? key.name || organisation.person(key.companyUserId)?.nickname : operator
        records.push({ lockId: lock.id, lockDate: Number(operateDate), serverDate: Date.now(), recordTypeFromLock: Number(recordType), username: username ?? '', mark })
      }
      records.sort((one, other) => other.lockDate - one.lockDate)
    },
    recordsOf: (lock: Lock) => records.filter((each) => each.lockId === lock.id).map(({ mark: _, lockId: __, ...fields }) => fields),

    record({ id, kind, name, number, passcodeType, startDate, endDate, companyUserId, createTime }: LockKey) {
      const who = organisation.person(companyUserId)
      const common = { companyUserName: who && (who.realName || who.nickname), createTime }
      const limits = { startDate: startDate || '0', endDate: endDate || '0' }
      if (kind === 'passcode') return { ...common, startDate, endDate, keyboardPwdId: id, keyboardPwd: number, keyboardPwdName: name, keyboardPwdType: passcodeType }
      if (kind === 'fingerprint') return { ...common, ...limits, fingerprintId: id, fingerprintNumber: number, fingerprintName: name }
      if (kind === 'card') return { ...common, ...limits, cardId: id, cardNumber: number, cardName: name }
      return { ...common, ...limits, faceId: id, faceNumber: number, faceName: name }
    },
  }
}

export type LockKeys = ReturnType<typeof createLockKeys>
