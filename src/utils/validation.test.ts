import { expect, it } from 'vitest'
import { isIdCard, isPhone } from './validation'

it.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['440524188001010014', true],
  ['440524188001010015', false],
  ['110105194912310021', false],
  ['130503670401001', true],
  ['1305036704010012', false],
  [' 11010519491231002X', false],
  ['1101051949123100X2', false],
  ['', false],
])('judges the identity card %j', (text, valid) => {
  expect(isIdCard(text)).toBe(valid)
})

it.each([
  ['13800138000', true],
  ['19900138000', true],
  ['12800138000', false],
  ['1380013800', false],
  ['138001380001', false],
  ['138 0013 8000', false],
])('judges the mobile number %j', (text, valid) => {
  expect(isPhone(text)).toBe(valid)
})
