import { expect, it } from 'vitest'
import { isIdCard, isPhone, plainIdCard, plainPhone, typedMobile } from './validation'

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

it.each([
  ['+86 139 1234 5678', '13912345678'],
  ['\u202D+86\u00A0139\u00A01234\u00A05678\u202C', '13912345678'],
  ['8613912345678', '13912345678'],
  ['0086-139-1234-5678', '13912345678'],
  [' 139-1234-5678 ', '13912345678'],
  ['86139123456', '86139123456'],
  ['+86 512 6666 8888', '+86 512 6666 8888'],
  ['0512-6666 8888', '0512-6666 8888'],
  ['400-820-8820', '400-820-8820'],
  ['\u2068王磊\u2069 139 1234 5678', '王磊 139 1234 5678'],
  ['139 1234 5678 转 8', '139 1234 5678 转 8'],
  ['王磊👨‍👩‍👧', '王磊👨‍👩‍👧'],
  ['', ''],
])('reads the pasted %j as %j', (text, plain) => {
  expect(plainPhone(text)).toBe(plain)
})

it.each([
  ['139123456781', '13912345678', '13912345678'],
  ['139512345678', '13912345678', '13912345678'],
  ['0512-66668888', '', ''],
  ['021-66668888', '', '02166668888'],
  ['王磊 +86 139 1234 5678', '', '13912345678'],
  ['861391234567', '86139123456', '861391234567'],
  ['8613912345678', '861391234567', '13912345678'],
  // Filed before the field was this strict.
  ['0512-66668888-', '0512-66668888-1', '051266668888'],
])('a field for mobile numbers that gets %j after %j holds %j', (text, before, held) => {
  expect(typedMobile(text, before)).toBe(held)
})

it('reads an identity card that was copied in groups', () => {
  expect(plainIdCard('\u202A110105 19491231 002X ')).toBe('11010519491231002X')
})
