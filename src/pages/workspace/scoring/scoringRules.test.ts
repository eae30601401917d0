import { expect, it } from 'vitest'
import type { ScoringDimension } from '@/api/scoring'
import { scoringDimensions } from './scoringDimensions'
import { calculateDimensionScores, calculateScore, decisionOf, generateDefaultSelections, getDefaultSelections, type Selections } from './scoringRules'

const positive = ({ options }: ScoringDimension['sections'][number]) => options.flatMap(({ score }, place) => (score > 0 ? place : []))

it('has a table in which the best house reaches exactly 100', () => {
  const count = (lists: unknown[][]) => lists.flat().length
  expect([scoringDimensions, scoringDimensions.flatMap(({ sections }) => sections)].map((each) => each.length)).toEqual([12, 30])
  expect(count(scoringDimensions.flatMap(({ sections }) => sections.map(({ options }) => options)))).toBe(116)

  const best = getDefaultSelections()
  for (const { id, sections } of scoringDimensions) for (const section of sections) best[id][section.key] = section.type === 'radio' ? 0 : positive(section)
  expect(calculateScore(scoringDimensions, best)).toBe(100)
  expect(calculateDimensionScores(scoringDimensions, best).map(({ actualScore }) => actualScore)).toEqual(scoringDimensions.map(({ weight }) => weight))
})

it.each<[string, Selections, total: number]>([
  ['nothing', {}, 0],
  ['the best location with a deduction', { dimension1: { school_level: 0, transport: 0, facilities: 0, location_deduct: [0] } }, 7],
  ['a deduction alone, which takes nothing from the others', { dimension1: { location_deduct: [0] }, dimension12: { customer_bonus: [3] } }, 2],
  ['more points than the weight', { dimension7: { price_bonus: [0, 1, 2, 3, 4] }, dimension12: { customer_bonus: [0, 1, 2, 3] } }, 15],
  ['"no deduction" beside deductions', { dimension6: { cooperation_bonus: [0, 1], cooperation_deduct: [2, 3] } }, 2.5],
  ['decimals', { dimension1: { advantages: [0, 1, 2, 3], facilities: 2 }, dimension2: { decoration_quality: [1, 4] } }, 6],
  ['answers to what nobody asked', { dimension1: { school_level: 9, garden: 0 }, garden: { school_level: 0 } }, 0],
])('counts %s', (_, selections, total) => {
  expect(calculateScore(scoringDimensions, selections)).toBe(total)
})

it('advises by the rounded total', () => {
  expect([100, 80, 79.9, 70, 69.9, 50, 49.9, 0].map((total) => decisionOf(total).text)).toEqual(
    ['优先签约', '优先签约', '正常签约', '正常签约', '谨慎签约', '谨慎签约', '建议终止洽谈', '建议终止洽谈'])
})

it('begins with an answer for each section that can be answered', () => {
  const section = { title: '', options: [] }
  const dimension = { id: 'a', title: '', weight: 1, sections: [{ ...section, key: 'one', type: 'radio' }, { ...section, key: 'many', type: 'checkbox' }, { ...section, key: 'text', type: 'input' }] }
  expect(generateDefaultSelections([dimension as unknown as ScoringDimension])).toEqual({ a: { one: null, many: [] } })
})
