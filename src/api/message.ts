import request from '@/utils/request'
import type { DateTimeText, Flag, Id } from './types'

export interface RoomMember {
  companyUserId: Id
  avatar?: string
  nickname?: string
  /** Another field of the platform for the member's name. */
  nikeName?: string
  /** Where the platform gives neither. */
  companyUserName?: string
  name?: string
  companyId?: Id
  companyShortName?: string
  /** "PLAT_C" for a customer on the consumer side. */
  orgCategory?: string
}

/** One user's view of a room: the flags are the user's own. */
export interface ChatSession {
  id: Id
  /** Of a one-to-one chat: both company-user ids, the smaller first, joined by "&". */
  roomNo?: string
  roomName?: string
  roomAvatar?: string
  /** "SINGLE" or "ROOM". */
  sessionType?: string
  /** The others; of a one-to-one chat the first is the other party. */
  memberList?: RoomMember[]
  /** The company-user id of the group's owner. */
  roomOwnerId?: Id
  /** 1: the group was dissolved. */
  delFlag?: Flag
  roomDelFlag?: Flag
  topFlag?: Flag
  starFlag?: Flag
  noticeFlag?: Flag
  /** 0: the two people are not friends. */
  friendFlag?: Flag
  friendPhone?: string
  lastContent?: string
  lastSendTimeStr?: DateTimeText
  /** Counted on the phone. */
  unreadNum?: number
}

export interface ChatMessage {
  id: Id
  messageId?: Id
  /** The sender's own id of a message, given before the platform knows it. */
  clientMsgId?: string
  roomNo?: string
  /** "SINGLE" or "ROOM". */
  sessionType?: string
  /** "TXT", "IMG" or "CUSTOM"; some frames of the socket carry a number. */
  contentType?: string | number
  /** Plain text, or JSON text for pictures and cards. */
  content?: string
  /** `content` parsed on the phone, or itself where it is no JSON. */
  contentDecode?: unknown
  publishCompanyUserId?: Id
  publishCompanyUserName?: string
  publishCompanyUserAvatar?: string
  publishNickname?: string
  nickname?: string
  receiveCompanyUserId?: Id
  roomName?: string
  roomAvatar?: string
  /** A ready-made preview, on some frames of the socket. */
  lastContent?: string
  createTime?: DateTimeText
  /** 1: taken back by its sender. */
  recallFlag?: Flag
  /** Kept on the phone. */
  isReadFlag?: Flag
  /** "sending", "sent" or "failed"; kept on the phone. */
  status?: string
}

/** The decoded content of an "IMG" message. */
export interface ChatPicture {
  fileId?: string
  /** Missing until the picture has been uploaded. */
  fileUrl?: string
  /** The copy on this phone. */
  imgCache?: string
}

interface OutgoingMessage {
  content: string
  contentType: 'TXT' | 'IMG' | 'CUSTOM'
  clientMsgId?: string
}

/* The next three are loaded behind the user's back, time and again: where one fails, the page shows what the phone keeps. */

export const listChatSession = () =>
  request<ChatSession[]>({ url: '/api/agent/message/listChatSession', method: 'POST', data: {}, quiet: true })

/** Without "data" while the platform has not made the session yet. */
export const getChatSession = (data: { roomNo: string }) =>
  request<ChatSession | undefined>({ url: '/api/agent/message/getChatSession', method: 'POST', data, quiet: true })

export const updateChatSession = (data: { id: Id; topFlag?: Flag; starFlag?: Flag; noticeFlag?: Flag }) =>
  request({ url: '/api/agent/message/updateChatSession', method: 'POST', data })

/** The messages of a room, oldest first. */
export const listSessionMsg = (data: { roomNo: string }) =>
  request<ChatMessage[]>({ url: '/api/agent/message/listSessionMsg', method: 'POST', data, quiet: true })

/** The user's service notices, each with the notice as JSON text in `content`. */
export const listServiceSessionMsg = () =>
  request<ChatMessage[]>({ url: '/api/agent/message/listServiceSessionMsg', method: 'POST', data: {} })

export const sendMsgToUser = (data: OutgoingMessage & { receiveCompanyUserId: Id }) =>
  request({ url: '/api/agent/message/sendMsgToUser', method: 'POST', data })

export const sendMsgToRoom = (data: OutgoingMessage & { roomNo: string }) =>
  request({ url: '/api/agent/message/sendMsgToRoom', method: 'POST', data })

/**
 * Adds people to a group, or makes a new one: of nothing (an empty `roomNo`) or of a one-to-one chat.
 * Answers with the group's room number.
 */
export const addUserToRoom = (data: { roomNo: string; companyUserIdList: Id[] }) =>
  request<string>({ url: '/api/agent/message/addUserToRoom', method: 'POST', data })

export const delUserFormRoom = (data: { roomNo: string; companyUserIdList: Id[] }) =>
  request({ url: '/api/agent/message/delUserFromRoom', method: 'POST', data })

export const updateChatRoom = (data: { roomNo: string; roomName: string }) =>
  request({ url: '/api/agent/message/updateChatRoom', method: 'POST', data })

/** `avatar` is the file id of an uploaded picture. */
export const updateChatRoomAvatar = (data: { roomNo: string; avatar: string }) =>
  request({ url: '/api/agent/message/updateChatRoomAvatar', method: 'POST', data })

export const exitChatRoom = (data: { roomNo: string }) =>
  request({ url: '/api/agent/message/exitChatRoom', method: 'POST', data })

/** Dissolves a group. */
export const deleteChatRoom = (data: { roomNo: string }) =>
  request({ url: '/api/agent/message/deleteChatRoom', method: 'POST', data })
