import type { Credential, Enrolment, Lock, LockKey } from '../lock'
import { DeviceError } from '../errors'
import { listen, standIn } from './standIn'

/** Two locks within reach: a new one and one that belongs to somebody. */
const near = [
  { lockMac: 'C4:7A:10:2B:5E:01', lockName: '智能门锁 M2-01', isInited: false },
  { lockMac: 'C4:7A:10:2B:5E:02', lockName: '智能门锁 M2-02', isInited: true },
]
const passcodes = new Map<string, Set<string>>()
const openRemotely = new Set<string>()
const opened: { lockMac: string; operateDate: number }[] = []
let scan: ReturnType<typeof setInterval> | undefined
let enrolled = 0

const codesOf = ({ lockMac }: LockKey) => passcodes.get(lockMac) ?? passcodes.set(lockMac, new Set()).get(lockMac)!
const stopScan = async () => clearInterval(scan)
const done = async () => undefined

/** `tessaroDevice.emit('lock.fingerprint', { state: 'failed' })` reports what else may happen at the lock. */
export const lockStandIn = standIn<Lock>('lock', {
  isBLEEnabled: async () => true,
  requestBleEnable: done,
  prepareBTService: done,
  async startScanLock(listener) {
    await stopScan()
    scan = setInterval(() => near.forEach(listener), 400)
  },
  stopScanLock: stopScan,
  disconnect: done,
  initLock: async (lockMac) => `data of ${lockMac}`,
  unlock: async ({ lockMac }) => void opened.push({ lockMac, operateDate: Date.now() }),
  resetLock: async (lock) => codesOf(lock).clear(),
  getBatteryLevel: async () => 86,
  getOperationLog: async ({ lockMac }) => JSON.stringify(opened.filter((each) => each.lockMac === lockMac)),
  getRemoteUnlockSwitchState: async ({ lockMac }) => openRemotely.has(lockMac),
  async setRemoteUnlockSwitchState({ lockData, lockMac }, on) {
    if (on) openRemotely.add(lockMac)
    else openRemotely.delete(lockMac)
    return lockData
  },
  async createCustomPasscode(lock, passcode) {
    if (codesOf(lock).has(passcode)) throw new DeviceError('failed', 'the passcode exists', 20)
    codesOf(lock).add(passcode)
  },
  deletePasscode: async (lock, passcode) => void codesOf(lock).delete(passcode),
  async enrol(_, credential) {
    setTimeout(() => window.tessaroDevice.emit(`lock.${credential}`, { state: 'done', number: String(++enrolled) }), 600)
  },
  onEnrolment: (credential: Credential, listener: (enrolment: Enrolment) => void) => listen(`lock.${credential}`, listener),
  removeCredential: done,
  isSupportFeature: async () => true,
  scanWifi: async () => ['Tessaro-2.4G', 'Office'],
  configWifi: done,
  setLockConfig: done,
}, { secret: true })
