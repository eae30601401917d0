import { type Api, Refusal } from '../api'
import type { World } from '../world'

/** What becomes of the contracts by which owners entrust the company with their houses. */
export function contractsArea(api: Api, { contracts }: World): void {
  api.get('/api/vorar/houseAgreement/updateAgreementStatusZxdm', ({ input, member }) => {
    if (input.status !== 'LIFTED') throw new Refusal('合同状态不正确')
    contracts.lift(input.id, member)
  })
}
