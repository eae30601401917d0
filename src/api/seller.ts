import request from '@/utils/request'
import type { UserInfo } from './account'
import type { DateTimeText, Flag, HouseAddress, Id, LogPage, LogQuery, Page, PageQuery } from './types'

/** A member of the company's selling team. */
export interface TeamSeller {
  /** The membership. */
  id: Id
  companyUserId?: Id
  userId?: Id
  realName?: string
  nickname?: string
  avatar?: string
  phone?: string
  duty?: string
  isAgent?: boolean
  /** 1: trusted. */
  sellerLevel?: Flag
  /** 1: the houses that the member recommends are hidden. */
  shieldFlag?: Flag
  enrollTime?: DateTimeText
  /** Viewings. */
  followUpNumber?: number
  shareClickNumber?: number
  inviteNum?: number
  referHouseNum?: number
  copyHouseNum?: number
  shareNumber?: number
  unlockNumber?: number
}

export interface SellerQuery extends PageQuery {
  keyword?: string
  cityId?: Id | Id[]
  /** 1: only those whom the user invited. */
  inviteFlag?: Flag
  unlockFlag?: Flag | ''
  sellerLevel?: Flag | ''
  orderBy?: string
  startTime?: string
  endTime?: string
  minFollowUpNumber?: number | string
  maxFollowUpNumber?: number | string
  minShareClickNumber?: number | string
  maxShareClickNumber?: number | string
  minInviteNum?: number | string
  maxInviteNum?: number | string
}

export interface MemberReferHouse {
  id: Id
  villageName?: string
  priceTotal?: number
  houseRoomName?: string
  houseHallName?: string
  houseToiletName?: string
  houseArea?: number
  floorOn?: number
  floorTotal?: number
  createTime?: DateTimeText
}

/** A viewing by a member. */
export interface MemberHouseLog extends HouseAddress {
  id: Id
  createTime?: DateTimeText
  /** JSON text; its "unlockType" says how the door was opened. */
  contentInfo?: string
}

/** What one member did: both ids are the member's user id. */
type MemberQuery = { publishUserId: Id; userId: Id; cityId?: Id[] } & LogQuery

/** The signed-in user again, after a change of profile or company. */
export const getLoginUser = (params?: object) =>
  request<{ user: UserInfo }>({ url: '/api/agent/org/getLoginUser', method: 'GET', params })

export const getSeller = (params: { id: Id; cityId?: Id[] }) =>
  request<TeamSeller>({ url: '/api/vorar/seller/getSeller', method: 'GET', params })

export const getReferrer = (params: { id: Id }) =>
  request<TeamSeller>({ url: '/api/vorar/refer/getReferrer', method: 'GET', params })

export const listSellerByPage = (params: SellerQuery) =>
  request<Page<TeamSeller>>({ url: '/api/vorar/seller/listSellerByPage', method: 'GET', params })

export const listReferrerByPage = (params: { keyword?: string; cityId?: Id[] } & PageQuery) =>
  request<Page<TeamSeller>>({ url: '/api/vorar/refer/listReferrerByPage', method: 'GET', params })

export const listTeamUser = () =>
  request<TeamSeller[]>({ url: '/api/vorar/seller/listTeamUser', method: 'POST', data: {} })

/** The houses that a member recommended to the company. */
export const listReferHouseByPage = (data: MemberQuery) =>
  request<Page<MemberReferHouse>>({ url: '/api/vorar/refer/listCompanyReferHouseByPage', method: 'POST', data })

export const listUserHouseLogByPage = (data: MemberQuery) =>
  request<LogPage<MemberHouseLog>>({ url: '/api/vorar/houseZxdm/listUserHouseLogByPage', method: 'POST', data })

export const listReferHouseLogByPage = (data: { referHouseId: Id } & LogQuery) =>
  request<LogPage<MemberHouseLog>>({ url: '/api/vorar/refer/listReferHouseLogByPage', method: 'POST', data })

export const listHouseUnlockByPage = (params: PageQuery) =>
  request<Page<MemberHouseLog>>({ url: '/api/vorar/houseZxdm/listHouseUnlockByPage', method: 'GET', params })

/** Trusts a seller (`sellerLevel` 1) or stops trusting them. */
export const setSellerLevel = (params: { id: Id; sellerLevel: Flag }) =>
  request({ url: '/api/vorar/seller/setSellerLevel', method: 'GET', params })

/** Hides what a member recommends (`flag` 1) or shows it again. */
export const setShieldFlagRefer = (params: { id: Id; flag: Flag }) =>
  request({ url: '/api/vorar/refer/setShieldFlagRefer', method: 'GET', params })

/** Takes a member out of the selling team. */
export const unbindSale = (params: { id: Id }) =>
  request({ url: '/api/vorar/seller/unbindSale', method: 'GET', params })
