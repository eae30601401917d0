/**
 * Supplies nine sample communities that share the fields of `common` and add their own id, cover
 * and distance. Covers repeat from id 6 on, so use the id as the key. `isNearSubway` is 1 or left
 * out; it is not 0 on the other rows.
 */
const common = {
  name: '狮山星湖花园', area: '虎丘区', district: '狮山', type: '普通住宅', insaleHouses: 29, inrentHouses: 200, price: 32000,
}

/** Communities that hold the places on a screen until the platform has some for it. */
export default [
  { ...common, id: 1, cover: '/static/sample/community-1.jpg', distance: '320米', isNearSubway: 1 },
  { ...common, id: 2, cover: '/static/sample/community-2.jpg', distance: '3229公里' },
  { ...common, id: 3, cover: '/static/sample/community-3.jpg', distance: '43.2公里' },
  { ...common, id: 4, cover: '/static/sample/community-4.jpg', distance: '3229公里', isNearSubway: 1 },
  { ...common, id: 5, cover: '/static/sample/community-5.jpg', distance: '43.2公里', isNearSubway: 1 },
  { ...common, id: 6, cover: '/static/sample/community-2.jpg', distance: '3229公里', isNearSubway: 1 },
  { ...common, id: 7, cover: '/static/sample/community-3.jpg', distance: '43.2公里' },
  { ...common, id: 8, cover: '/static/sample/community-4.jpg', distance: '3229公里' },
  { ...common, id: 9, cover: '/static/sample/community-5.jpg', distance: '43.2公里', isNearSubway: 1 },
] as const
