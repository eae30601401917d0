import { answered, attempt, DeviceError } from './errors'
import { service } from './host'
import { callPlugin } from './nativePlugins'
import { isIos } from './system'

/** What every operation on a lock needs; both stand in the platform's lock record. They open doors: never log them. */
export interface LockKey {
  lockData: string
  lockMac: string
}

export interface HeardLock {
  lockMac: string
  lockName: string
  /** It belongs to somebody already. */
  isInited: boolean
}

/** From when to when a credential opens the door, in milliseconds; without it always. */
export interface Validity {
  start: number
  end: number
}

export type Credential = 'fingerprint' | 'card' | 'face'

/** "waiting": the lock is ready for the card. `number` names the credential on the lock. */
export type Enrolment = { state: 'waiting' | 'failed' } | { state: 'done'; number: string }

/** What a lock can do, by the vendor's numbers. */
export const lockFeature = { fingerprint: 2, wifi: 56 } as const

/**
 * The smart locks near the phone, over Bluetooth. An operation that the lock doesn't carry out rejects with its
 * `code` (20: the passcode exists; 97: no Bluetooth) and message; write to the platform only after it has resolved.
 */
export interface Lock {
  isBLEEnabled(): Promise<boolean>
  requestBleEnable(): Promise<void>
  prepareBTService(): Promise<void>
  /** Reports each lock as often as it is heard, until scanning stops. */
  startScanLock(listener: (lock: HeardLock) => void): Promise<void>
  stopScanLock(): Promise<void>
  disconnect(): Promise<void>
  /** Takes over a new lock; answers with its lock data. */
  initLock(lockMac: string): Promise<string>
  unlock(lock: LockKey): Promise<void>
  resetLock(lock: LockKey): Promise<void>
  /** Per cent. */
  getBatteryLevel(lock: LockKey): Promise<number>
  /** The lock's own records as the platform takes them, in a text or in a list; empty when there are none. */
  getOperationLog(lock: LockKey): Promise<string | unknown[]>
  getRemoteUnlockSwitchState(lock: LockKey): Promise<boolean>
  /** Answers with the lock's new data, for the platform to keep; empty when nothing changed. */
  setRemoteUnlockSwitchState(lock: LockKey, on: boolean): Promise<string>
  createCustomPasscode(lock: LockKey, passcode: string, validity?: Validity): Promise<void>
  deletePasscode(lock: LockKey, passcode: string): Promise<void>
  /** Resolves when the lock waits for the finger, card or face; `onEnrolment` reports what became of it. */
  enrol(lock: LockKey, credential: Credential, validity?: Validity): Promise<void>
  /** Answers with how to stop listening. */
  onEnrolment(credential: Credential, listener: (enrolment: Enrolment) => void): () => void
  removeCredential(lock: LockKey, credential: Credential, number: string): Promise<void>
  isSupportFeature(lock: LockKey, feature: number): Promise<boolean>
  /** The names of the networks that the lock hears. */
  scanWifi(lock: LockKey): Promise<string[]>
  /** Hands network and password to the lock, and the vendor's server to report to. */
  configWifi(lock: LockKey, network: { name: string; password: string; server: string }): Promise<void>
  setLockConfig(lock: LockKey, name: 'WIFI_LOCK_POWER_SAVING_MODE' | 'LOCK_SOUND', value: boolean | number): Promise<void>
}

const PLUGIN = 'TTLock'
const UNLOCK = 3
const ALL_RECORDS = 0
const SERVER_PORT = 4999
const ALWAYS: Validity = { start: 0, end: 0 }

/** The vendor's names for the three families of credentials. */
const families = {
  fingerprint: { add: 'addFingerprint', remove: 'deleteFingerprint', event: 'lock_add_fingerprint', number: 'fingerprintNum' },
  card: { add: 'addICCard', remove: 'deleteICCard', event: 'lock_add_card', number: 'cardNum' },
  face: { add: 'addface', remove: 'deleteface', event: 'lock_add_face', number: 'faceNum' },
} as const

type Reply = Record<string, unknown>

const succeeded = ({ status }: Reply) => status === true || Number(status) === 1

function refusal({ errorMsg, errorCode, errcode }: Reply): DeviceError {
  return new DeviceError('failed', String(errorMsg ?? ''), (errorCode ?? errcode) as number | string | undefined)
}

const call = (operation: string, ...args: unknown[]) => attempt(() => callPlugin(PLUGIN, operation, ...args))

/** The plug-in's answer, whatever it says. */
const ask = (operation: string, ...args: unknown[]) =>
  answered<unknown>((done) => callPlugin(PLUGIN, operation, ...args, done))

/** Rejects unless the lock has done it. */
async function act(operation: string, ...args: unknown[]): Promise<Reply> {
  const reply = Object(await ask(operation, ...args)) as Reply
  if (!succeeded(reply)) throw refusal(reply)
  return reply
}

/** Some operations answer nothing when all went well: only a reported failure is one. */
async function suggest(operation: string, ...args: unknown[]): Promise<void> {
  const reply = Object(await ask(operation, ...args)) as Reply
  if (reply.status !== undefined && !succeeded(reply)) throw refusal(reply)
}

function enrolmentOf(credential: Credential, report: Reply): Enrolment | undefined {
  const number = report[families[credential].number]
  if (succeeded(report)) return number === undefined ? undefined : { state: 'done', number: String(number) }
  if (String(report.status) === '0') return { state: 'waiting' }
  // Fingers and faces take several tries, each with a report of its own.
  return credential === 'card' || String(report.status) === '-1' ? { state: 'failed' } : undefined
}

export const lock: Lock = service('lock', {
  isBLEEnabled: async () => Boolean(await call('isBLEEnabled')),
  requestBleEnable: async () => void (await call('requestBleEnable')),
  prepareBTService: async () => void (isIos() || (await call('prepareBTService'))),
  startScanLock: async (listener) =>
    void (await call('startScanLock', ({ lockMac, lockName, isInited }: Reply) =>
      listener({ lockMac: String(lockMac), lockName: String(lockName), isInited: isInited === true || Number(isInited) === 1 }))),
  stopScanLock: async () => void (await call('stopScanLock')),
  disconnect: async () => void (await call('disconnect')),
  initLock: async (lockMac) => String((await act('initLock', lockMac)).lockData),
  unlock: async ({ lockData, lockMac }) => void (await act('controlLock', UNLOCK, lockData, lockMac)),
  resetLock: async ({ lockData, lockMac }) => void (await act('resetLock', lockData, lockMac)),
  getBatteryLevel: async ({ lockData, lockMac }) => Number((await act('getBatteryLevel', lockData, lockMac)).level),
  async getOperationLog({ lockData, lockMac }) {
    const records = await ask('getOperationLog', ALL_RECORDS, lockData, lockMac)
    return typeof records === 'string' || Array.isArray(records) ? records : ''
  },
  async getRemoteUnlockSwitchState({ lockData, lockMac }) {
    const reply = Object(await ask('getRemoteUnlockSwitchState', lockData, lockMac)) as Reply
    if (reply.state === undefined || reply.state === null) throw refusal(reply)
    return reply.state === true
  },
  setRemoteUnlockSwitchState: async ({ lockData, lockMac }, on) =>
    String((await act('setRemoteUnlockSwitchState', on, lockData, lockMac)).data ?? ''),
  createCustomPasscode: async ({ lockData, lockMac }, passcode, { start, end } = ALWAYS) =>
    void (await act('createCustomPasscode', passcode, start, end, lockData, lockMac)),
  deletePasscode: async ({ lockData, lockMac }, passcode) => void (await act('deletePasscode', passcode, lockData, lockMac)),
  enrol: async ({ lockData, lockMac }, credential, { start, end } = ALWAYS) =>
    void (await ask(families[credential].add, start, end, lockData, lockMac)),
  onEnrolment(credential, listener) {
    const { event } = families[credential]
    const heard = (report: Reply) => {
      const enrolment = enrolmentOf(credential, report)
      if (enrolment) listener(enrolment)
    }
    callPlugin('globalEvent', 'addEventListener', event, heard)
    return () => void callPlugin('globalEvent', 'removeEventListener', event, heard)
  },
  removeCredential: async ({ lockData, lockMac }, credential, number) =>
    void (await act(families[credential].remove, number, lockData, lockMac)),
  isSupportFeature: async ({ lockData }, feature) => Boolean(await call('isSupportFeature', lockData, feature)),
  scanWifi: ({ lockData }) =>
    answered<string[]>((done, failed) => {
      callPlugin(PLUGIN, 'scanWifi', lockData, (reply: Reply) => {
        if (reply.isFinished === undefined) failed(refusal(reply))
        else if (Number(reply.isFinished) === 1) done((reply.list as Reply[]).map(({ ssid, SSID }) => String(ssid ?? SSID)))
      })
    }),
  async configWifi({ lockData }, { name, password, server }) {
    await suggest('configWifi', name, password, lockData)
    await act('configServer', server, isIos() ? String(SERVER_PORT) : SERVER_PORT, lockData)
  },
  setLockConfig: ({ lockData }, name, value) => suggest('setLockConfig', name, value, lockData),
})
