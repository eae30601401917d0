import type { ScoringDimension } from '@/api/scoring'
import { keepForSession } from '@/utils/sessionRecords'
import { readStored } from '@/utils/storage'
import type { Selections } from './scoringRules'

const KEY = 'scoring_result'

/** What the form leaves for the page of the result. */
export interface ScoringResult {
  totalScore: number
  decision: string
  selections: Selections
  /** The time on this phone, as ISO text in UTC. */
  timestamp: string
  /** Empty when no house was rated. */
  houseid: string
  /** What was asked: the answers are places in these lists. An older result has none. */
  dimensions?: readonly ScoringDimension[]
}

/** Each takes the place of the one before. Answers whether the phone has it. */
export const keepScoringResult = (result: ScoringResult): boolean => keepForSession(KEY, JSON.stringify(result))

export function readScoringResult(): ScoringResult | undefined {
  try {
    const result = JSON.parse(readStored(KEY, 'null')) as Partial<ScoringResult> | null
    return result?.selections ? (result as ScoringResult) : undefined
  } catch (error) {
    console.error('加载评估结果失败:', error)
    return undefined
  }
}
