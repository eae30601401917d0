import request from '@/utils/request'
import type { DateTimeText, FollowUpForm, FollowUpLog, HouseAddress, HouseSize, Id, LogPage, LogQuery, Page, PageQuery, Picture } from './types'

/** An expense sheet: money spent on a house, with its approval and payment. */
export interface Outlay extends HouseAddress, HouseSize {
  id: Id
  /** The number of the sheet. */
  reportCode?: string
  /** "INIT", "PAY" (to be paid), "CONFIRM" (paid), "FINISH", "REJECT", "DISUSE" or "CANCEL". */
  outlayStatus?: string
  outlayStatusName?: string
  /** Yuan. */
  outlayPrice?: number | string
  /** A value of the dictionary "dealtype". */
  outlayType?: string
  outlayTypeName?: string
  /** Of a renovation expense: the stage it paid for. */
  outlaySubtype?: string
  outlaySubtypeName?: string
  applyRemark?: string
  applyTime?: DateTimeText
  /** The pictures of the application, and of the payment. */
  zcImgStrList?: Picture[]
  skImgStrList?: Picture[]
  applyCompanyUserId?: Id
  applyRealName?: string
  applyNickname?: string
  applyAvatar?: string
  /** Who approved the expense. */
  zcAuditCompanyUserId?: Id
  zcAuditRealName?: string
  zcAuditAvatar?: string
  /** Who confirmed the payment. */
  dkAuditCompanyUserId?: Id
  dkAuditRealName?: string
  dkAuditAvatar?: string
  /** The house. */
  projectId?: Id
  projectName?: string
  houseImgStrList?: Picture[]
  /** Whether the house still exists. */
  existHouse?: boolean
  /** "INIT", "SIGNED" or "COMPLETE_DEAL". */
  houseProjectStatus?: string
  houseProjectStatusName?: string
  /** 1: the house is on sale. */
  houseAgentPublishFlag?: number
  status?: string
}

/** What a house has cost and brought. Prices are in ten thousand yuan, the expenses in yuan. */
export interface HousePayments extends HouseAddress {
  houseArea?: number
  projectStatusName?: string
  houseProjectStatus?: string
  houseAgentPublishFlag?: number
  priceTotal?: number
  agreementPrice?: number
  transactionPrice?: number
  outlayPrice?: number
}

export interface OutlayForm {
  id?: Id
  /** Yuan, as it was typed. */
  outlayPrice: string
  outlayType: string
  outlaySubtype?: string
  applyRemark: string
  /** The house. */
  projectId?: Id
  /** File ids. */
  applyImgStrList: string[]
}

export const listOutlayByPage = (
  data: { keyword?: string; outlayStatus?: string | null; projectId?: Id } & PageQuery,
) => request<Page<Outlay>>({ url: '/api/vorar/outlay/listOutlayByPage', method: 'POST', data })

export const getOutlay = (params: { id: Id }) =>
  request<Outlay>({ url: '/api/vorar/outlay/getOutlay', method: 'GET', params })

/** Sends a new sheet for approval, or the changed sheet `id` again. */
export const submitOutlayApproval = (data: OutlayForm) =>
  request({ url: '/api/vorar/outlay/submitOutlayApproval', method: 'POST', data, throttle: true })

/** Moves a sheet to another status; "CONFIRM" carries the proof of payment. */
export const confirmOutlayApproval = (data: {
  id: Id
  approvalStatus: 'PAY' | 'REJECT' | 'CONFIRM' | 'FINISH' | 'CANCEL' | 'DISUSE'
  /** File ids. */
  auditImgStrList?: string[]
  auditRemark?: string
}) => request({ url: '/api/vorar/outlay/confirmOutlayApproval', method: 'POST', data, throttle: true })

export const deleteOutlay = (data: { id: Id }) =>
  request({ url: '/api/vorar/outlay/deleteOutlay', method: 'POST', data, throttle: true })

export const followUp = (data: FollowUpForm) =>
  request({ url: '/api/vorar/outlay/followUp', method: 'POST', data, throttle: true })

/** The follow-ups of a sheet, whose id travels as `projectId`. */
export const listOutlayLogByPage = (data: { projectId: Id } & LogQuery) =>
  request<LogPage<FollowUpLog>>({ url: '/api/vorar/outlay/listOutlayLogByPage', method: 'POST', data })

/** `id` is a house. */
export const getHousePayments = (params: { id: Id }) =>
  request<HousePayments>({ url: '/api/vorar/houseZxdm/getHousePayments', method: 'GET', params })
