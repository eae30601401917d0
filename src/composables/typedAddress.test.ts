import { expect, it } from 'vitest'
import { typedAddress } from './typedAddress'

type Form = { address: string; x: number | string; y: number | string }

function typing(form: Form) {
  const type = typedAddress(form, 'address', 'x', 'y')
  return (text: string) => {
    type(text)
    return [form.address, form.x, form.y]
  }
}

it('keeps the place of an address while the text contains it', () => {
  const form: Form = { address: '星海街1号', x: 120.7, y: 31.3 }
  const type = typing(form)
  expect(type('星海街1号3楼')).toEqual(['星海街1号3楼', 120.7, 31.3])
  expect(type('星海街')).toEqual(['星海街', '', ''])
  expect(type('星海街1号')).toEqual(['星海街1号', 120.7, 31.3])
  expect(type('狮山路9号')).toEqual(['狮山路9号', '', ''])

  // Picked anew, with the very text that was typed.
  Object.assign(form, { x: 120.5, y: 31.2 })
  expect(type('狮山路9号2室')).toEqual(['狮山路9号2室', 120.5, 31.2])
  expect(type('')).toEqual(['', '', ''])
  expect(type('星海街1号')).toEqual(['星海街1号', '', ''])
})

it('knows no place of an address that was only typed', () => {
  expect(typing({ address: '', x: '', y: '' })('星海街1号')).toEqual(['星海街1号', '', ''])
})
