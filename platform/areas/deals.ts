import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** The deal sheets of a company. */
export function dealsArea(api: Api, { deals }: World): void {
  const path = '/api/vorar/transaction'
  api.post(`${path}/listTransactionZxdmByPage`, ({ input, member }) => page(deals.list(member, input), input, deals.record))
  api.post(`${path}/updateTransactionStatus`, ({ input, member }) => deals.review(member, input.id, input.status))
}
