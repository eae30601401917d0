import request from '@/utils/request'
import type { CompanyVideo } from './companyVideo'
import type { FormOf, Id, Page, PageQuery, Picture } from './types'

/** A picture of one space of a decorated flat. */
export interface CompanyCaseLayout {
  id: Id | null
  imgStr?: Picture
  /** A value of the dictionary "case_img_type". */
  imgType?: string | null
  imgTypeName?: string
  remark?: string
}

/** A flat that the company has decorated. */
export interface CompanyCase {
  id: Id
  /** The cover. */
  imgStr?: Picture
  /** The style in one line: the title of the case. */
  fitmentStyle?: string
  fitmentDevise?: string
  /** A value of the dictionary "case_decoration_style". */
  fitmentLabel?: string
  fitmentLabelName?: string
  villageName?: string
  houseRoom?: number | string
  houseHall?: number | string
  houseToilet?: number | string
  /** Rooms, halls and bathrooms in words. */
  houseType?: string
  houseArea?: number | string
  companyCaseLayoutList?: CompanyCaseLayout[]
}

/** The pictures go by file id. */
export type CompanyCaseForm = FormOf<CompanyCase, {
  imgStr: string
  companyCaseLayoutList: (Pick<CompanyCaseLayout, 'id' | 'imgType' | 'remark'> & { imgStr?: string })[]
}>

export interface CompanyCardUser {
  companyUserId: Id
  avatar?: string
  nickname?: string
  realName?: string
  userRole?: string
  userIntro?: string
}

/** How the company presents itself to customers. */
export interface CompanyCardInfo {
  id: Id
  companyName?: string
  companyIntro?: string
  /** "YES": certified. */
  certifyStatusName?: string
  /** The cover. */
  companyCardImgStr?: Picture
  companyCaseList?: CompanyCase[]
  companyCardUserList?: CompanyCardUser[]
  companyVideoList?: CompanyVideo[]
}

export const getCompanyCard = (params?: object) =>
  request<CompanyCardInfo>({ url: '/api/vorar/company/getCompanyCard', method: 'GET', params })

/** `imgStr` is a file id. */
export const uploadCompanyCover = (data: { imgStr: string }) =>
  request({ url: '/api/vorar/company/uploadCompanyCover', method: 'POST', data })

export const getCompanyIntro = (params?: object) =>
  request({ url: '/api/vorar/company/getCompanyIntro', method: 'GET', params })

export const updateCompanyIntro = (data: { intro: string }) =>
  request({ url: '/api/vorar/company/updateCompanyIntro', method: 'POST', data, throttle: true })

/** The members that the card shows. */
export const listCompanyCardUser = () =>
  request<CompanyCardUser[]>({ url: '/api/vorar/company/listCompanyCardUser', method: 'POST', data: {} })

/** Replaces all of them. */
export const setCompanyCardUser = (data: { companyCardUserList: CompanyCardUser[]; posX: string; posY: string }) =>
  request({ url: '/api/vorar/company/setCompanyCardUser', method: 'POST', data, throttle: true })

export const listCompanyCaseByPage = (data: PageQuery) =>
  request<Page<CompanyCase>>({ url: '/api/vorar/company/listCompanyCaseByPage', method: 'POST', data })

export const getCompanyCase = (params: { id: Id }) =>
  request<CompanyCase>({ url: '/api/vorar/company/getCompanyCase', method: 'GET', params })

export const saveCompanyCase = (data: CompanyCaseForm) =>
  request({ url: '/api/vorar/company/saveCompanyCase', method: 'POST', data, throttle: true })

export const deleteCompanyCase = (data: { id: Id }) =>
  request({ url: '/api/vorar/company/deleteCompanyCase', method: 'POST', data, throttle: true })

export { addCompanyVideo, deleteCompanyVideo, listCompanyVideoByPage } from './companyVideo'
