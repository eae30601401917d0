/*
 * Lists developments, opens one, and keeps which of them a user has collected. Opening and
 * collecting both go through one lookup that refuses unknown ids.
 */
import { type Api, Refusal } from '../api'
import { page } from '../records'
import type { Development } from '../world/developments'
import type { World } from '../world'

/** Houses that are sold new. */
export function developmentsArea(api: Api, { developments, collections }: World): void {
  // Refuses here so that callers can use the result without a check, and no collection is stored
  // for an id that leads nowhere.
  const find = (id: unknown): Development => {
    const development = developments.find(id)
    if (!development) throw new Refusal('楼盘不存在')
    return development
  }
  api.post('/api/agent/houseNew/listHouseNewByPage', ({ input, member }) =>
    page(developments.list(member, input), input, (each) => developments.record(each, member)))
  api.get('/api/agent/houseNew/getHouseNew', ({ input, member }) => developments.record(find(input.id), member))
  api.post('/api/agent/houseNew/collect', ({ input, user }) => collections.set(user.id, 'newHouse', find(input.id).id, input.collectStatus))
}
