import type { HouseFacts } from '@/api/consignmentHouse'
import type { NewHouse } from '@/api/house'
import type { HouseFitment } from '@/api/renovation'
import type { HouseSize } from '@/api/types'
import { datestampToTime, getDays } from '@/utils/dates'

type Value = string | number | null | undefined

/** What the lists and detail pages read of any house. */
export interface HouseTextFields extends HouseFacts {
  villageName?: string
  buildingNo?: string
  unitNo?: string
  houseNo?: string
  highlightTitle?: string
  saleNum?: number
  houseArea?: number | string
  floorOn?: number | string | null
  floorTotal?: number | string
}

/** Nothing without a value: no unit is left standing alone. */
export const withUnit = (value: Value, unit = ''): string => (value === undefined || value === null || value === '' ? '' : `${value}${unit}`)

export const joined = (parts: (string | undefined)[], separator: string): string => parts.filter(Boolean).join(separator)

/** Words for the same unit. */
const unitWords = [/[幢栋座楼号]$/, /单元$/, /[室号]$/, /(㎡|m²|m2|平米?|平方米?)$/i]

/** As `withUnit`, for what people type: "3栋", "A座" and "502室" have their unit already. */
export const withOwnUnit = (value: Value, unit: string): string =>
  withUnit(value, unitWords.some((words) => words.test(unit) && words.test(String(value))) ? '' : unit)

/** "3幢1单元501", with the unit of the last number where a page gives one. */
export const doorText = ({ buildingNo, unitNo, houseNo }: HouseTextFields, roomUnit = ''): string =>
  withOwnUnit(buildingNo, '幢') + withOwnUnit(unitNo, '单元') + withOwnUnit(houseNo, roomUnit)

export const layoutText = ({ houseRoomName, houseHallName, houseToiletName }: HouseTextFields): string =>
  [houseRoomName, houseHallName, houseToiletName].join('')

/** "3室2厅1卫" of a record that gives bare numbers. */
export const roomsText = ({ houseRoom, houseHall, houseToilet }: Partial<Record<keyof HouseSize, Value>>): string =>
  withUnit(houseRoom, '室') + withUnit(houseHall, '厅') + withUnit(houseToilet, '卫')

/** "6层/共18层"; nothing while the floor is not recorded. */
export const floorText = ({ floorOn, floorTotal }: HouseTextFields): string =>
  floorOn && floorTotal ? `${floorOn}层/共${floorTotal}层` : withUnit(floorOn, '层')

/** Layout, area and floor: what an agent compares houses by. */
export const factsText = (house: HouseTextFields, separator = ' | '): string =>
  joined([layoutText(house), withUnit(house.houseArea, '㎡'), floorText(house)], separator)

const span = (least: Value, most: Value): string => joined([withUnit(least), withUnit(most)], '-')

/** The layouts and areas of a new development. */
export function newHouseFacts({ minRoom, maxRoom, areaMin, areaMax }: Partial<NewHouse>): string {
  const rooms = span(minRoom, maxRoom)
  const area = span(areaMin, areaMax)
  return joined([rooms && `户型:${rooms}室`, area && `面积：${area}㎡`], '  ')
}

/** "3室2厅1卫 | 89㎡ | 6层/共18层" of a record that gives bare numbers. */
export const sizeText = (house: HouseTextFields): string => joined([roomsText(house), house.houseArea ? `${house.houseArea}㎡` : '', floorText(house)], ' | ')

/** A recommended house keeps its door to itself. */
export function houseTitle(house: HouseTextFields, type?: Value): string {
  if (type === 'recommend') return (house.villageName ?? '') + (house.saleNum ? `(收录${house.saleNum}次)` : '')
  return joined([house.villageName, doorText(house), house.highlightTitle], '·')
}

interface Price {
  price: string | number
  unit: string
  average?: string
}

/** The price line of a house for sale: the total in ten thousand yuan, then the price per m². */
export const salePrice = (house: { priceTotal?: number; priceAvg?: number }, perArea = '元/㎡'): Price => ({
  ...(house.priceTotal ? { price: house.priceTotal, unit: '万' } : { price: '暂无售价', unit: '' }),
  average: house.priceAvg ? `${house.priceAvg}${perArea}` : '',
})

/** The rent of a house. */
export const rentPrice = ({ priceTotal }: { priceTotal?: number }): Price =>
  priceTotal ? { price: priceTotal, unit: '元/月' } : { price: '暂无租金', unit: '' }

/** What the cheapest house of a development costs. */
export const startingPrice = ({ minPrice, priceAvg }: Partial<NewHouse>): Price => ({
  ...(minPrice ? { price: minPrice, unit: '万起' } : { price: '暂无售价', unit: '' }),
  average: priceAvg ? `${priceAvg}元/㎡` : '',
})

/** The average price per m² in a community or a catchment. */
export const averagePrice = (price: Value, missing: string, unit = '元/㎡'): Price =>
  price ? { price, unit } : { price: missing, unit: '' }

/** "2梯4户" of lifts and households a floor, which records join by "/" or by ",". */
export function liftText(liftRate: Value): string {
  const [, lifts, households] = /^\s*(\d+)\s*[/,]\s*(\d+)\s*$/.exec(String(liftRate ?? '')) ?? []
  return lifts ? `${lifts}梯${households}户` : '暂无数据'
}

/** "2026/03/01—2026/04/29（共60天）"; both days count. Nothing before the renovation has begun. */
export function getRenovationPeriod({ startTime, expectEndTime }: Partial<HouseFitment>): string {
  const [start, end] = [startTime, expectEndTime].map(datestampToTime)
  return start && end ? `${[start, end].join('—').replace(/-/g, '/')}（共${Number(getDays(start, end)) + 1}天）` : ''
}
