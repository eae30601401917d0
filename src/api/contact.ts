import request from '@/utils/request'
import type { ChatSession } from './message'
import type { Flag, Id, Page } from './types'

/** A row of the friend lists. Some lists give the company-user id as `companyUserId`, some as `id` only. */
export interface Contact {
  id?: Id
  companyUserId?: Id
  avatar?: string
  nickname?: string
  companyId?: Id
  companyName?: string
  /** The second line under the name. */
  message?: string
  /** The name that the user gave this person. */
  markInfo?: string
  markDesc?: string
}

/** Of a list in which every row has its own id. */
export type ContactRow = Contact & { id: Id }

export interface ContactGroup {
  letter: string
  dataList: ContactRow[]
}

export interface FriendApply {
  id: Id
  companyUserId?: Id
  applyUserId?: Id
  avatar?: string
  nickname?: string
  companyName?: string
  phone?: string
  intro?: string
  /** The greeting. */
  approvalDesc?: string
  /** "INIT", "PASS" or "REJECT". */
  approvalStatus?: string
}

export interface FriendInfo {
  /** The company-user id. */
  id: Id
  avatar?: string
  nickname?: string
  /** Empty until the person has verified their identity. */
  realName?: string
  /** Empty unless the two are friends. */
  phone?: string
  /** "1" on the consumer side. */
  companyId?: Id
  companyName?: string
  /** The name that the user gave this person. */
  markInfo?: string
  markDesc?: string
  /** 0: not friends. */
  friendFlag?: Flag
}

/** The friends among agents of other companies. */
export const listMyBFriend = () =>
  request<Contact[]>({ url: '/api/agent/contact/listMyBFriend', method: 'POST', data: {} })

/** The same friends, grouped by the initial of their names. */
export const listMyBFriendByPY = () =>
  request<ContactGroup[]>({ url: '/api/agent/contact/listMyBFriendByPY', method: 'POST', data: {} })

/** The friends among customers. */
export const listMyCFriend = () =>
  request<ContactRow[]>({ url: '/api/agent/contact/listMyCFriend', method: 'POST', data: {} })

export const listMyColleague = () =>
  request<Contact[]>({ url: '/api/agent/contact/listMyColleague', method: 'POST', data: {} })

export const listGroupRoom = () =>
  request<ChatSession[]>({ url: '/api/agent/contact/listGroupRoom', method: 'POST', data: {} })

export const searchUser = (data: { keyword: string }) =>
  request<Page<ContactRow>>({ url: '/api/agent/contact/searchUser', method: 'POST', data })

export const submitAddFriendApply = (data: { companyUserId: Id; approvalDesc: string }) =>
  request({ url: '/api/agent/contact/submitAddFriendApply', method: 'POST', data, throttle: true })

export const listMyFriendApply = () =>
  request<FriendApply[]>({ url: '/api/agent/contact/listMyFriendApply', method: 'POST', data: {} })

export const getMyFriendApply = (data: { id: Id }) =>
  request<FriendApply>({ url: '/api/agent/contact/getMyFriendApply', method: 'POST', data })

export const confirmAddFriendApply = (data: { id: Id; approvalStatus: 'PASS' | 'REJECT' }) =>
  request({ url: '/api/agent/contact/confirmAddFriendApply', method: 'POST', data })

/** `id` is a company-user id. */
export const getFriendInfo = (data: { id: Id }) =>
  request<FriendInfo>({ url: '/api/agent/contact/getFriendInfo', method: 'POST', data })

export const markFriendInfo = (data: { companyUserId: Id; markInfo?: string; markDesc?: string }) =>
  request({ url: '/api/agent/contact/markFriendInfo', method: 'POST', data })

/** `id` is a company-user id. */
export const delFriend = (data: { id: Id }) => request({ url: '/api/agent/contact/delFriend', method: 'POST', data })
