import request from '@/utils/request'
import type { Id, Page, PageQuery } from './types'

/** What an owner or a buyer asked the company for. */
export interface Demand {
  id: Id
}

interface DemandQuery extends PageQuery {
  entrustType: number | string
}

/** Who is looking for a house. */
export const listBuyerDemandByPage = (data: DemandQuery) =>
  request<Page<Demand>>({ url: '/api/agent/demand/listBuyerDemandByPage', method: 'POST', data })

/** Owners who want to sell or let. */
export const listSellerDemandByPage = (data: DemandQuery) =>
  request<Page<Demand>>({ url: '/api/agent/demand/listSellerDemandByPage', method: 'POST', data })

/** Makes a customer of a buyer. */
export const addBuyerDemandToCustomerProject = (data: object) =>
  request({ url: '/api/agent/demand/addBuyerDemandToCustomerProject', method: 'POST', data })

/** Makes a second-hand house of an owner's demand. */
export const addSellerDemandToHouseOld = (data: object) =>
  request({ url: '/api/agent/demand/addSellerDemandToHouseOld', method: 'POST', data })

export const addSellerDemandToHouseRent = (data: object) =>
  request({ url: '/api/agent/demand/addSellerDemandToHouseRent', method: 'POST', data })
