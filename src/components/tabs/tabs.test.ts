import { expect, test } from 'vitest'
import { tabPosition, tabValue } from './tabs'

const named = (...ids: (number | string | undefined)[]) => ids.map((id) => ({ id, name: `tab ${id}` }))

test.each([
  ['positions, without ids', named(undefined, undefined, undefined), 1, 1],
  ['ids', named('ALL', 'MINE'), 'MINE', 1],
  ['an id that is another tab\'s position marks one tab', named(1, 2, 3), 1, 0],
  ['an id as text', named(7, 8), '8', 1],
  ['an id 0 reports its position', named(5, 0), 1, 1],
  ['nothing chosen', named('ALL', 'MINE'), 'OTHER', -1],
])('%s', (_, list, value, position) => {
  expect(tabPosition(list, value)).toBe(position)
  if (position >= 0) expect(tabPosition(list, tabValue(list[position], position))).toBe(position)
})
