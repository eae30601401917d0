import { expect, it } from 'vitest'
import { objectToQueryString } from './query'

it('keeps records, lists and empty texts in a query that is handed on', () => {
  expect(objectToQueryString({ id: 0, name: '东 门&1', none: null, empty: '', list: [1, 'a'] })).toBe(
    'id=0&name=%E4%B8%9C%20%E9%97%A8%261&empty=&list=%5B1%2C%22a%22%5D',
  )
})
