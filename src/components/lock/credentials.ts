import {
  addface, addFingerprint, addIdentityCard, delface, delFingerprint, delIdentityCard, type FaceInfo, type FingerprintInfo, type IccardInfo, listFaceByPage,
  listFingerprintByPage, listIdentityCardByPage,
} from '@/api/lock'
import type { Id, Page, PageQuery } from '@/api/types'
import type { Credential } from '@/device/lock'
import type { ShownCredential } from '@/store/locks'
import type { ApiResponse } from '@/utils/request'

interface NewCredential {
  /** The lock. */
  id: Id
  name: string
  /** As the lock counts it. */
  number: string
  startDate: number
  endDate: number
}

/** What differs between fingers, cards and faces. */
interface Family {
  /** In the routes of its pages. */
  pages: { add: string; detail: string }
  what: string
  nameLabel: string
  numberLabel: string
  icon: string
  action: string
  event: string
  list: (query: { id: Id } & PageQuery) => Promise<ApiResponse<Page<FingerprintInfo | IccardInfo | FaceInfo>>>
  read: (row: FingerprintInfo & IccardInfo & FaceInfo) => Pick<ShownCredential, 'id' | 'number' | 'name'>
  add: (credential: NewCredential) => Promise<ApiResponse<unknown>>
  remove: (lock: Id, id: Id) => Promise<ApiResponse<unknown>>
}

export const families: Record<Credential, Family> = {
  fingerprint: {
    pages: { add: 'fingerprint/fingerprint-add', detail: 'fingerprint/detail' },
    what: '指纹', nameLabel: '指纹名称', numberLabel: '指纹ID', icon: 'i-ri-fingerprint-line', action: '添加指纹', event: 'updatefingerprintList',
    list: listFingerprintByPage,
    read: ({ fingerprintId: id, fingerprintNumber, fingerprintName }) => ({ id, number: fingerprintNumber ?? '', name: fingerprintName ?? '' }),
    add: ({ name: fingerprintName, number: fingerprintNumber, ...rest }) => addFingerprint({ ...rest, fingerprintName, fingerprintNumber, fingerprintType: 1 }),
    remove: (id, fingerprintId) => delFingerprint({ deleteType: 1, id, fingerprintId }),
  },
  card: {
    pages: { add: 'iccard/iccard-add', detail: 'iccard/detail' },
    what: 'IC卡', nameLabel: '卡片名称', numberLabel: 'IC卡ID', icon: 'i-ri-bank-card-line', action: '添加门卡', event: 'updateIccardList',
    list: listIdentityCardByPage,
    read: ({ cardId: id, cardNumber, cardName }) => ({ id, number: cardNumber ?? '', name: cardName ?? '' }),
    add: ({ name: cardName, number: cardNumber, ...rest }) => addIdentityCard({ ...rest, cardName, cardNumber, cardType: 1 }),
    remove: (id, cardId) => delIdentityCard({ deleteType: 1, id, cardId }),
  },
  face: {
    pages: { add: 'face/face-add', detail: 'face/detail' },
    what: '人脸', nameLabel: '人脸名称', numberLabel: '人脸ID', icon: 'i-ri-user-smile-line', action: '添加人脸', event: 'updatefaceList',
    list: listFaceByPage,
    read: ({ faceId: id, faceNumber, faceName }) => ({ id, number: faceNumber ?? '', name: faceName ?? '' }),
    add: ({ name: faceName, number: faceNumber, ...rest }) => addface({ ...rest, faceName, faceNumber, faceType: 1 }),
    remove: (id, faceId) => delface({ deleteType: 1, id, faceId }),
  },
}
