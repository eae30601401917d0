import request from '@/utils/request'
import type { StoreForm } from './store'
import type { Id, Unspecified } from './types'

/** The user's membership of one company. */
export interface CompanyUser {
  /** The company-user id: chat and most lists know the user by it. */
  id: Id
  userId?: Id
  companyId?: Id
  companyName?: string
  companyShortName?: string
  /** The company's. */
  registeredAddress?: string
  cityId?: string
  cityName?: string
  /** The company's city. */
  companyCityId?: string
  /** "2" founder, "9" administrator. */
  roleId?: string
  roleName?: string
  roleCode?: string
  dutyName?: string
  storeId?: Id
  storeName?: string
  orgId?: Id
  orgName?: string
  avatar?: string
  nickname?: string
  realName?: string
  /** Which name others see: 0 the certified one. */
  profileNicknameShow?: number | string
  phone?: string
  workPhone?: string
  clientAgent?: string
}

export interface UserInfo {
  id: Id
  phone?: string
  nickname?: string
  realName?: string
  avatar?: string
  /** "DELETED" while the account is being closed. */
  userStatus?: string
  isBindWechat?: boolean
  isBindApple?: boolean
  /** Whether the name was certified. */
  certFlag?: string | number
  companyUser?: CompanyUser
  /** What the user tells customers; their WeChat channel is an id. */
  viraVUser?: { profileHomepageWechatChannels?: string }
}

export interface SignInReply {
  token: string
  /** Missing when the WeChat or Apple account has no account on the platform yet. */
  user?: UserInfo
}

/** What the picture puzzle hands back after the user has solved it. */
export interface Captcha {
  captchaVerification: string
}

export interface SmsRequest {
  phone: string
  captcha: Captcha
}

export interface SmsCode {
  phone: string
  code: string
}

export interface CityNode {
  cityId: string
  cityName: string
  subList?: CityNode[]
}

/** A province, or another group of cities. */
export interface CityGroup {
  cityName: string
  cityList: { cityId: string; cityName: string }[]
}

/** What the founder says of a new company. */
export interface CompanyApplication {
  cityId: string
  cityName: string
  companyType: string
  companyName: string
  /** The brand. */
  companyShortName: string
  licenceNo: string
  registeredAddress: string
  /** Longitude and latitude, empty while the address was only typed. */
  posX: number | ''
  posY: number | ''
  /** A file id. */
  licencePic: string
}

export const login = () => request({ url: '/login', method: 'POST' })

export const getCodeImg = () => request<{ img: string; uuid: string }>({ url: '/captchaImage' })

export const loginByPwd = (data: { phone: string; password: string }) =>
  request<SignInReply>({ url: '/api/vorar/org/loginByPwd', method: 'POST', data, throttle: true })

export const sendSmsForLogin = (data: SmsRequest) =>
  request<string>({ url: '/api/vorar/org/sendSmsForLogin', method: 'POST', data })

export const loginBySms = (data: SmsCode) =>
  request<SignInReply>({ url: '/api/vorar/org/loginBySms', method: 'POST', data })

export const loginByWxOauth2 = (data: { code: string }) =>
  request<SignInReply>({ url: '/api/vorar/org/loginByWxOAuth2', method: 'POST', data })

export const loginByApple = (data: { openId: string; nickname: string; identityToken: string }) =>
  request<SignInReply>({ url: '/api/vorar/org/loginByApple', method: 'POST', data })

export const register = (data: Unspecified) => request({ url: '/api/vorar/org/register', method: 'POST', data })

export const sendSmsForRegister = (data: SmsRequest) =>
  request<string>({ url: '/api/vorar/org/sendSmsForRegister', method: 'POST', data })

export const registerByWxOauth2 = (data: SmsCode) =>
  request<SignInReply>({ url: '/api/vorar/org/registerByWxOAuth2', method: 'POST', data })

export const registerByApple = (data: SmsCode) =>
  request<SignInReply>({ url: '/api/vorar/org/registerByApple', method: 'POST', data })

export const sendSmsForResetPwd = (data: SmsRequest) =>
  request<string>({ url: '/api/vorar/org/sendSmsForResetPwd', method: 'POST', data })

export const checkSmsForResetPwd = (data: SmsCode) =>
  request({ url: '/api/vorar/org/checkSmsForResetPwd', method: 'POST', data })

export const resetPwd = (data: SmsCode & { password: string; passwordCheck: string }) =>
  request({ url: '/api/vorar/org/resetPwd', method: 'POST', data })

/** Ends the session on the platform; with the push client's id no more pushes reach this phone. */
export const logout = (params?: { pushClientId?: string }) => request({ url: '/api/vorar/org/logout', method: 'GET', params })

/** The provinces with their cities. */
export const listCityTree = () => request<CityGroup[]>({ url: '/api/agent/common/listCityTree', method: 'GET' })

export const createCompany = (data: CompanyApplication) =>
  request({ url: '/api/vorar/org/createCompany', method: 'POST', data })

/** Sends the company form again after a refused certification. */
export const updateCompany = (data: CompanyApplication) =>
  request({ url: '/api/vorar/org/updateCompany', method: 'POST', data })

export const createStore = (data: StoreForm) => request({ url: '/api/vorar/org/createStore', method: 'POST', data })

export const getCompany = (data: { companyCode: string }) =>
  request<{ companyName: string }>({ url: '/api/vorar/org/getCompany', method: 'POST', data })

export const applyJoinCompany = (data: { companyCode: string }) =>
  request({ url: '/api/vorar/org/submitJoinCompanyApply', method: 'POST', data })

/** Makes a company the current one; answers with the user record for it. */
export const switchCompany = (data: { companyId: Id }) =>
  request<UserInfo>({ url: '/api/vorar/org/switchCompany', method: 'POST', data })
