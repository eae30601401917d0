import request from '@/utils/request'
import type { DateTimeText, Flag, Id } from './types'

/** A deal is signed by three parties, a collection contract by two. */
export type EsignBizType = 'TRANSACTION' | 'AGREEMENT'

export interface EsignTemplateSigner {
  /** "OWNER", "CUSTOM" (the buyer) or "COMPANY". */
  roleCode: string
  roleLabel: string
  /** "1" a person, "2" a company. */
  userType: string
  /** The place in an ordered signing, from 1. */
  sortNo: number
  /** "1": placed by coordinates, "2": by a keyword in the document. */
  stampType: string
  signType: string
  /** JSON text of a list of `EsignStampArea`; empty with a keyword. */
  areasJson: string
  /** JSON text of a list of one `keyword` with its `move`; empty with coordinates. */
  keywordsJson: string
  /** 1: signs with the company's seal. */
  bindSeal: Flag
}

/** A stamp's place, in points of the unscaled page, from its upper left corner. */
export interface EsignStampArea {
  /** From 1. */
  pageNo: number
  signX: number
  signY: number
  size: number
}

/** Which field of the deal or collection contract fills a placeholder of the document. */
export interface EsignFieldMapping {
  placeholder: string
  sourcePath: string
  fieldLabel?: string
}

export interface EsignTemplate {
  id: Id
  name?: string
  bizType?: EsignBizType
  fileUrl?: string
  /** "pdf", "doc" or "docx". */
  fileSuffix?: string
  /** "1": the parties sign in order, "2": in any order. */
  sortType?: string
  remark?: string
  /** "ENABLED"; anything else is stopped. */
  status?: string
  /** In lists, in place of `signers`. */
  signerCount?: number
  signers?: EsignTemplateSigner[]
  fields?: EsignFieldMapping[]
}

export interface EsignSigner {
  id: Id
  name?: string
  phone?: string
  /** "OWNER", "CUSTOM" or "COMPANY", in any letter case. */
  roleCode?: string
  roleLabel?: string
  /** "2": the name was verified. */
  authStatus?: string
  authStatusName?: string
  /** "2": signed. */
  signStatus?: string
  signStatusName?: string
}

export interface EsignContract {
  id: Id
  contractNo?: string
  bizType?: EsignBizType
  transactionId?: Id
  agreementId?: Id
  /** The number of the deal. */
  reportCode?: string
  /** The house, in one line. */
  propertySummary?: string
  transactionPrice?: number | string
  agencyFee?: number | string
  /** "SIGNING", "COMPLETED", "REVOKED", "REFUSED" or "EXPIRED". */
  status?: string
  statusName?: string
  signedCount?: number
  signerTotal?: number
  signers?: EsignSigner[]
  taskTitle?: string
  createTime?: DateTimeText
}

/** What a deal or collection contract says of its electronic contract. */
export interface EsignContractSummary {
  contractId?: Id
  /** As on the contract, or "NONE". */
  status?: string
  statusName?: string
  contractNo?: string
  propertySummary?: string
  transactionPrice?: number | string
}

type ContractSource = { templateId: Id } & ({ transactionId: Id } | { agreementId: Id })

/** How many contracts the company has bought, used and left. */
export interface EsignQuota {
  totalQuantity?: number
  usedQuantity?: number
  remainQuantity?: number
}

export interface EsignQuotaPackage {
  id: Id
  packageName?: string
  packageDesc?: string
  /** Yuan. */
  price?: number
  /** Contracts in one package. */
  quantity?: number
}

export interface EsignQuotaOrder {
  id: Id
  packageName?: string
  /** "UNPAID" or "PAID"; anything else is closed. */
  payStatus?: string
  payStatusName?: string
  quantity?: number
  payAmt?: number
  /** What was really paid. */
  actualAmount?: number
  payChannelName?: string
  outTradeNo?: string
  createTime?: DateTimeText
  payTime?: DateTimeText
}

export interface EsignSeal {
  id: Id
  sealName?: string
  isDefault?: Flag
  /** The seal's id at the e-signature service. */
  fxqSealId?: string
  previewUrl?: string
}

/** Whether the company has authorised the e-signature service, and where it can. */
export interface EsignCompanyAuth {
  /** "2": authorised. */
  authStatus?: string
  authStatusName?: string
  needAuth?: Flag
  authH5Url?: string
  authPcUrl?: string
  mobile?: string
}

interface SealForm {
  sealName: string
  mobile: string
  /** 1: becomes the default seal. */
  toDefault: Flag
  /** Where the authorisation page leads back to. */
  redirectUrl?: string
}

export const listEsignTemplates = (data: { bizType?: EsignBizType } = {}) =>
  request<EsignTemplate[]>({ url: '/api/vorar/esign/template/list', method: 'POST', data })

export const getEsignTemplate = (params: { id: Id }) =>
  request<EsignTemplate>({ url: '/api/vorar/esign/template/get', method: 'GET', params })

export const saveEsignTemplate = (data: Omit<EsignTemplate, 'id'> & { id?: Id }) =>
  request({ url: '/api/vorar/esign/template/save', method: 'POST', data, throttle: true })

export const enableEsignTemplate = (data: { id: Id }) =>
  request({ url: '/api/vorar/esign/template/enable', method: 'POST', data, throttle: true })

export const disableEsignTemplate = (data: { id: Id }) =>
  request({ url: '/api/vorar/esign/template/disable', method: 'POST', data, throttle: true })

/** Makes the electronic contract of a deal or a collection contract. */
export const createEsignContract = (data: ContractSource) =>
  request<{ id: Id }>({ url: '/api/vorar/esign/contract/create', method: 'POST', data, throttle: true })

/** The same after one that was revoked, refused or has expired. */
export const recreateEsignContract = (data: ContractSource) =>
  request<{ id: Id }>({ url: '/api/vorar/esign/contract/recreate', method: 'POST', data, throttle: true })

export const listEsignContracts = (data: { status?: string; keyword?: string } = {}) =>
  request<EsignContract[]>({ url: '/api/vorar/esign/contract/list', method: 'POST', data })

export const getEsignContract = (data: { contractId: Id }) =>
  request<EsignContract>({ url: '/api/vorar/esign/contract/get', method: 'POST', data })

export const getEsignContractByAgreement = (params: object) =>
  request<EsignContract>({ url: '/api/vorar/esign/contract/getByAgreement', method: 'GET', params })

export const getEsignContractByTransaction = (params: object) =>
  request<EsignContract>({ url: '/api/vorar/esign/contract/getByTransaction', method: 'GET', params })

/** The links under which one party signs, for phones and for computers. */
export const getEsignSignUrl = (data: { contractId: Id; signerId: Id }) =>
  request<{ signH5Url?: string; signPCUrl?: string }>({
    url: '/api/vorar/esign/contract/signUrl',
    method: 'POST',
    data,
    throttle: true,
  })

/** The signed document. */
export const getEsignContractFile = (data: { contractId: Id }) =>
  request<{ fileUrl?: string; fileName?: string; contractNo?: string }>({
    url: '/api/vorar/esign/contract/file',
    method: 'POST',
    data,
    throttle: true,
  })

export const revokeEsignContract = (data: { contractId: Id }) =>
  request({ url: '/api/vorar/esign/contract/revoke', method: 'POST', data, throttle: true })

export const getEsignQuota = () =>
  request<EsignQuota>({ url: '/api/vorar/esign/quota/getQuota', method: 'POST', data: {} })

export const listEsignQuotaPackages = () =>
  request<EsignQuotaPackage[]>({ url: '/api/vorar/esign/quota/packages', method: 'GET', data: {} })

export const createEsignQuotaOrder = (data: { packageId: Id; payChannel: string; quantity: number }) =>
  request<{ outTradeNo: string; amount: number }>({
    url: '/api/vorar/esign/quota/createOrder',
    method: 'POST',
    data,
    throttle: true,
  })

export const listEsignQuotaOrders = () =>
  request<EsignQuotaOrder[]>({ url: '/api/vorar/esign/quota/orders', method: 'POST', data: {} })

export const queryEsignQuotaOrderStatus = (data: { outTradeNo: string }) =>
  request<EsignQuotaOrder>({ url: '/api/vorar/esign/quota/status', method: 'POST', data })

export const cancelEsignQuotaOrder = (data: { outTradeNo: string }) =>
  request({ url: '/api/vorar/esign/quota/cancelOrder', method: 'POST', data, throttle: true })

/** The company's authorisation; with `fetchUrl` 1 also the links where it is given. */
export const getEsignCompanyAuthUrl = (
  data: { mobile?: string; fetchUrl?: Flag; smsNotice?: Flag; redirectUrl?: string } = {},
) => request<EsignCompanyAuth>({ url: '/api/vorar/esign/company/authUrl', method: 'POST', data })

export const listEsignSeals = () =>
  request<EsignSeal[]>({ url: '/api/vorar/esign/seal/list', method: 'POST', data: {} })

/** Makes a seal of its name; `color` is 0 red, 1 blue or 2 black. Answers `needAuth` 1 before the authorisation. */
export const generateEsignSeal = (data: SealForm & { color: number }) =>
  request<EsignCompanyAuth>({ url: '/api/vorar/esign/seal/generate', method: 'POST', data, throttle: true })

/** Makes a seal of an uploaded picture. Answers `needAuth` 1 before the authorisation. */
export const uploadEsignSeal = (data: SealForm & { imageUrl: string }) =>
  request<EsignCompanyAuth>({ url: '/api/vorar/esign/seal/upload', method: 'POST', data, throttle: true })

export const setDefaultEsignSeal = (data: { sealId: Id }) =>
  request({ url: '/api/vorar/esign/seal/setDefault', method: 'POST', data, throttle: true })
