import type { ScoringDimension } from '@/api/scoring'
import { scoringDimensions } from './scoringDimensions'

/** The place of the chosen option in its section, or the places of the ticked ones. */
type Answer = number | null | number[]
/** By dimension, then by section. */
export type Selections = Record<string, Record<string, Answer>>

/** What a total advises; the highest band comes first. */
export const scoringDecisionConfig = {
  excellent: { threshold: 80, text: '优先签约', class: 'decision-excellent', description: '可放宽装修预算，重点投入资源' },
  good: { threshold: 70, text: '正常签约', class: 'decision-good', description: '按标准流程推进，无需额外附加条件' },
  caution: { threshold: 50, text: '谨慎签约', class: 'decision-caution', description: '建议控制装修成本（≤总价3%），或要求业主承担部分装修款' },
  reject: { threshold: 0, text: '建议终止洽谈', class: 'decision-reject', description: '房源未达标项多，风险较高，易导致业务亏损' },
} as const

export const decisionOf = (total: number) =>
  Object.values(scoringDecisionConfig).find(({ threshold }) => total >= threshold) ?? scoringDecisionConfig.reject

/** Nothing is chosen yet. */
export const generateDefaultSelections = (dimensions: readonly ScoringDimension[]): Selections =>
  Object.fromEntries(dimensions.map(({ id, sections }) => {
    const answers = sections.filter(({ type }) => type === 'radio' || type === 'checkbox').map(({ key, type }): [string, Answer] => [key, type === 'radio' ? null : []])
    return [id, Object.fromEntries(answers)]
  }))

export const getDefaultSelections = (): Selections => generateDefaultSelections(scoringDimensions)

export const isChosen = (answer: Answer | undefined, place: number): boolean => (Array.isArray(answer) ? answer.includes(place) : answer === place)

const sum = (numbers: number[]): number => numbers.reduce((total, each) => total + each, 0)
const toTenth = (points: number): number => Math.round(points * 10) / 10

/** A deduction never reaches beyond its own dimension, and what is above the weight is lost. */
function dimensionScore({ id, weight, sections }: ScoringDimension, selections: Selections): number {
  const points = sum(sections.flatMap(({ key, options }) =>
    options.filter((_, place) => isChosen(selections[id]?.[key], place)).map(({ score }) => score)))
  return Math.min(Math.max(0, points), weight || 0)
}

/** From 0 to the sum of the weights. */
export const calculateScore = (dimensions: readonly ScoringDimension[], selections: Selections): number =>
  toTenth(sum(dimensions.map((dimension) => dimensionScore(dimension, selections))))

export const calculateDimensionScores = (dimensions: readonly ScoringDimension[], selections: Selections) =>
  dimensions.map((dimension) => ({
    id: dimension.id, title: dimension.title, weight: dimension.weight, actualScore: toTenth(dimensionScore(dimension, selections)),
  }))
