import request from '@/utils/request'
import type { ZxdmHouse } from './consignmentHouse'
import type { DateTimeText, Flag, Id, Page, PageQuery } from './types'

/** Someone who opened in WeChat what the agent had shared. */
export interface Visitor {
  id: Id
  /** The visitor in the chat. */
  visitorCompanyUserId?: Id
  nickname?: string
  /** The picture: in lists the first, on the record itself the second. */
  avatar?: string
  visitorAvatar?: string
  /** A label, such as "新用户". */
  visitorType?: string
  phone?: string
  /** The phone number with digits hidden. */
  phoneMix?: string
  visitNum?: number
  firstVisitTime?: DateTimeText
  lastVisitTime?: DateTimeText
  lastVisitContent?: string
  /** Milliseconds. */
  visitStayDuration?: number
  /** In lists: the house that was looked at. */
  fdcHouseZxdmDO?: ZxdmHouse
  /** On the record itself: everything that was looked at. */
  visitLogList?: VisitLog[]
}

export interface VisitLog {
  /** "DATA_VILLAGE", "DATA_SCHOOL", "HOUSE_PROJECT_OLD" or "HOUSE_PROJECT_RENT". */
  entityType?: string
  entityId?: Id
  entityName?: string
  eventTypeName?: string
  eventNum?: number
  lastVisitTime?: DateTimeText
  /** Milliseconds. */
  stayDuration?: number
  highlight?: boolean
}

export const listVisitorByPage = (data: PageQuery & { keyword?: string; scopeType?: string; cityId?: Id }) =>
  request<Page<Visitor>>({ url: '/api/vorar/visitor/listVisitorByPage', method: 'POST', data })

export const getVisitor = (params: { id: Id }) =>
  request<Visitor>({ url: '/api/vorar/visitor/getVisitor', method: 'GET', params })

export const setAgentFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/visitor/setAgentFlag', method: 'POST', data })

export const setNoticeFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/visitor/setNoticeFlag', method: 'POST', data })

export const setTopFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/visitor/setTopFlag', method: 'POST', data, throttle: true })
