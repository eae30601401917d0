import { expect, it } from 'vitest'
import { readNote } from './notes'

it.each([
  ['业主周末在家', { notes: '业主周末在家' }],
  ['18:30 后可看房', { notes: '18:30 后可看房' }],
  ['{"notes":"底价:380万","isAgent":1}', { notes: '底价:380万', isAgent: 1 }],
  ['{"isAgent":1}', { isAgent: 1 }],
  ['"业主说:再等等"', { notes: '"业主说:再等等"' }],
  [null, { notes: '' }],
])('reads %s', (contentInfo, note) => {
  expect(readNote(contentInfo)).toEqual(note)
})
