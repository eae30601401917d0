import { DeviceError } from '../errors'
import type { Credential, Enrolment, Lock, LockKey, Validity } from '../lock'
import { listen, standIn } from './standIn'

/** Two locks within reach: a new one and one that belongs to somebody. */
const near = [
  { lockMac: 'C4:7A:10:2B:5E:01', lockName: '智能门锁 M2-01', isInited: false },
  { lockMac: 'C4:7A:10:2B:5E:02', lockName: '智能门锁 M2-02', isInited: true },
]

/** How the lock codes the ways to open it. */
const openings = { app: 1, passcode: 4, fingerprint: 5, card: 7 }
type Way = keyof typeof openings

interface Opening {
  operateDate: number
  recordType: number
  /** The digits of the passcode, or the number of the finger or card. */
  credential?: string
  /** Whose phone opened it. */
  operator?: string
}

interface Memory {
  /** How often it was set up: what was said before no longer opens it. */
  version: number
  passcodes: string[]
  credentials: Record<Credential, string[]>
  isRemote: boolean
  log: Opening[]
  /** Entries that were handed out already. */
  read: number
}

const STORED = 'tessaroLocks'
const PASSCODE_EXISTS = 20
/** In milliseconds: no lock answers before the app has drawn that it waits. */
const AT_ONCE = 50

const readAll = (): Record<string, Memory> => JSON.parse(localStorage.getItem(STORED) ?? '{}')

/** Reads what a lock knows, and keeps what was changed: it survives a reload, as a lock survives the app. */
function change<T>(lockMac: string, work: (memory: Memory) => T): T {
  const all = readAll()
  const memory = (all[lockMac] ??= { version: 0, passcodes: [], credentials: { fingerprint: [], card: [], face: [] }, isRemote: false, log: [], read: 0 })
  const answer = work(memory)
  localStorage.setItem(STORED, JSON.stringify(all))
  return answer
}

const refuse = (message: string, code?: number): never => {
  throw new DeviceError('failed', message, code)
}

/**
 * `answer('lock.reach', 'none')` takes every lock out of reach; a number makes it late by so many
 * milliseconds. `answer('lock.unlock', { fail: 'failed', message: 'Bluetooth is off', code: 97 })` lets it fail as the vendor's do.
 */
async function reach(): Promise<void> {
  const distance = window.tessaroDevice.answers['lock.reach']
  if (distance === 'none') return new Promise(() => undefined)
  await new Promise((resolve) => setTimeout(resolve, typeof distance === 'number' ? distance : AT_ONCE))
}

async function at<T>({ lockData, lockMac }: LockKey, work: (memory: Memory) => T): Promise<T> {
  await reach()
  return change(lockMac, (memory) => {
    const version = Number(/#(\d+)$/.exec(lockData)?.[1] ?? 0)
    return version === memory.version ? work(memory) : refuse('the lock was reset', 3)
  })
}

const owner = (): string | undefined => JSON.parse(localStorage.getItem('userInfo') ?? '{}').data?.nickname

/**
 * Somebody opens a lock by hand: `emit('lock.opened', { lockMac, by: 'passcode', credential: '246810' })`.
 * What else may happen there is reported as `emit('lock.fingerprint', { state: 'failed' })`.
 */
listen('lock.opened', ({ lockMac, by, credential }: { lockMac: string; by: Way; credential?: string }) =>
  change(lockMac, (memory) => void memory.log.push({ operateDate: Date.now(), recordType: openings[by], credential })))

let scan: ReturnType<typeof setInterval> | undefined
const stopScan = async () => clearInterval(scan)
const done = async () => undefined
/** The plainest locks have neither Wi-Fi nor a sensor. */
const isPlain = ({ lockData }: LockKey) => lockData.startsWith('plain')

export const lockStandIn = standIn<Lock>('lock', {
  isBLEEnabled: async () => true,
  requestBleEnable: done,
  prepareBTService: done,
  async startScanLock(listener) {
    await stopScan()
    scan = setInterval(() => near.forEach((each) => listener({ ...each, isInited: each.isInited || Boolean(readAll()[each.lockMac]?.version) })), 400)
  },
  stopScanLock: stopScan,
  disconnect: done,
  async initLock(lockMac) {
    await reach()
    return change(lockMac, (memory) => {
      Object.assign(memory, { version: memory.version + 1, passcodes: [], credentials: { fingerprint: [], card: [], face: [] }, isRemote: false })
      return `data of ${lockMac} #${memory.version}`
    })
  },
  unlock: (lock) => at(lock, ({ log }) => void log.push({ operateDate: Date.now(), recordType: openings.app, operator: owner() })),
  resetLock: (lock) => at(lock, (memory) => void (memory.version += 1)),
  getBatteryLevel: (lock) => at(lock, () => 86),
  getOperationLog: (lock) => at(lock, (memory) => {
    const fresh = memory.log.slice(memory.read)
    memory.read = memory.log.length
    return fresh.length ? JSON.stringify(fresh) : ''
  }),
  getRemoteUnlockSwitchState: (lock) => at(lock, ({ isRemote }) => isRemote),
  setRemoteUnlockSwitchState: (lock, on) => at(lock, (memory) => {
    memory.isRemote = on
    return lock.lockData
  }),
  createCustomPasscode: (lock, passcode) => at(lock, ({ passcodes }) => {
    if (passcodes.includes(passcode)) refuse('the passcode exists', PASSCODE_EXISTS)
    passcodes.push(passcode)
  }),
  // It knows the platform's passcodes by a rule of their own, and blocks one that is deleted.
  deletePasscode: (lock, passcode) => at(lock, (memory) => void (memory.passcodes = memory.passcodes.filter((each) => each !== passcode))),
  async enrol(lock: LockKey, credential: Credential, _?: Validity) {
    const number = await at(lock, ({ credentials }) => String(credentials[credential].length + 1 + Date.now() % 100_000))
    if (credential === 'card') setTimeout(() => window.tessaroDevice.emit('lock.card', { state: 'waiting' }), 100)
    setTimeout(() => {
      if ('lock.enrol.end' in window.tessaroDevice.answers) return window.tessaroDevice.emit(`lock.${credential}`, { state: 'failed' })
      change(lock.lockMac, ({ credentials }) => void credentials[credential].push(number))
      window.tessaroDevice.emit(`lock.${credential}`, { state: 'done', number })
    }, 600)
  },
  onEnrolment: (credential: Credential, listener: (enrolment: Enrolment) => void) => listen(`lock.${credential}`, listener),
  removeCredential: (lock, credential, number) => at(lock, ({ credentials }) =>
    void (credentials[credential] = credentials[credential].filter((each) => each !== number))),
  isSupportFeature: async (lock) => !isPlain(lock),
  async scanWifi(lock) {
    await at(lock, () => undefined)
    return isPlain(lock) ? refuse('The lock does not support this function', 27) : ['Tessaro-2.4G', 'Office']
  },
  configWifi: (lock, { password }) => at(lock, () => (password === 'wrong' ? refuse('the network refused the password', 1) : undefined)),
  setLockConfig: (lock) => at(lock, () => undefined),
}, { secret: true })
