import { expect, it } from 'vitest'
import { cardOf, houseCard, type SharedHouse, tipText } from './shareCards'

const house: SharedHouse = {
  type: 'selling', id: 7, referHouseId: 9, villageName: '星湖花园', priceTotal: 386, houseArea: 128.5,
  houseRoomName: '3室', houseHallName: '2厅', houseToiletName: '2卫', houseOrientationName: '南',
}

it('makes a card of a house from the share picker', () => {
  expect(JSON.stringify(houseCard(house))).toBe(
    '{"id":7,"img":"","title":"星湖花园","price":"386万","area":"128.5㎡","houseLayout":"3室/2厅/2卫","houseOrientationName":"南","type":"selling"}',
  )
  expect(houseCard({ ...house, imgStr: [{ fileUrl: '/a.jpg' }, { fileUrl: '/b.jpg' }] })?.img).toBe('/a.jpg')
  expect(houseCard({ ...house, type: 'recommend' })?.id).toBe(9)
  expect(houseCard({ ...house, type: 'old' })).toBeUndefined()
})

it('lets only texts of a card reach the screen', () => {
  const contentDecode = { type: 'old', price: 30, img: ['x'], title: { toString: 1 }, content: { houseRoom: 3, priceMax: {} } }
  expect(cardOf({ id: 1, contentDecode })).toEqual({ type: 'old', price: '30', content: { houseRoom: '3' } })
  expect(cardOf({ id: 1, contentDecode: 'no card' }).type).toBeUndefined()
})

it.each([
  [{ action: 'modifyRoomName', newRoomName: '湖西店' }, '修改群名:湖西店'],
  [{ action: 'exitChatRoom', nickname: '陈宇' }, '退出群聊:陈宇'],
  [{ action: 'modifyRoomAvatar' }, '修改群头像'],
  [{ action: 'constructor' }, ''],
])('words the notice %o', (card, text) => expect(tipText(card)).toBe(text))
