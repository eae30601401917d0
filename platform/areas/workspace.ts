/*
 * Stores the user's menu and passes questions about the company's figures on to the world. The
 * handlers compute nothing themselves: they shape the period or page a list, and the figures do
 * the counting for the member.
 */
import type { Api, Input } from '../api'
import { page } from '../records'
import type { Period } from '../world/figures'
import type { World } from '../world'

/** What the workspace shows: the user's own menu, and what became of the company's houses. */
export function workspaceArea(api: Api, { figures }: World): void {
  api.post('/api/vorar/center/getUserMenu', ({ user }) => user.menu)
  // Kept as text, without parsing it; a missing payload empties the menu.
  api.post('/api/vorar/center/setUserMenu', ({ input, user }) => void (user.menu = String(input.payload ?? '')))

  const period = ({ startTime, endTime }: Input): Period => ({ startTime: String(startTime), endTime: String(endTime) })
  api.post('/api/vorar/houseZxdm/getMarketData', ({ input, member }) => figures.market(member, period(input)))
  api.post('/api/vorar/houseZxdm/getMarketDailyData', ({ input, member }) => ({ dailyDataList: figures.daily(member, period(input)) }))
  api.get('/api/vorar/houseZxdm/getHouseDataStats', ({ input, member }) => {
    // The list is split off so that it alone is paged, while the totals go out whole.
    const { saleUserList, ...totals } = figures.house(member, input)
    return { ...totals, saleUserList: page(saleUserList, input).dataList }
  })
  api.get('/api/vorar/houseZxdm/getAllData', ({ input, member }) => figures.all(member, period(input)))
}
