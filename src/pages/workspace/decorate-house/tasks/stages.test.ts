import { expect, it } from 'vitest'
import { filters, getRows } from './stages'

const [done, open] = ['FINISH', 'REJECT'].map((fitmentStatus, id) => ({ id, fitmentStatus }))
const stages = [
  { id: 1, fitmentItemList: [done] },
  { id: 2, fitmentItemList: [done, open] },
  { id: 3, fitmentItemList: [] },
  { id: 4 },
]

it.each([
  ['all', ['stage-1', 'task-0', 'stage-2', 'task-0', 'task-1', 'stage-3', 'stage-4'], '04.'],
  ['pending', ['stage-2', 'task-0', 'task-1'], '01.'],
  ['completed', ['stage-1', 'task-0', 'stage-3'], '02.'],
])('"%s" shows its stages with all of their tasks, numbered anew', (wanted, ids, last) => {
  const rows = getRows(stages.filter(filters.find(({ id }) => id === wanted)!.fits))
  expect(rows.map(({ id }) => id)).toEqual(ids)
  expect(rows.at(-1)?.number).toBe(last)
})
