import { expect, test } from 'vitest'
import { amountOf } from './orderTexts'

test.each([
  [{ payAmt: 12.5 }, '12.50'], [{ payAmt: 99, actualAmount: 0 }, '0.00'], [{}, '0.00'], [{ payAmt: '面议' }, '面议'],
])('the amount of %o is %s', (order, text) => expect(amountOf({ id: 1, ...order } as Parameters<typeof amountOf>[0])).toBe(text))
