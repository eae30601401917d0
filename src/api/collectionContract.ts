import request from '@/utils/request'
import type { EsignContractSummary } from './esign'
import type { DateTimeText, Figure, FollowUpForm, FollowUpLog, FormOf, HouseAddress, Id, LogPage, LogQuery, Page, PageQuery, Picture } from './types'

/** The contract by which the company takes over a house from its owner. */
export interface ZxdmAgreement extends HouseAddress {
  id: Id
  agreementNo?: string
  /** "INIT" (in force), "RENEW", "FILLED" (a deal was made), "FINISH", "LIFTED" or "INVALID". */
  status?: string
  statusName?: string
  /** The house. */
  projectId?: Id
  /** "INIT", "SIGNED" or "COMPLETE_DEAL". */
  projectStatus?: string
  projectStatusName?: string
  /** Whether the house still exists. */
  existHouse?: boolean
  /** 1: the house is on sale. */
  agentPublishFlag?: number
  villageId?: Id
  houseArea?: number
  /** Ten thousand yuan. */
  priceTotal?: number
  ownerName?: string
  ownerPhone?: string
  ownerIdCard?: string
  /** "YYYY-MM-DD", also with a time. */
  startTime?: string
  endTime?: string
  remark?: string
  imgStrList?: Picture[]
  /** The deal made under this contract. */
  transactionCode?: string
  transactionTime?: DateTimeText
  finishTime?: DateTimeText
  liftedTime?: DateTimeText
  esignContract?: EsignContractSummary
  /** Who entered the contract. */
  publishCompanyUserId?: Id
  publishNickname?: string
  publishUserAvatar?: string
  publishUserPhone?: string
  publishCompanyShortName?: string
  publishOrgName?: string
}

/** A new contract names its house in `projectId`. */
export type AgreementForm = FormOf<ZxdmAgreement, {
  houseArea?: Figure
  priceTotal?: Figure
  startTime: string
  endTime: string
  /** File ids. */
  imgStrList: string[]
}>

export const listAgreementZxdmByPage = (
  params: { keyword?: string; status?: string | null; projectId?: Id } & PageQuery,
) => request<Page<ZxdmAgreement>>({ url: '/api/vorar/houseAgreement/listAgreementZxdmByPage', method: 'GET', params })

export const getAgreementZxdm = (params: { id: Id }) =>
  request<ZxdmAgreement>({ url: '/api/vorar/houseAgreement/getAgreementZxdm', method: 'GET', params })

export const saveAgreementZxdm = (data: AgreementForm) =>
  request({ url: '/api/vorar/houseAgreement/saveAgreementZxdm', method: 'POST', data, throttle: true })

export const updateAgreementStatusZxdm = (params: { id: Id; status: 'LIFTED' | 'FINISH' }) =>
  request({ url: '/api/vorar/houseAgreement/updateAgreementStatusZxdm', method: 'GET', params, throttle: true })

export const delAgreementZxdm = (params: { id: Id }) =>
  request({ url: '/api/vorar/houseAgreement/delAgreementZxdm', method: 'GET', params })

export const saveAgreementLogZxdm = (data: FollowUpForm) =>
  request({ url: '/api/vorar/houseAgreement/saveAgreementLogZxdm', method: 'POST', data, throttle: true })

/** The follow-ups of the contract `id`. */
export const listAgreementLogZxdmByPage = (params: { id: Id } & LogQuery) =>
  request<LogPage<FollowUpLog>>({
    url: '/api/vorar/houseAgreement/listAgreementLogZxdmByPage',
    method: 'GET',
    params,
  })
