import request from '@/utils/request'
import type { Id, Page, PageQuery } from './types'

/** What others see of an agent. */
export interface Agent {
  /** Of the company's own members some lists give `companyUserId` alone. */
  id?: Id
  userId?: Id
  companyUserId?: Id
  avatar?: string
  /** Empty until the name was certified. */
  realName?: string
  nickname?: string
  /** Another field of the platform for the nickname. */
  nikename?: string
  /** 0 male, 1 female. */
  sex?: number | string
  phone?: string
  /** Shown to customers. */
  workPhone?: string
  wechat?: string
  email?: string
  intro?: string
  introduction?: string
  duty?: string
  roleName?: string
  orgName?: string
  storeName?: string
  storeAddress?: string
  companyName?: string
  /** Years in the trade. */
  industryWorkingAge?: number | string
  userRatingScore?: number | string
  creditRatingScore?: number | string
}

/** Which houses the company wants to have recommended, and what it pays. */
export interface HouseStandard {
  /** Names of districts. */
  areaList?: string[]
  /** Ten thousand yuan. */
  priceLow?: string
  priceHigh?: string
  areaLow?: string
  areaHigh?: string
  /** Addresses of pictures; the first is the banner. */
  imgStrList?: string[]
  /** What the houses should be like. */
  remake?: string
  /** The reward for a recommendation, and for one that was taken. */
  recommend?: string
  success?: string
}

/** The card that invites agents into the selling team. */
export interface TeamInvitation {
  teamIntroduction?: string
  houseIntroduction?: string
  reward?: string
  /** Addresses of pictures. */
  imgStrList?: string[]
  /** The names of the built-in pictures among them. */
  imgStr?: string[]
}

interface SavedForms {
  HOUSE_STANDARD: HouseStandard
  HOUSE_INVITE: TeamInvitation
}

/** A form that the platform keeps whole. */
export interface SavedForm<Content> {
  id: Id
  type?: string
  companyName?: string
  content?: Content
}

/** `id` is a company-user id. */
export const getAgent = (params: { id: Id }) =>
  request<Agent>({ url: '/api/agent/agent/getAgent', method: 'GET', params })

export const listAgentByPage = (data: PageQuery & { keyword?: string }) =>
  request<Page<Agent & { id: Id }>>({ url: '/api/agent/agent/listAgentByPage', method: 'POST', data })

export const collectAgent = (data: { id: Id; collectStatus: boolean }) =>
  request({ url: '/api/agent/agent/collect', method: 'POST', data })

/** Also gives a team's invitation by its id. */
export const getHouseStandard = <Content = HouseStandard>(data: { id: Id }) =>
  request<SavedForm<Content>>({ url: '/api/agent/autocomplete/getHouseStandard', method: 'POST', data })

export const getAutocomplete = (data: { id: Id }) =>
  request<SavedForm<HouseStandard>>({ url: '/api/agent/autocomplete/getAutocomplete', method: 'POST', data })

/** The company's forms of one kind; it keeps one of each. */
export const listHouseStandard = <Type extends keyof SavedForms>(data: { type: Type }) =>
  request<SavedForm<SavedForms[Type]>[]>({ url: '/api/agent/autocomplete/listHouseStandard', method: 'POST', data })

/** An empty `id` makes a new one. `fileIdList` holds the ids of the uploaded pictures in `content`. */
export const saveAutocomplete = <Type extends keyof SavedForms>(data: {
  id: Id
  type: Type
  content: SavedForms[Type]
  fileIdList: string[]
}) => request({ url: '/api/agent/autocomplete/saveAutocomplete', method: 'POST', data, throttle: true })

/** Answers with the id of the share, by which the platform counts its visitors. */
export const createHouseZxdmShareEvent = (params: { id: Id; content: 'houseShare' }) =>
  request<Id>({ url: '/api/vorar/share/createHouseZxdmShareEvent', method: 'GET', params })

/** The code by which a newcomer is counted as the user's referral. */
export const getJoinReferCode = (params?: object) =>
  request<string>({ url: '/api/vorar/refer/getJoinReferCode', method: 'GET', params })
