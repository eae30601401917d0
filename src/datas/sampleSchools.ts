/** Schools that hold the places on a screen until the platform has some for it. */
export default Object.freeze([1, 2, 3, 4, 5, 2, 3, 4, 5].map((picture, position) => Object.freeze({
  id: position + 1,
  cover: `/static/sample/school-${picture}.jpg`,
  name: position % 2 ? '狮山实验学校小学部' : '狮山实验学校初中部',
  type: position % 2 ? 1 : 2,
  subwayDistance: '狮山商圈 距地铁口300米',
  teachingCommunities: 63,
  insaleHouses: 293,
  price: 32000,
})))
