/*
 * Takes expense sheets through listing, submitting, approval and removal, keeps notes on them, and
 * sums up the money side of a house. The sheet routes rest on the expenses store, and the note
 * routes find the sheet for the member before they touch its notes. The payments route reads
 * across houses, contracts and deals and changes nothing itself.
 */
import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'
import { stageNames } from '../world/houses'

/** The expense sheets of a company, and what its houses have cost and brought. */
export function expensesArea(api: Api, { expenses, houses, contracts, deals, paperNotes }: World): void {
  const path = '/api/vorar/outlay'
  api.post(`${path}/listOutlayByPage`, ({ input, member }) => page(expenses.list(member, input), input, expenses.record))
  api.get(`${path}/getOutlay`, ({ input, member }) => expenses.record(expenses.find(input.id, member)))
  api.post(`${path}/submitOutlayApproval`, ({ input, member }) => expenses.submit(member, input))
  api.post(`${path}/confirmOutlayApproval`, ({ input, member }) => expenses.move(member, input))
  api.post(`${path}/deleteOutlay`, ({ input, member }) => expenses.remove(member, input.id))

  api.post(`${path}/followUp`, ({ input, member }) => paperNotes.write(member, expenses.find(input.id, member).id, input))
  // The sheet's id arrives as projectId here, not as id as in the route above.
  api.post(`${path}/listOutlayLogByPage`, ({ input, member }) => paperNotes.page(expenses.find(input.projectId, member).id, input))

  api.get('/api/vorar/houseZxdm/getHousePayments', ({ input, member }) => {
    const house = houses.editable(input.id, member)
    const { houseArea, projectStatus, agentPublicFlag, priceTotal, outlayPrice } = house
    const deal = deals.of(house.id)
    // A deal in AUDIT keeps its price back: the field is undefined, just as for a house without a
    // deal. In other states the deal's transactionPrice is shown.
    return {
      ...houses.address(house.id), houseArea, projectStatusName: stageNames[projectStatus], houseProjectStatus: projectStatus, houseAgentPublishFlag: agentPublicFlag,
      priceTotal, outlayPrice, agreementPrice: contracts.current(house)?.priceTotal, transactionPrice: deal?.status === 'AUDIT' ? undefined : deal?.transactionPrice,
    }
  })
}
