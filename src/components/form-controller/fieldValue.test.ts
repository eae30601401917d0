import { expect, it } from 'vitest'
import { asNumber, asWritten, isMarked } from './fieldValue'

const options = ['', '1', '2', '3'].map((value) => ({ label: value || '不限', value }))

it('holds a choice once, as the options write it, and keeps one that they no longer offer', () => {
  expect(asWritten([1, '3', 3, 9], options)).toEqual(['1', '3', 9])
  expect(asWritten(['0'], [{ label: '无', value: 0 }])).toEqual([0])
})

it.each([[1, '1', true], [0, '0', true], ['', '', true], [undefined, '', false], ['', 0, false], [null, '', false]])(
  'holding %j, the option %j is marked: %s', (held, option, marked) => expect(isMarked(held, option)).toBe(marked))

it.each([['89.5', 89.5], ['0', 0], ['', ''], [undefined, undefined], ['约90', '约90']])(
  'takes %j for the number %j', (typed, expected) => expect(asNumber(typed)).toBe(expected))
