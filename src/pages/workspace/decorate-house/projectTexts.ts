// @unocss-include

import type { HouseFitment, WorkerDemand } from '@/api/renovation'
import { doorText } from '@/components/house/houseTexts'

/** "3幢1单元501号" */
export const getAddress = (project: HouseFitment): string => doorText(project, '号')

interface Badge {
  text: string
  icon: string
  color: string
}

/** How the project stands. One without a known status has not begun. */
export function getBadge({ status, usedDays }: HouseFitment): Badge {
  const badges: Record<string, Badge> = {
    PENDING: { text: `已施工${usedDays ?? 0}天`, icon: 'i-ri-play-circle-line', color: '#4C6DFE' },
    FINISH: { text: '已完工', icon: 'i-ri-checkbox-circle-line', color: '#00A870' },
    OVERDUE: { text: '已逾期', icon: 'i-ri-close-circle-line', color: '#F53F3F' },
  }
  return badges[status ?? ''] ?? { text: '未开工', icon: 'i-ri-time-line', color: '#FF8800' }
}

/** Whom the public notice asks for: the platform gives a list, or the same as JSON text. */
export function readDemand(published: HouseFitment['workerDemand']): WorkerDemand[] {
  try {
    const demand: unknown = typeof published === 'string' ? JSON.parse(published) : published
    return Array.isArray(demand) ? demand : []
  } catch {
    return []
  }
}
