import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** The expense sheets of a company. */
export function expensesArea(api: Api, { expenses }: World): void {
  const path = '/api/vorar/outlay'
  api.post(`${path}/listOutlayByPage`, ({ input, member }) => page(expenses.list(member, input), input, expenses.record))
  api.post(`${path}/confirmOutlayApproval`, ({ input, member }) => expenses.decide(member, input.id, input.approvalStatus))
}
