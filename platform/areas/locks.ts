import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** The smart locks of a company, and the houses they hang on. */
export function locksArea(api: Api, { locks }: World): void {
  api.post('/api/vorar/lock/listLock', ({ input, member }) => page(locks.list(member, input), input, locks.record))
  api.post('/api/vorar/houseZxdm/bindLock', ({ input, member }) => locks.bind(member, input.lockId, input.projectId))
  api.post('/api/vorar/houseZxdm/unbindLock', ({ input, member }) => locks.unbind(member, input.id))
}
