import { expect, it } from 'vitest'
import { numericId } from './ids'

it.each([
  ['12', 12],
  [12, 12],
  ['9007199254740991', 9007199254740991],
  ['9007199254740993', '9007199254740993'],
  ['1854012345678901234', '1854012345678901234'],
  [undefined, 0],
])('sends the id %j as %j', (id, sent) => {
  expect(numericId(id)).toBe(sent)
})
