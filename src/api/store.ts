import request from '@/utils/request'
import type { FormOf, Id, Page, Picture, Position } from './types'

export interface StoreMember {
  id?: Id
  companyUserId?: Id
  avatar?: string
  realName?: string
  roleName?: string
  companyName?: string
  phone?: string
  /** Years in the trade. */
  industryWorkingAge?: number | string
  userRatingScore?: number | string
  creditRatingScore?: number | string
}

/** A store of a brokerage company. Lists give its first fields only. */
export interface CompanyStore {
  id: Id
  storeName?: string
  storeAddress?: string
  /** The manager's name. */
  storeLeader?: string
  storePhone?: string
  storeIntroPicList?: Picture[]
  storePosX?: number | string
  storePosY?: number | string
  storeLocation?: string
  cityId?: string
  /** The district. */
  areaId?: string
  distance?: number | string
  houseOldNum?: number
  houseRentNum?: number
  memberNum?: number
  /** Whether the user has starred the store. */
  myCollectStatus?: boolean
  collectStatus?: boolean
  businessVillageList?: { id: Id; villageName?: string }[]
  memberList?: StoreMember[]
}

export type StoreForm = FormOf<CompanyStore, {
  /** Communities, joined by ",". */
  businessVillageId: string
  /** File ids. */
  storeIntroPicList: string[]
}>

export const getStore = (params: { id: Id } & Position) =>
  request<CompanyStore>({ url: '/api/agent/store/getStore', method: 'GET', params })

/** The stores near a point. */
export const listStoreByPage = (data: { page: number; size: number } & Position) =>
  request<Page<CompanyStore>>({ url: '/api/agent/store/listStoreByPage', method: 'POST', data })

/** Stars a store, or takes the star back. */
export const collectStore = (data: { id: Id; collectStatus: boolean }) =>
  request({ url: '/api/agent/store/collect', method: 'POST', data, throttle: true })
