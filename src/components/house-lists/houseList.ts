import { onPullDownRefresh, onReachBottom } from '@dcloudio/uni-app'
import type { ReferHouseQuery } from '@/api/referral'
import type { TabEntry } from '@/components/tabs/tabs'
import { onReturn } from '@/composables/onReturn'

export type HouseListKind = 'selling' | 'received' | 'include' | 'recommend'

export interface HouseTab extends TabEntry {
  /** What the tab asks for. */
  query: Partial<ReferHouseQuery>
}

export const gradeTabs: HouseTab[] = [
  { name: '全部', query: { levelFlag: null } },
  { name: 'A类', query: { levelFlag: 'A' } },
  { name: 'B类', query: { levelFlag: 'B' } },
  { name: 'C类', query: { levelFlag: 'C' } },
  { name: '未评价', query: { levelFlag: '0' } },
]

export const renovationTabs: HouseTab[] = [
  { name: '全部', query: { buildingStatus: null } },
  { name: '未开工', query: { buildingStatus: 'INIT' } },
  { name: '施工中', query: { buildingStatus: 'WAIT' } },
  { name: '已完工', query: { buildingStatus: 'FINISH' } },
]

/** Several of these can be chosen at once. */
export const shelfTabs: HouseTab[] = [
  { name: '全部', query: { buildingStatus: null } },
  { name: '在售中', query: { isOnSale: 1 } },
  { name: '预售中', query: { isPreSale: 1 } },
  { name: '必看好房', query: { recommendBkFlag: 1 } },
  { name: '智能门锁', query: { lockIdExists: 1 } },
]

/** A list as the page that holds it sees it. */
export interface HostedHouseList {
  list?: {
    /** Page 1 again, at the user's wish. */
    init: () => Promise<void>
    /** All its rows again, without a word: the user keeps their place. */
    refresh: () => Promise<void>
    fatherReachBottom: () => Promise<void>
  }
}

/** Gives the page's pull-down and reach-bottom to the list in front, which loads again as the user comes back: colleagues change the houses, too. */
export function useHouseListPage(front: () => HostedHouseList | undefined): void {
  onPullDownRefresh(() => void Promise.resolve(front()?.list?.init()).finally(() => uni.stopPullDownRefresh()))
  onReachBottom(() => void front()?.list?.fatherReachBottom())
  onReturn(() => front()?.list?.refresh())
}
