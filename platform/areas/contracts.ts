/*
 * Lists, shows, saves, ends and deletes the company's contracts and keeps the notes written about
 * them. The calling member goes into each lookup and change of a contract. Notes are reached
 * through the contract, so `contracts.find` comes before any reading or writing of them.
 */
import { type Api, Refusal } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** The contracts by which owners entrust the company with their houses. */
export function contractsArea(api: Api, { contracts, esignContracts, paperNotes }: World): void {
  const path = '/api/vorar/houseAgreement'
  api.get(`${path}/listAgreementZxdmByPage`, ({ input, member }) => page(contracts.list(member, input), input, contracts.record))
  api.get(`${path}/getAgreementZxdm`, ({ input, member }) => {
    const contract = contracts.find(input.id, member)
    // The summary of the electronic contract is added for a single contract; the list above
    // answers without it.
    return { ...contracts.record(contract), esignContract: esignContracts.summary(contract.id) }
  })
  api.post(`${path}/saveAgreementZxdm`, ({ input, member }) => ({ id: contracts.save(member, input).id }))
  // Although a GET, this changes the contract. LIFTED and FINISH each have their own operation,
  // and any other status is refused.
  api.get(`${path}/updateAgreementStatusZxdm`, ({ input, member }) => {
    if (input.status === 'LIFTED') contracts.lift(input.id, member)
    else if (input.status === 'FINISH') contracts.finish(input.id, member)
    else throw new Refusal('合同状态不正确')
  })
  api.get(`${path}/delAgreementZxdm`, ({ input, member }) => contracts.remove(input.id, member))

  api.post(`${path}/saveAgreementLogZxdm`, ({ input, member }) => paperNotes.write(member, contracts.find(input.agreementId, member).id, input))
  api.get(`${path}/listAgreementLogZxdmByPage`, ({ input, member }) => paperNotes.page(contracts.find(input.id, member).id, input))
}
