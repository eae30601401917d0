import { expect, test } from 'vitest'
import { groupByType, paymentRows } from './expenseTexts'

test.each([
  ['sold', { priceTotal: 310, agreementPrice: 250, transactionPrice: 300, outlayPrice: 12_345 }, ['310万元', '250万元', '300万元', '1.23450万元', '48.76550万元']],
  ['sold at a loss, without expenses', { priceTotal: 310, agreementPrice: 250, transactionPrice: 249.5, outlayPrice: 0 }, ['310万元', '250万元', '249.5万元', '暂无', '-0.50000万元']],
  ['not sold', { agreementPrice: 250, transactionPrice: 0, outlayPrice: 1 }, ['-万元', '250万元', '暂无', '0.00010万元']],
])('the money of a house that is %s', (_, payments, values) => {
  expect(paymentRows(payments).map(({ value }) => value)).toEqual(values)
})

test('an expense of a type that was dropped keeps its place and its name', () => {
  const types = [['a', '装修支出'], ['b', '佣金支出']].map(([value, label]) => ({ value, label, raw: { dictValue: value, dictLabel: label } }))
  const sheets = [{ id: 1, outlayType: 'x', outlayTypeName: '旧类型' }, { id: 2, outlayType: 'b' }, { id: 3, outlayType: 'x', outlayTypeName: '旧类型' }]
  expect(groupByType(sheets, types).map(({ label, sheets: own }) => [label, ...own.map(({ id }) => id)]))
    .toEqual([['装修支出'], ['佣金支出', 2], ['旧类型', 1, 3]])
})
