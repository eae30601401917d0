import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** What owners want to know of the companies in their city: what the house is worth. */
export function quotationsArea(api: Api, { quotations }: World): void {
  const path = '/api/vorar/demand'
  api.get(`${path}/listDemandZxdmByPage`, ({ input, member }) => page(quotations.list(member, input), input, quotations.record))
  api.get(`${path}/getDemandZxdm`, ({ input, member }) => quotations.record(quotations.find(member, input.id)))
  api.post(`${path}/quote`, ({ input, member }) => quotations.quote(quotations.find(member, input.id), member, String(input.content ?? '')))
  api.post(`${path}/deleteDemandZxdm`, ({ input, member }) => quotations.remove(quotations.find(member, input.id), member))
}
