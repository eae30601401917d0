import { expect, it } from 'vitest'
import { recommended } from './assistant'

const house = { id: 7, type: 'include', title: '狮山星湖花园' }
const other = JSON.stringify({ ...house, type: 'old' })

it.each([
  ['a house', { code: 200, data: house }, { type: 'houseCard', content: house }],
  ['a house as text', { code: 200, data: JSON.stringify(house) }, { type: 'houseCard', content: house }],
  ['a house beside the envelope', { code: 200, data: null, content: house }, { type: 'houseCard', content: house }],
  ['why there is none', { code: 200, data: { msg: '暂无合适房源' } }, { content: '暂无合适房源' }],
  ['a house that chats don\'t open so', { code: 200, data: other }, { content: other }],
  ['bare words', '请稍后再来', { content: '请稍后再来' }],
])('reads %s', (_, reply, entry) => {
  expect(recommended(reply)).toEqual({ role: 'ai', ...entry })
})
