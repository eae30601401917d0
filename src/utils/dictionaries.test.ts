/*
 * Runs the label lookups over one small dictionary, to tell apart the results for no value ("-"),
 * an unknown value and a missing dictionary.
 */
import { expect, it } from 'vitest'
import { getDictLabel, getDictLabels } from './dictionaries'

const records = [['1', '东'], ['2', '南'], ['3', '西']].map(([dictValue, dictLabel]) => ({ dictValue, dictLabel }))
/**
 * The same rows in the second shape that `getDictLabels` accepts; both must give equal labels.
 */
const options = records.map(({ dictValue, dictLabel }) => ({ value: dictValue, label: dictLabel }))

// In a list, '' and 'A' become NaN, which equals nothing, so they match no row.
it.each([
  ['a list, in the dictionary\'s order', [3, '1'], '东,西'],
  ['a joined field, in its own order', '3,1', '西,东'],
  ['an empty list', [], '-'],
  ['an empty field', '', '-'],
  ['a missing field', null, ''],
  ['unknown values', [9, '', 'A'], ''],
  ['an unknown code', '9', ''],
  ['a word', 'A', '-'],
])('labels %s', (_, values, labels) => {
  expect(getDictLabels(records, values)).toBe(labels)
  expect(getDictLabels(options, values)).toBe(labels)
})

it('labels one value, a number or a text', () => {
  expect(getDictLabel(records, 2)).toBe('南')
  expect(getDictLabel(records, '2')).toBe('南')
  expect(getDictLabel(records, '')).toBe('-')
  expect(getDictLabel(records, 9)).toBeUndefined()
})

it('refuses to label without a dictionary', () => {
  expect(() => getDictLabels(undefined, [1])).toThrow('传入的参数有误')
})
