import { expect, it } from 'vitest'
import { amountOfHouse, CEILING_MESSAGE, splitByCommercial, splitByFund } from './loanAmounts'

it.each([
  [100, 60, 60, 40, undefined],
  [100.1, 60, 60, 40.1, undefined],
  [400, 300, 225, 175, CEILING_MESSAGE],
  [200, 300, 200, 0, CEILING_MESSAGE],
  [100, 120, 100, 0, '公积金金额超过贷款总额'],
  [0, 60, 0, 0, '公积金金额超过贷款总额'],
])('of %d, %d from the provident fund: %d and %d', (total, typed, fundPrice, loansPrice, message) => {
  expect(splitByFund(total, typed)).toEqual({ fundPrice, loansPrice, message })
})

it.each([
  [100, 60, 70, 30, 70, undefined],
  [100.1, 0, 60, 40.1, 60, undefined],
  [400, 225, 100, 225, 175, CEILING_MESSAGE],
  [100, 60, 120, 60, 40, '商贷金额超过贷款总额'],
  [50, 60, 70, 50, 0, '商贷金额超过贷款总额'],
])('of %d, %d of them from the provident fund, %d from a bank: %d and %d', (total, fund, typed, fundPrice, loansPrice, message) => {
  expect(splitByCommercial(total, { fundPrice: fund, loansPrice: typed })).toEqual({ fundPrice, loansPrice, message })
})

it.each([[100, 6.5, 65], [123, 6.5, 79.95], [154, 6.5, 100.1]])('a house of %d at %d tenths is lent %d', (price, ratio, amount) => {
  expect(amountOfHouse(price, ratio)).toBe(amount)
})
