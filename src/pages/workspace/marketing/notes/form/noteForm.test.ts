import { expect, it } from 'vitest'
import { houseCardOf } from './noteHouse'
import { firstPictureOf } from './noteText'

it.each([
  ['<p>字</p>', ''],
  ['<p><IMG alt="a" src="https://a.example/1.png?x=1&amp;y=2"><img src="https://a.example/2.png"></p>', 'https://a.example/1.png'],
])('the cover of %s', (html, address) => expect(firstPictureOf(html)).toBe(address))

const rooms = { houseRoomName: '3室', houseHallName: '2厅', houseToiletName: '1卫' }

it.each([
  [{ type: 1, ...rooms, houseArea: 89, floorOn: 6, floorTotal: 18, priceTotal: 320 }, { type: 'secondhand', desc: '3室2厅1卫  89㎡  6楼/共18楼', price: '320万' }],
  [{ type: 1 }, { type: 'secondhand', desc: '', price: '暂无售价' }],
  [{ type: 2, minRoom: 2, maxRoom: 3, areaMin: 64, areaMax: 138, minPrice: 142, priceAvg: 22200 }, { type: 'newly', desc: '户型:2-3室  面积：64-138㎡', price: '142万起', priceAvg: '22200元/㎡' }],
  [{ type: 2, ...rooms, houseArea: 89, priceTotal: 300 }, { type: 'newly', desc: '3室2厅1卫  89㎡', price: '300万起', priceAvg: '' }],
  [{ type: 3, houseArea: 40, priceTotal: 1950 }, { type: 'rental', desc: '室厅卫  40㎡', price: '1950元/月' }],
])('the card of %j', (house, card) => expect(houseCardOf({ id: 7, ...house })).toMatchObject(card))
