import request from '@/utils/request'
import type { HouseFacts } from './consignmentHouse'
import type { CustomerProject } from './customer'
import type { DateTimeText, Flag, HouseAddress, Id, Page, PageQuery, Picture, Unspecified } from './types'

/** Somebody outside asks the company for something. */
interface Demand {
  id: Id
  /** 1 sell, 2 let, 3 buy, 4 rent. */
  entrustType: number | string
  nickname?: string
  avatar?: string
  /** 1: whoever asks looks like an agent. */
  agentFlag?: Flag
  /** 1 open, 2 taken on by the user, 3 taken on by as many agents as may. */
  status?: number | string
  remark?: string
  createTime?: DateTimeText
  updateTime?: DateTimeText
}

/** An owner with the house that they want to sell or let. */
export interface SellerDemand extends Demand, HouseFacts, HouseAddress {
  /** District and trade area. */
  areaName?: string
  tradeAreaName?: string
  houseArea?: number
  floorOn?: number | null
  floorTotal?: number
  /** Ten thousand yuan; of a house to let, yuan a month. */
  priceTotal?: number
  /** Yuan per m². */
  priceAvg?: number | null
  imgStrList?: Picture[]
}

type Wish = 'customerType' | 'minPrice' | 'maxPrice' | 'areaMin' | 'areaMax' | 'floorMin' | 'floorMax' | 'houseRooms' |
  'houseRenovationName' | 'housePropertyRightName' | 'expectAreaName'

/** A buyer or a tenant with what they look for. */
export interface BuyerDemand extends Demand, Pick<CustomerProject, Wish> {}

export interface DemandQuery extends PageQuery {
  entrustType: number | string
  status?: string
  use?: string
  sort?: string
  /** Districts. */
  expectAreaId?: Id[]
  tradeIds?: Id[]
  /** What was chosen among the further filters, with the bounds of every range under names of their own. */
  filters?: object
}

/** Who is looking for a house. */
export const listBuyerDemandByPage = (data: DemandQuery) =>
  request<Page<BuyerDemand>>({ url: '/api/agent/demand/listBuyerDemandByPage', method: 'POST', data })

/** Owners who want to sell or let. */
export const listSellerDemandByPage = (data: DemandQuery) =>
  request<Page<SellerDemand>>({ url: '/api/agent/demand/listSellerDemandByPage', method: 'POST', data })

/** Makes a customer of a buyer. */
export const addBuyerDemandToCustomerProject = (data: Unspecified) =>
  request({ url: '/api/agent/demand/addBuyerDemandToCustomerProject', method: 'POST', data })

/** Makes a second-hand house of an owner's demand. */
export const addSellerDemandToHouseOld = (data: Unspecified) =>
  request({ url: '/api/agent/demand/addSellerDemandToHouseOld', method: 'POST', data })

export const addSellerDemandToHouseRent = (data: Unspecified) =>
  request({ url: '/api/agent/demand/addSellerDemandToHouseRent', method: 'POST', data })
