import request from '@/utils/request'
import type { ApplyQuery, HouseFollowUp, HouseLog, ZxdmHouse, ZxdmHouseQuery } from './consignmentHouse'
import type { DateTimeText, Flag, Id, LogPage, LogQuery, Page, PageQuery, Position } from './types'

/** A house that another agent recommends, to the company or to everyone. */
export interface ReferHouse extends ZxdmHouse {
  /** In lists: what `id` is on the record itself. */
  referHouseId?: Id
  /** How often the house was included. */
  saleNum?: number
  /** 1: the company has the house among its own already. */
  existHouseFlag?: Flag
  /** 0: not on the company's list of recommended houses yet. */
  referCompanyFlag?: Flag
  unreadLogNum?: number | string
}

export interface ReferHouseQuery extends ZxdmHouseQuery {
  /** Only what others recommend of the same house. */
  sameHouseId?: Id
}

/** An application to take a recommended house among the company's own. */
export interface CopyHouseApply {
  id: Id
  villageName?: string
  /** "INIT", "PASS", "REJECT" or "CANCEL". */
  approvalStatus?: string
  /** Who recommended the house. */
  createUserName?: string
  createUserPhone?: string
  createTime?: DateTimeText
}

/** A message between the company and the recommending agent. */
export interface ReferHouseChatLog {
  id: Id
  createTime?: DateTimeText
  publishCompanyId?: Id
  publishUserName?: string
  publishUserAvatar?: string
  content?: string
}

type ChatLogQuery = PageQuery & { companyId: Id; referHouseId: Id }

/** What was recommended to the company. */
export const listCompanyReferHouseByPage = (data: ReferHouseQuery) =>
  request<Page<ReferHouse>>({ url: '/api/vorar/refer/listCompanyReferHouseByPage', method: 'POST', data })

export const listReferHouseByPage = listCompanyReferHouseByPage

/** What was recommended to everyone. */
export const listPublicReferHouseByPage = (data: ReferHouseQuery) =>
  request<Page<ReferHouse>>({ url: '/api/vorar/refer/listPublicReferHouseByPage', method: 'POST', data })

export const getReferHouse = (data: { id: Id } & Position) =>
  request<ReferHouse>({ url: '/api/vorar/refer/getReferHouse', method: 'POST', data })

export const getCompanyReferHouse = (data: { id: Id } & Position) =>
  request<ReferHouse>({ url: '/api/vorar/refer/getCompanyReferHouse', method: 'POST', data })

/** Takes a house that was recommended to everyone onto the company's list, with a grade. */
export const addReferHouseToCompany = (data: { id: Id; levelFlag: string }) =>
  request({ url: '/api/vorar/refer/addReferHouseToCompany', method: 'POST', data })

export const setCompanyReferHouseLevelFlag = (data: { id: Id; levelFlag: string }) =>
  request({ url: '/api/vorar/refer/setCompanyReferHouseLevelFlag', method: 'POST', data })

export const setReferHouseLevelFlag = (data: { id: Id; levelFlag: string }) =>
  request({ url: '/api/vorar/refer/setReferHouseLevelFlag', method: 'POST', data })

export const delCompanyReferHouse = (params: { id: Id }) =>
  request({ url: '/api/vorar/refer/delCompanyReferHouse', method: 'GET', params })

export const followUp = (data: HouseFollowUp) =>
  request({ url: '/api/vorar/refer/followUp', method: 'POST', data, throttle: true })

export const listReferHouseLogByPage = (data: LogQuery & { referHouseId: Id; houseProjectId?: Id }) =>
  request<LogPage<HouseLog>>({ url: '/api/vorar/refer/listReferHouseLogByPage', method: 'POST', data })

export { listReferrerByPage } from './seller'

export const unbindReferrer = (params: { id: Id }) =>
  request({ url: '/api/vorar/refer/unbindReferrer', method: 'GET', params })

export const submitCopyHouseApply = (params: { referHouseId: Id }) =>
  request({ url: '/api/vorar/refer/submitCopyHouseApply', method: 'GET', params, throttle: true })

export const listCopyHouseApply = (params: ApplyQuery) =>
  request<Page<CopyHouseApply>>({ url: '/api/vorar/refer/listCopyHouseApply', method: 'GET', params })

export const cancelCopyHouseApply = (params: { id: Id }) =>
  request({ url: '/api/vorar/refer/cancelCopyHouseApply', method: 'GET', params, throttle: true })

export const listReferHouseChatLogByPage = (data: ChatLogQuery) =>
  request<Page<ReferHouseChatLog>>({ url: '/api/vorar/refer/listReferHouseChatLogByPage', method: 'POST', data })

export const readReferHouseChatLog = (data: ChatLogQuery) =>
  request({ url: '/api/vorar/refer/readReferHouseChatLog', method: 'POST', data })

/** `id` is the recommended house. */
export const sendReferHouseChatLog = (data: { id: Id; companyId: Id; contentType: 'TXT'; content: string }) =>
  request({ url: '/api/vorar/refer/sendReferHouseChatLog', method: 'POST', data })
