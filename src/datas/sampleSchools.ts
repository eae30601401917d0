/**
 * Builds nine sample schools in three layers: these shared fields, then name and type for the
 * primary or middle part, then id and cover. Odd ids are middle schools and even ids primary
 * schools.
 */
const common = { subwayDistance: '狮山商圈 距地铁口300米', teachingCommunities: 63, insaleHouses: 293, price: 32000 }
/**
 * Type 1 marks the primary part, and 2 the middle part below.
 */
const primary = { ...common, name: '狮山实验学校小学部', type: 1 }
const middle = { ...common, name: '狮山实验学校初中部', type: 2 }

/** Schools that hold the places on a screen until the platform has some for it. */
export default [
  { ...middle, id: 1, cover: '/static/sample/school-1.jpg' },
  { ...primary, id: 2, cover: '/static/sample/school-2.jpg' },
  { ...middle, id: 3, cover: '/static/sample/school-3.jpg' },
  { ...primary, id: 4, cover: '/static/sample/school-4.jpg' },
  { ...middle, id: 5, cover: '/static/sample/school-5.jpg' },
  { ...primary, id: 6, cover: '/static/sample/school-2.jpg' },
  { ...middle, id: 7, cover: '/static/sample/school-3.jpg' },
  { ...primary, id: 8, cover: '/static/sample/school-4.jpg' },
  { ...middle, id: 9, cover: '/static/sample/school-5.jpg' },
] as const
