/** New houses that hold the places on a screen until the platform has some for it. */
export default Object.freeze(([
  // status, property right, way of handing over, property period
  [1, 1, 2, 1], [2, 2, 1, 2], [1, 1, 1, 3], [3, 3, 2, 4], [1, 1, 1, 1], [1, 1, 1, 1], [1, 1, 2, 1],
] as const).map(([status, propertyRight, deliveryDecorationType, propertyPeriod], position) => Object.freeze({
  id: position + 1,
  cover: `/static/sample/house-${[1, 2, 3, 4, 2, 3, 4][position]}.jpg`,
  name: position === 1 || position === 4 ? '湖东锦绣江南' : '狮山星湖花园',
  status,
  bedroom: 2,
  hall: 2,
  restroom: 1,
  area: '128',
  floor: 3,
  totalFloor: 16,
  propertyRight,
  deliveryDecorationType,
  hasElevator: 1,
  propertyPeriod,
  price: 290,
  unitPrice: '32900.00',
})))
