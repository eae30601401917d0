import request from '@/utils/request'
import type { ZxdmHouse } from './consignmentHouse'
import type { EsignContractSummary } from './esign'
import type { DateTimeText, FollowUpForm, FollowUpLog, FormOf, HouseAddress, Id, LogPage, LogQuery, Page, PageQuery, Picture } from './types'

/** The sale of a consignment house. */
export interface ZxdmTransaction extends HouseAddress {
  id: Id
  /** The number of the deal. */
  reportCode?: string
  /** "AUDIT", "REVIEWED", "REJECTED", "LIFTED" or "COMPLETED". */
  status?: string
  statusName?: string
  /** The house. */
  entityId?: Id
  /** Whether the house still exists. */
  existHouse?: boolean
  /** "INIT", "SIGNED" or "COMPLETE_DEAL". */
  projectStatus?: string
  /** 1: the house is on sale. */
  agentPublishFlag?: number
  houseArea?: number
  /** Ten thousand yuan. */
  transactionPrice?: number | string
  /** When the house went on sale, and when it was sold. */
  agentTime?: DateTimeText | number
  transactionTime?: DateTimeText | number
  agreementNo?: string
  agreementRemark?: string
  ownerName?: string
  ownerPhone?: string
  ownerIdcard?: string
  /** The buyer. */
  customName?: string
  customPhone?: string
  customIdcard?: string
  agreementImgStrList?: Picture[]
  ownerImgStrList?: Picture[]
  customImgStrList?: Picture[]
  esignContract?: EsignContractSummary
  /** Who made the deal. */
  transactionCompanyUserId?: Id
  transactionCompanyUserDuty?: string
  transactionNickname?: string
  transactionUserAvatar?: string
  /** Who entered it. */
  publishCompanyUserId?: Id
  publishNickname?: string
  publishUserAvatar?: string
  /** Who signed the collection contract. */
  agreementCompanyUserId?: Id
  agreementUserName?: string
  agreementUserAvatar?: string
  /** Who put the house on sale. */
  agentCompanyUserId?: Id
  agentUserName?: string
  agentUserAvatar?: string
  referHouseNum?: number
}

/** A deal's own record brings the facts of its house. */
export type DealRecord = ZxdmTransaction & Partial<ZxdmHouse> & {
  /** Ten thousand yuan. */
  dealPrice?: number
  /** Days from the shelf to the deal. */
  dealPeriod?: number
}

/** The pictures go by file id. A new deal names its house in `entityId`. */
export type DealForm = FormOf<ZxdmTransaction, {
  agreementImgStrList: string[]
  ownerImgStrList: string[]
  customImgStrList: string[]
}>

export const listTransactionZxdmByPage = (
  data: { keyword?: string; status?: string | null; entityId?: Id } & PageQuery,
) => request<Page<ZxdmTransaction>>({ url: '/api/vorar/transaction/listTransactionZxdmByPage', method: 'POST', data })

export const getTransactionZxdm = (params: { id: Id }) =>
  request<DealRecord>({ url: '/api/vorar/transaction/getTransactionZxdm', method: 'GET', params })

export const saveTransactionZxdm = (data: DealForm) =>
  request<{ id: Id }>({ url: '/api/vorar/transaction/saveTransactionZxdm', method: 'POST', data, throttle: true })

/** Corrects the day on which the sold house went on sale. */
export const setTransactionAgentTime = (data: { id: Id; agentTime?: DateTimeText | number }) =>
  request({ url: '/api/vorar/transaction/setTransactionAgentTime', method: 'POST', data, throttle: true })

export const updateTransactionStatus = (data: {
  id: Id
  status: 'REVIEWED' | 'REJECTED' | 'COMPLETED' | 'LIFTED'
}) => request({ url: '/api/vorar/transaction/updateTransactionStatus', method: 'POST', data, throttle: true })

export const delTransactionZxdm = (params: { id: Id }) =>
  request({ url: '/api/vorar/transaction/delTransactionZxdm', method: 'GET', params, throttle: true })

export const followUp = (data: FollowUpForm) =>
  request({ url: '/api/vorar/transaction/followUp', method: 'POST', data, throttle: true })

export const listTransactionLogByPage = (data: { transactionId: Id } & LogQuery) =>
  request<LogPage<FollowUpLog>>({ url: '/api/vorar/transaction/listTransactionLogByPage', method: 'POST', data })
