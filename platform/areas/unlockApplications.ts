import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** Agents who ask to open the doors of a company's houses. */
export function unlockApplicationsArea(api: Api, { unlockApplications }: World): void {
  const path = '/api/vorar/houseZxdm'
  api.post(`${path}/listHouseUnlockApply`, ({ input, member }) => page(unlockApplications.list(member, input), input))
  api.post(`${path}/confirmHouseUnlockApply`, ({ input, member }) => unlockApplications.decide(member, input.id, input.approvalStatus))
}
