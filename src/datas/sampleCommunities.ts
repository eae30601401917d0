/** Communities that hold the places on a screen until the platform has some for it. */
export default Object.freeze([1, 2, 3, 4, 5, 2, 3, 4, 5].map((picture, position) => Object.freeze({
  id: position + 1,
  cover: `/static/sample/community-${picture}.jpg`,
  name: '狮山星湖花园',
  area: '虎丘区',
  district: '狮山',
  type: '普通住宅',
  insaleHouses: 29,
  inrentHouses: 200,
  distance: position ? (position % 2 ? '3229公里' : '43.2公里') : '320米',
  ...([1, 4, 5, 6, 9].includes(position + 1) && { isNearSubway: 1 }),
  price: 32000,
})))
