/*
 * Answers one renovation project, found by its own id if that is sent and else through its house,
 * or nothing where there is none.
 */
import type { Api } from '../api'
import { isSet } from '../records'
import type { World } from '../world'

/** The renovation projects of the houses. */
export function fitmentsArea(api: Api, { fitments, houses }: World): void {
  api.get('/api/vorar/houseBuilding/getHouseFitment', ({ input }) => {
    const fitment = isSet(input.id) ? fitments.find(input.id) : fitments.of(houses.find(input.houseId))
    return fitment && fitments.record(fitment)
  })
}
