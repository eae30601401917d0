import { describe, expect, it } from 'vitest'
import { bodyOf, linkOf, placeOf } from './noteBody'

it('shows ticked lists and pictures with a query in their address', () => {
  expect(bodyOf('<ul data-checked="true"><li>交钥匙</li></ul><img onerror="steal()" src="https://a.example/1?a=1&amp;b=2">'))
    .toBe('<ul class="ticked-true"><li>交钥匙</li></ul><img src="https://a.example/1?a=1&b=2">')
})

describe('the link of a picture', () => {
  it.each([
    [undefined, undefined],
    ['label=secondhand', undefined],
    ['label=secondhand&amp;value=12', { label: 'secondhand', value: '12' }],
    ['value=12&label=newly', { label: 'newly', value: '12' }],
    ['label=&amp;value=12', { label: '', value: '12' }],
    ['label=location&value=39.1%2C117.2%2C%E6%B9%96%E6%BB%A8%2C', { label: 'location', value: '39.1,117.2,湖滨,' }],
  ])('%s', (custom, link) => expect(linkOf(custom)).toEqual(link))

  it('names a place by exactly four parts', () => {
    expect(placeOf('39.1,117.2,湖滨花园,湖滨路1号')).toEqual({ latitude: 39.1, longitude: 117.2, name: '湖滨花园', address: '湖滨路1号' })
    expect(placeOf('39.1,117.2,湖滨花园')).toBeUndefined()
    expect(placeOf('39.1,117.2,湖滨花园,湖滨路1号,后门')).toBeUndefined()
  })
})
