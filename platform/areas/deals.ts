/*
 * Serves the deal sheets under one path: listing, opening, saving, moving on and removing them,
 * and the notes written on them. Handlers hand the calling member to the stores of the world and
 * keep no state here. Opening a sheet joins the deal with its house, community and signing
 * summary, while the note routes look the deal up for the member first and go on with its own id.
 */
import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** The deal sheets of a company. */
export function dealsArea(api: Api, { communities, deals, esignContracts, houses, paperNotes }: World): void {
  const path = '/api/vorar/transaction'
  api.post(`${path}/listTransactionZxdmByPage`, ({ input, member }) => page(deals.list(member, input), input, deals.record))
  api.get(`${path}/getTransactionZxdm`, ({ input, member }) => {
    const deal = deals.find(input.id, member)
    // A plain search gives undefined for a house that is gone, so the deal still opens, only
    // without house and community.
    const house = houses.all.find((each) => each.id === deal.entityId)
    const village = communities.find(house?.villageId)
    // The deal is spread after the house, so its value wins wherever both records use the same
    // key.
    return {
      ...(house && houses.record(house, member)), ...deals.record(deal), dealPrice: deal.transactionPrice, village: village && communities.record(village),
      esignContract: esignContracts.summary(deal.id),
    }
  })
  api.post(`${path}/saveTransactionZxdm`, ({ input, member }) => ({ id: deals.save(member, input).id }))
  api.post(`${path}/setTransactionAgentTime`, ({ input, member }) => deals.setAgentTime(member, input))
  api.post(`${path}/updateTransactionStatus`, ({ input, member }) => deals.move(member, input.id, input.status))
  api.get(`${path}/delTransactionZxdm`, ({ input, member }) => deals.remove(member, input.id))

  api.post(`${path}/followUp`, ({ input, member }) => paperNotes.write(member, deals.find(input.id, member).id, input))
  api.post(`${path}/listTransactionLogByPage`, ({ input, member }) => paperNotes.page(deals.find(input.transactionId, member).id, input))
}
