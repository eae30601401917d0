import { expect, test } from 'vitest'
import { formatPrice } from './esignPrice'

test.each([
  [undefined, '-'], [null, '-'], ['', '-'], ['面议', '面议'], [0, '0 万元'], ['350', '350 万元'], [9999, '9999 万元'],
  [10000, '10,000 元'], ['1280000.5', '1,280,000.5 元'], [123456789.12345, '123,456,789.123 元'],
])('the price %s reads %s', (value, text) => expect(formatPrice(value)).toBe(text))
