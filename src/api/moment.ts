import request from '@/utils/request'
import type { DateTimeText, Flag, Id, Page, PageQuery, Picture } from './types'

export interface MomentComment {
  id: Id
  /** The writer. */
  companyUserId?: Id
  avatar?: string
  nickName?: string
  content?: string
  createTime?: DateTimeText
  /** Set when the comment answers another user. */
  replyToNickName?: string
}

export interface Moment {
  id: Id
  /** The author. */
  companyUserId?: Id
  publishUserAvatar?: string
  publishNickName?: string
  publishUserName?: string
  publishCompanyName?: string
  momentCtx?: string
  momentImgStrList?: Picture[]
  /** The same pictures as paths, joined by ",". */
  momentImg?: string
  location?: string
  createTime?: DateTimeText
  /** 1: the user has liked it. */
  likeFlag?: Flag
  likeUserList?: { companyUserId: Id; avatar?: string }[]
  /** The first comments; `commentNum` counts them all. */
  commentList?: MomentComment[]
  commentNum?: number | string
}

export interface MomentQuery extends PageQuery {
  keyword?: string | null
  /** Only the user's own. */
  onlySelf: boolean
  /** Only those that the user took part in. */
  interaction?: boolean
  cityId?: Id
  /** The author. */
  companyUserId?: Id
}

/** A like or a comment on one of the user's moments. */
export interface MomentInteraction {
  id: Id
  momentId?: Id
  /** "COMMENT", "LIKE" or "INTERACTION". */
  eventType?: string
  companyUserId?: Id
  publishCompanyNickName?: string
  publishCompanyUserAvatar?: string
  content?: string
  createTime?: DateTimeText
}

export interface MomentForm {
  momentCtx: string
  /** The names of the uploaded files. */
  momentImgStrList: string[]
  /** 1: everyone sees it, 0: friends only. */
  publicFlag: Flag
  cityId?: Id
  location?: string
  posX?: number | string
  posY?: number | string
}

export const listMomentByPage = (data: MomentQuery) =>
  request<Page<Moment>>({ url: '/api/agent/moment/listMomentByPage', method: 'POST', data })

export const listMyMomentByPage = (data: PageQuery) =>
  request<Page<Moment>>({ url: '/api/agent/moment/listMyMomentByPage', method: 'POST', data })

export const getMoment = (params: { id: Id }) =>
  request<Moment>({ url: '/api/agent/moment/getMoment', method: 'GET', params })

export const saveMoment = (data: MomentForm) =>
  request({ url: '/api/agent/moment/saveMoment', method: 'POST', data, throttle: true })

export const delMoment = (data: { id: Id }) => request({ url: '/api/agent/moment/delMoment', method: 'POST', data })

/** Likes a moment (`flag` 1) or takes the like back. */
export const like = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/moment/like', method: 'POST', data, throttle: true })

/** The comments of the moment `id`. */
export const listCommentByPage = (data: { id: Id } & PageQuery) =>
  request<Page<MomentComment>>({ url: '/api/agent/moment/listCommentByPage', method: 'POST', data })

/** Comments on the moment `id`, or answers someone's comment there. */
export const addComment = (data: { id: Id; content: string; replyToCompanyUserId?: Id }) =>
  request({ url: '/api/agent/moment/addComment', method: 'POST', data, throttle: true })

export const delComment = (data: { id: Id }) =>
  request({ url: '/api/agent/moment/delComment', method: 'POST', data, throttle: true })

/** What others did on the user's moments, newest first. */
export const listMessage = (data: PageQuery) =>
  request<Page<MomentInteraction>>({ url: '/api/agent/moment/listMessage', method: 'POST', data })

/** Marks all of them read. */
export const setMessageRead = () =>
  request({ url: '/api/agent/moment/setMessageRead', method: 'POST', data: {} })

export const getMessageReadNum = () =>
  request({ url: '/api/agent/moment/getMessageReadNum', method: 'POST', data: {} })
