/**
 * Supplies seven sample houses built from shared fields and a few of their own. The spread comes
 * first in each row so that later fields win: ids 2 and 5 replace the shared name this way, and
 * would lose theirs if `common` came last. Covers repeat from id 5 on. `area` and `unitPrice` are
 * text, while `price` is a number.
 */
const common = {
  name: '狮山星湖花园', bedroom: 2, hall: 2, restroom: 1, area: '128', floor: 3, totalFloor: 16, hasElevator: 1, price: 290, unitPrice: '32900.00',
}

/** New houses that hold the places on a screen until the platform has some for it. */
export default [
  { ...common, id: 1, cover: '/static/sample/house-1.jpg', status: 1, propertyRight: 1, deliveryDecorationType: 2, propertyPeriod: 1 },
  { ...common, id: 2, cover: '/static/sample/house-2.jpg', status: 2, propertyRight: 2, deliveryDecorationType: 1, propertyPeriod: 2, name: '湖东锦绣江南' },
  { ...common, id: 3, cover: '/static/sample/house-3.jpg', status: 1, propertyRight: 1, deliveryDecorationType: 1, propertyPeriod: 3 },
  { ...common, id: 4, cover: '/static/sample/house-4.jpg', status: 3, propertyRight: 3, deliveryDecorationType: 2, propertyPeriod: 4 },
  { ...common, id: 5, cover: '/static/sample/house-2.jpg', status: 1, propertyRight: 1, deliveryDecorationType: 1, propertyPeriod: 1, name: '湖东锦绣江南' },
  { ...common, id: 6, cover: '/static/sample/house-3.jpg', status: 1, propertyRight: 1, deliveryDecorationType: 1, propertyPeriod: 1 },
  { ...common, id: 7, cover: '/static/sample/house-4.jpg', status: 1, propertyRight: 1, deliveryDecorationType: 2, propertyPeriod: 1 },
] as const
