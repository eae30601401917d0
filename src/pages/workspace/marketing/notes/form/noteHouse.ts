import type { NewHouse } from '@/api/house'
import type { Id } from '@/api/types'
import type { HouseCard } from '@/components/editor/cardBoards'
import { type HouseTextFields, joined, layoutText, newHouseFacts, rentPrice, salePrice, startingPrice } from '@/components/house/houseTexts'
import { NO_HOUSE_IMAGE } from '@/utils/images'

/** A row of one of the house lists, as the picker hands it over. */
export interface ChosenHouse extends HouseTextFields, Partial<Omit<NewHouse, 'id' | 'villageName'>> {
  id: Id
  /** 1 second-hand, 2 new, 3 for rent. */
  type: number
  /** Addresses of pictures. */
  imgStr?: string[]
  priceTotal?: number
}

const BLANKS = '  '

/** What is not recorded is left out: a 0 would read like a fact. */
const factsOf = (layout: string, { houseArea, floorOn, floorTotal }: ChosenHouse): string =>
  joined([layout, houseArea ? `${houseArea}㎡` : '', floorOn && floorTotal ? `${floorOn}楼/共${floorTotal}楼` : ''], BLANKS)

const priceText = ({ price, unit }: { price: string | number; unit: string }): string => `${price}${unit}`

/** A chosen house as a card in the text. */
export function houseCardOf(house: ChosenHouse): HouseCard {
  const { id, type, imgStr, villageName = '', houseRoomName, houseHallName, houseToiletName, priceTotal, minPrice, priceAvg } = house
  const card = { id, img: imgStr?.[0] || NO_HOUSE_IMAGE, name: villageName }
  if (type === 1) return { ...card, type: 'secondhand', desc: factsOf(layoutText(house), house), price: priceText(salePrice(house)) }

  const facts = factsOf([houseRoomName || '室', houseHallName || '厅', houseToiletName || '卫'].join(''), house)
  if (type !== 2) return { ...card, type: 'rental', desc: facts, price: priceText(rentPrice(house)) }
  return {
    ...card, type: 'newly', desc: newHouseFacts(house) || facts, price: priceText(startingPrice({ minPrice: priceTotal || minPrice })),
    priceAvg: priceAvg ? `${priceAvg}元/㎡` : '',
  }
}
