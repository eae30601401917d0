import type { Api } from '../api'
import { matches, page } from '../records'
import { RENT, SALE } from '../world/house'
import type { World } from '../world'

/** What owners and buyers ask the company for. */
export function demandsArea(api: Api, { demands }: World): void {
  const path = (name: string) => `/api/agent/demand/${name}`
  for (const [name, kinds] of [['listSellerDemandByPage', ['1', '2']], ['listBuyerDemandByPage', ['3', '4']]] as const) {
    api.post(path(name), ({ input, member }) => {
      const found = demands.all.filter((each) => each.companyId === member.companyId && matches(kinds, each.entrustType) && matches(input.entrustType, each.entrustType))
      return page(found, input, demands.record)
    })
  }
  api.post(path('addBuyerDemandToCustomerProject'), ({ input, member }) => demands.toCustomer(member, input.id))
  api.post(path('addSellerDemandToHouseOld'), ({ input, member }) => demands.toHouse(member, input.id, SALE))
  api.post(path('addSellerDemandToHouseRent'), ({ input, member }) => demands.toHouse(member, input.id, RENT))
}
