/*
 * Lists what sellers and buyers ask for, and turns a demand into a customer or a house. The two
 * lists share one handler and differ in the kinds they pass; the two house routes differ only in
 * the house type.
 */
import type { Api } from '../api'
import { page } from '../records'
import { RENT, SALE } from '../world/house'
import type { World } from '../world'

/** What owners and buyers ask the company for. */
export function demandsArea(api: Api, { demands }: World): void {
  const path = (name: string) => `/api/agent/demand/${name}`
  // Kinds 1 and 2 appear in the seller list, 3 and 4 in the buyer list.
  for (const [name, kinds] of [['listSellerDemandByPage', ['1', '2']], ['listBuyerDemandByPage', ['3', '4']]] as const) {
    api.post(path(name), ({ input, member }) => page(demands.list(member, kinds, input), input, (demand) => demands.record(demand, member)))
  }
  api.post(path('addBuyerDemandToCustomerProject'), ({ input, member }) => demands.toCustomer(member, input.id))
  api.post(path('addSellerDemandToHouseOld'), ({ input, member }) => demands.toHouse(member, input.id, SALE))
  api.post(path('addSellerDemandToHouseRent'), ({ input, member }) => demands.toHouse(member, input.id, RENT))
}
