import { type HouseLog, listHouseLogByPage } from '@/api/consignmentHouse'
import type { Id, LogQuery } from '@/api/types'

/** How much the customer liked the house, from 1 to 5. */
export const INTENTIONS = [
  { name: '非常不满意', color: '#F5222D' },
  { name: '不满意', color: '#FA8C16' },
  { name: '一般', color: '#333' },
  { name: '满意', color: '#00B576' },
  { name: '非常满意', color: '#4C6DFE' },
] as const

const WAYS_TO_OPEN: Record<string, string> = { PWD: '密码开锁', BLUETOOTH: '蓝牙开锁', BLUETEETH: '蓝牙开锁' }

/** How the door was opened, and what was said of the viewing: 0 before anybody has rated it. */
export function readViewing({ contentInfo }: Pick<HouseLog, 'contentInfo'>): { unlockName: string; intentionLevel: number } {
  let viewing: { unlockType?: string; intentionLevel?: number | string } | null = null
  try {
    viewing = JSON.parse(contentInfo ?? '')
  } catch {
    // Older records say nothing of either.
  }
  return { unlockName: WAYS_TO_OPEN[viewing?.unlockType || 'PWD'] ?? '', intentionLevel: Number(viewing?.intentionLevel) || 0 }
}

/** The viewings for which the lock of a house was opened. */
export const listViewings = (id: Id, query: LogQuery) =>
  listHouseLogByPage({ ...query, houseProjectId: id, referHouseId: id, logTypeList: ['UNLOCK'] })
