/*
 * Shows a member their visitors with their visit logs and lets them mark a visitor. Each route for
 * a single visitor looks it up by id together with the member before reading or changing it.
 */
import type { Api } from '../api'
import { flag, page } from '../records'
import type { World } from '../world'

/** The people who opened in WeChat what an agent had shared. */
export function visitorsArea(api: Api, { visitors, collections }: World): void {
  api.post('/api/vorar/visitor/listVisitorByPage', ({ input, member }) =>
    page(visitors.list(member, input), input, (each) => visitors.record(each, member)))
  api.get('/api/vorar/visitor/getVisitor', ({ input, member }) => {
    const visitor = visitors.find(input.id, member)
    return { ...visitors.record(visitor, member), visitLogList: visitors.visitLogList(visitor) }
  })
  api.post('/api/agent/visitor/setAgentFlag', ({ input, member }) => void (visitors.find(input.id, member).agentFlag = flag(input.flag)))
  api.post('/api/agent/visitor/setNoticeFlag', ({ input, member }) => void (visitors.find(input.id, member).noticeFlag = flag(input.flag)))
  // Unlike the two flags above, this one is not written on the visitor: it is kept among the
  // user's collections.
  api.post('/api/agent/visitor/setTopFlag', ({ input, member }) => collections.set(member.userId, 'visitorOnTop', visitors.find(input.id, member).id, input.flag))
}
