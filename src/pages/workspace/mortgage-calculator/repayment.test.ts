import { expect, it } from 'vitest'
import { EQUAL_INSTALMENTS, EQUAL_PRINCIPAL, repaymentOf, requestedLoans } from './repayment'

const loan = { money: 100, year: 30, lilv: 0.0385 }

it.each([
  ['equal instalments', EQUAL_INSTALMENTS, loan,
    { firstPayment: '4688.08', decrease: '0.00', interest: '68.77' }, ['1', '4688.08', '1479.75', '3208.33', '998520.25'], '4688.08'],
  ['equal principal', EQUAL_PRINCIPAL, loan,
    { firstPayment: '5986.11', decrease: '8.91', interest: '57.91' }, ['1', '5986.11', '2777.78', '3208.33', '997222.22'], '5977.20'],
  ['equal instalments without interest', EQUAL_INSTALMENTS, { money: 12, year: 1, lilv: 0 },
    { firstPayment: '10000.00', decrease: '0.00', interest: '0.00' }, ['1', '10000.00', '10000.00', '0.00', '110000.00'], '10000.00'],
  ['equal principal without interest', EQUAL_PRINCIPAL, { money: 12, year: 1, lilv: 0 },
    { firstPayment: '10000.00', decrease: '0.00', interest: '0.00' }, ['1', '10000.00', '10000.00', '0.00', '110000.00'], '10000.00'],
  ['a rate typed without its point', EQUAL_INSTALMENTS, { ...loan, lilv: 385 },
    { firstPayment: '32083333.33', interest: '1154900.00' }, ['1', '32083333.33', '0.00', '32083333.33', '1000000.00'], '32083333.33'],
])('pays a loan back: %s', (_, method, request, figures, first, secondPayment) => {
  const { rows, ...shown } = repaymentOf([request], method)
  expect(shown).toMatchObject({ ...figures, loansTotal: request.money, years: request.year })
  expect(rows).toHaveLength(request.year * 12)
  expect(rows[0]).toEqual(first)
  expect(rows[1][1]).toBe(secondPayment)
  expect(rows.at(-1)!.at(-1)).toBe('0.00')
})

it.each([[30, 20], [20, 30], [30, 30]])('merges a commercial loan of %d years with one of the provident fund of %d', (sdyear, gjjyear) => {
  const loans = requestedLoans('组合贷款', { sdmoney: 40.1, sdyear, sdlilv: 0.0385, gjjmoney: 60.2, gjjyear, gjjlilv: 0.0285 })
  const alone = loans.map((each) => repaymentOf([each], EQUAL_PRINCIPAL))
  const { rows, decrease, ...both } = repaymentOf(loans, EQUAL_PRINCIPAL)
  expect(both).toMatchObject({ loansTotal: 100.3, years: 30 })
  expect(Number(decrease)).toBeCloseTo(Number(alone[0].decrease) + Number(alone[1].decrease), 1)
  expect(rows).toHaveLength(360)
  for (const [month, [number, total, ...payments]] of rows.entries()) {
    expect(number).toBe(String(month + 1))
    expect(payments).toEqual(alone.map((each) => each.rows[month]?.[1] ?? '0.00'))
    expect(total).toBe(((Number(payments[0]) * 100 + Number(payments[1]) * 100) / 100).toFixed(2))
  }
})

it('knows a request that it can not read', () => {
  expect(requestedLoans('商业贷款', {})).toEqual([])
  expect(requestedLoans('组合贷款', loan)).toEqual([])
})
