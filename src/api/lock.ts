import request from '@/utils/request'
import type { DateTimeText, Flag, HouseAddress, Id, Page, PageQuery, Picture } from './types'

/** A smart door lock, with the house it hangs on. */
export interface LockInfo extends HouseAddress {
  id: Id
  /** The lock's number as the lock itself reports it. */
  lockName?: string
  /** The name that the users gave it; `lockAlias` repeats it. */
  customName?: string
  lockAlias?: string
  /** What the lock plug-in needs to reach the lock. */
  lockData?: string
  lockMac?: string
  /** Percent. */
  electricQuantity?: number
  date?: number
  /** 1: the door opens to the left, 2: to the right. */
  openDirection?: number
  /** 1: its Wi-Fi was set up. */
  wifiFlag?: Flag
  /** 1: it can be reached over Wi-Fi. */
  isOnline?: Flag
  networkName?: string
  wifiMac?: string
  /** "1" to "5". */
  rssiGrade?: string
  /** 1: its Wi-Fi sleeps. */
  powerSavingMode?: Flag
  /** 1: it hangs on a house, whose id is `projectId`. */
  installFlag?: Flag
  projectId?: Id
  houseRoomName?: string
  houseHallName?: string
  houseToiletName?: string
  houseArea?: number
  floorOn?: number | null
  floorTotal?: number
  imgStrList?: Picture[]
}

interface Credential {
  /** Who added it. */
  companyUserName?: string
  createTime?: DateTimeText
}

export interface KeyboardPwdInfo extends Credential {
  keyboardPwdId: Id
  /** The digits. */
  keyboardPwd?: string
  keyboardPwdName?: string
  /** 1 for one opening, 2 permanent, 3 timed. */
  keyboardPwdType?: number | string
  /** Milliseconds; 0 without a limit. */
  startDate?: number | string
  endDate?: number | string
}

/** The numbers of fingerprints, cards and faces are those that the lock gave them. */
export interface FingerprintInfo extends Credential {
  fingerprintId: Id
  fingerprintNumber?: string
  fingerprintName?: string
}

export interface IccardInfo extends Credential {
  cardId: Id
  cardNumber?: string
  cardName?: string
  /** Milliseconds; 0 without a limit. */
  startDate?: number | string
  endDate?: number | string
}

export interface FaceInfo extends Credential {
  faceId: Id
  faceNumber?: string
  faceName?: string
}

/** One operation of a lock. */
export interface LockRecord {
  /** When the lock recorded it, and when the platform heard of it: seconds or milliseconds. */
  lockDate?: number | string
  serverDate?: number | string
  username?: string
  /** The kind of operation, as the lock codes it. */
  recordTypeFromLock?: number | string
}

/** `id` is the lock. */
type LockQuery = { id: Id } & PageQuery

/** The lock `id`, and how the credential was removed: 1 over Bluetooth. */
interface Removal {
  id: Id
  deleteType: number
}

/** Milliseconds; 0 without a limit. */
interface Validity {
  startDate: number
  endDate: number
}

export const listLock = (data: { installFlag?: Flag } & PageQuery) =>
  request<Page<LockInfo>>({ url: '/api/vorar/lock/listLock', method: 'POST', data })

export const getLock = (data: { id: Id }) => request<LockInfo>({ url: '/api/vorar/lock/getLock', method: 'POST', data })

/** What the lock's maker knows of it. Refused with "不是锁管理员" when the company no longer manages the lock. */
export const getLockDetail = (data: { id: Id }) =>
  request<Partial<LockInfo>>({ url: '/api/vorar/lock/getLockDetail', method: 'POST', data })

/** Adds a lock that the plug-in has set up, or changes the given fields of the lock `id`. Answers with a new lock's id. */
export const saveLock = (data: Partial<LockInfo>) =>
  request<Id>({ url: '/api/vorar/lock/saveLock', method: 'POST', data, throttle: true })

export const delLock = (data: { id: Id; forceDel?: Flag }) =>
  request({ url: '/api/vorar/lock/delLock', method: 'POST', data, throttle: true })

/** `projectId` is the house. */
export const bindLock = (data: { lockId: Id; projectId: Id }) =>
  request({ url: '/api/vorar/houseZxdm/bindLock', method: 'POST', data, throttle: true })

/** `id` is the house. */
export const unbindLock = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseZxdm/unbindLock', method: 'POST', data, throttle: true })

/** Opens a lock that is online. */
export const unlock = (data: { id: Id }) => request({ url: '/api/vorar/lock/unlock', method: 'POST', data })

/** Makes a passcode for one opening. */
export const unlockByPwd = (data: { id: Id; keyboardPwdName?: string }) =>
  request<{ unlockPwd: string }>({ url: '/api/vorar/lock/unlockByPwd', method: 'POST', data })

/** Makes a timed passcode (type 3), or records the permanent one (type 2) that the lock has taken. */
export const generatePwd = (data: {
  id: Id
  keyboardPwdName: string
  keyboardPwdType: number
  keyboardPwd?: string
  startDate: DateTimeText | number
  endDate: DateTimeText | number
  addType: number
}) => request<{ unlockPwd?: string }>({ url: '/api/vorar/lock/generatePwd', method: 'POST', data })

export const listKeyboardPwdByPage = (data: LockQuery) =>
  request<Page<KeyboardPwdInfo>>({ url: '/api/vorar/lock/listKeyboardPwdByPage', method: 'POST', data })

export const delKeyboardPwd = (data: { keyboardPwdId: Id } & Removal) =>
  request({ url: '/api/vorar/lock/delKeyboardPwd', method: 'POST', data, throttle: true })

export const listFingerprintByPage = (data: LockQuery) =>
  request<Page<FingerprintInfo>>({ url: '/api/vorar/lock/listFingerprintByPage', method: 'POST', data })

export const addFingerprint = (
  data: { id: Id; fingerprintNumber: string; fingerprintName: string; fingerprintType: number } & Validity,
) => request({ url: '/api/vorar/lock/addFingerprint', method: 'POST', data })

export const delFingerprint = (data: { fingerprintId: Id } & Removal) =>
  request({ url: '/api/vorar/lock/delFingerprint', method: 'POST', data, throttle: true })

export const listIdentityCardByPage = (data: LockQuery) =>
  request<Page<IccardInfo>>({ url: '/api/vorar/lock/listIdentityCardByPage', method: 'POST', data })

export const addIdentityCard = (
  data: { id: Id; cardNumber: string; cardName: string; cardType: number } & Validity,
) => request({ url: '/api/vorar/lock/addIdentityCard', method: 'POST', data, throttle: true })

export const delIdentityCard = (data: { cardId: Id } & Removal) =>
  request({ url: '/api/vorar/lock/delIdentityCard', method: 'POST', data, throttle: true })

export const listFaceByPage = (data: LockQuery) =>
  request<Page<FaceInfo>>({ url: '/api/vorar/lock/listFaceByPage', method: 'POST', data })

export const addface = (data: { id: Id; faceNumber: string; faceName: string; faceType: number } & Validity) =>
  request({ url: '/api/vorar/lock/addFace', method: 'POST', data, throttle: true })

export const delface = (data: { faceId: Id } & Removal) =>
  request({ url: '/api/vorar/lock/delFace', method: 'POST', data, throttle: true })

export const listLockRecordByPage = (data: LockQuery) =>
  request<Page<LockRecord>>({ url: '/api/vorar/lock/listLockRecordByPage', method: 'POST', data })

/** `records` is the lock's own log, as the plug-in read it. */
export const uploadLockRecord = (data: { id: Id; records: unknown }) =>
  request({ url: '/api/vorar/lock/uploadLockRecord', method: 'POST', data })

export const listLockLogByPage = (data: LockQuery) =>
  request<Page<LockRecord>>({ url: '/api/vorar/lock/listLockLogByPage', method: 'POST', data })

export const listHouseLockLogByPage = (data: PageQuery) =>
  request<Page<LockRecord>>({ url: '/api/vorar/houseZxdm/listLockLogByPage', method: 'POST', data })

/**
 * Sets a switch of the lock: `value` 1 on, 2 off. With `changeType` 1 the lock has changed already,
 * with 2 the platform changes it over Wi-Fi.
 */
export const updateSetting = (data: { id: Id; type: number; value: 1 | 2; changeType: 1 | 2 }) =>
  request({ url: '/api/vorar/lock/updateSetting', method: 'POST', data, throttle: true })

export const updateElectricQuantity = (data: { id: Id; electricQuantity: number }) =>
  request({ url: '/api/vorar/lock/updateElectricQuantity', method: 'POST', data })

/** The Wi-Fi network that the lock has joined. */
export const saveNetwork = (data: { id: Id; networkName: string }) =>
  request({ url: '/api/vorar/lock/saveNetwork', method: 'POST', data, throttle: true })

export const wifiLockDetail = (data: { id: Id }) =>
  request<Pick<LockInfo, 'isOnline' | 'networkName' | 'wifiMac' | 'rssiGrade' | 'powerSavingMode'>>({
    url: '/api/vorar/lock/wifiLockDetail',
    method: 'POST',
    data,
  })

/** The code with which someone takes over the company's locks. */
export const getLockTurnCode = (params?: object) =>
  request<string>({ url: '/api/vorar/houseZxdm/getLockTurnCode', method: 'GET', params })

export const updateLockTurnCode = (data: { code: string }) =>
  request({ url: '/api/vorar/houseZxdm/updateLockTurnCode', method: 'POST', data, throttle: true })
