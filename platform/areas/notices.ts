import type { Api } from '../api'
import type { World } from '../world'
import type { Notice } from '../world/notices'

/** What is new for a member, and what waits for their decision. */
export function noticesArea(api: Api, { notices }: World): void {
  api.post('/api/agent/sync/syncNotice', ({ input, member }) => {
    if (!input.notice) return { notice: notices.of(member.id).map((notice) => JSON.stringify(notice)) }
    notices.remove(member.id, (input.notice as string[]).map((text) => (JSON.parse(text) as Notice).id))
  })

  api.get('/api/vorar/houseZxdm/getApprovalNumber', ({ member }) => notices.waitingFor(member))
}
