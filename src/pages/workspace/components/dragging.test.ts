import { expect, it } from 'vitest'
import { dropIndex, isInside, moved } from './dragging'

/** Four to a row, each 90 wide and 100 high with a gap of 10 between them. */
const grid = (count: number) => Array.from({ length: count }, (_, index) => {
  const [left, top] = [(index % 4) * 100, Math.floor(index / 4) * 110]
  return { left, right: left + 90, top, bottom: top + 100 }
})

it.each([
  ['onto itself', 0, { x: 40, y: 50 }, 'ABCDEF'],
  ['the first onto the third', 0, { x: 240, y: 50 }, 'BCADEF'],
  ['the fourth onto the second', 3, { x: 140, y: 50 }, 'ADBCEF'],
  ['between two', 0, { x: 195, y: 50 }, 'BCADEF'],
  ['into the second row', 0, { x: 40, y: 160 }, 'BCDEAF'],
  ['behind the last', 1, { x: 350, y: 160 }, 'ACDEFB'],
  ['below all', 1, { x: 10, y: 900 }, 'ACDEFB'],
])('an entry is dragged %s', (_, from, finger, order) => {
  expect(moved([...'ABCDEF'], from, dropIndex(grid(6), finger)).join('')).toBe(order)
})

it('the edge of a list belongs to neither', () => {
  const box = { left: 0, right: 100, top: 0, bottom: 50 }
  expect([{ x: 50, y: 25 }, { x: 100, y: 25 }, { x: 50, y: 0 }].map((point) => isInside(box, point))).toEqual([true, false, false])
})
