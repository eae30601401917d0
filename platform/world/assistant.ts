import type { Input } from '../api'
import type { Communities } from './communities'
import { type House, SALE } from './house'
import type { Houses } from './houses'
import type { Member } from './organisation'
import type { Places } from './places'

/** What a sentence says about a house, in words and as the filters of a list. */
interface Wish {
  text: string
  query: Input
}

const DIGITS = '零一二三四五六七'

function roomsIn(words: string): Wish[] {
  const digit = /([1-7一二两三四五六七])(?:室|居|房(?!源))/.exec(words)?.[1].replace('两', '二')
  const houseRoom = digit && (Number(digit) || DIGITS.indexOf(digit))
  return houseRoom ? [{ text: `${houseRoom}室`, query: { houseRoom } }] : []
}

/** In ten thousand yuan. A bare price is the highest one. */
function pricesIn(words: string): Wish[] {
  const [, from, to] = /(\d+)万?[-~到至](\d+)万/.exec(words) ?? []
  if (from) return [{ text: `${from}至${to}万`, query: { minPriceTotal: from, maxPriceTotal: to } }]
  const [, price, isLowest] = /(\d+)万(以上|起)?/.exec(words) ?? []
  if (!price) return []
  return [isLowest ? { text: `${price}万以上`, query: { minPriceTotal: price } } : { text: `${price}万以内`, query: { maxPriceTotal: price } }]
}

/** Answers from what the company has for sale. It understands places, rooms and prices, and says which of them it went by. */
export function createAssistant(places: Places, communities: Communities, houses: Houses) {
  /** The smallest place that the words name. */
  function placeIn(words: string): Wish[] {
    const village = communities.all.find(({ villageName }) => words.includes(villageName))
    if (village) return [{ text: village.villageName, query: { villageId: village.id } }]
    const tradeArea = places.tradeAreas.find(({ areaName }) => words.includes(areaName))
    if (tradeArea) return [{ text: tradeArea.areaName, query: { tradeId: tradeArea.id } }]
    const district = places.districts.find(({ name }) => words.includes(name.replace(/区$/, '')))
    return district ? [{ text: district.name, query: { areaId: district.id } }] : []
  }
  const wishesIn = (words: string) => [...placeIn(words), ...roomsIn(words), ...pricesIn(words)]

  const offered = (member: Member, wishes: Wish[], orderBy: string): House[] =>
    houses.list(SALE, member, Object.assign({ scopeType: 'COMPANY', houseStatus: '1', orderBy }, ...wishes.map(({ query }) => query)))

  const kindOf = ({ projectStatus, agentPublicFlag }: House) => (projectStatus === 'INIT' ? 'include' : agentPublicFlag ? 'selling' : 'received')

  return {
    answer(member: Member, words: string): string {
      const wishes = wishesIn(words)
      if (!wishes.length && !/[房售卖买]/.test(words)) return '我能查询公司在售的房源，例如：吴中区300万以内的两室有几套？'
      const found = offered(member, wishes, 'HOUSE_PRICE_ASC')
      const subject = `${wishes.map(({ text }) => text).join('、') || '公司全部'}的在售房源`
      if (!found.length) return `暂时没有${subject}。`
      const [cheapest, dearest] = [found[0], found[found.length - 1]]
      const average = found.reduce((sum, { priceTotal }) => sum + priceTotal, 0) / found.length
      return `${subject}有${found.length}套，总价${cheapest.priceTotal}万至${dearest.priceTotal}万，平均${Math.round(average)}万。` +
        `最便宜的在${houses.address(cheapest.id)?.villageName}，${cheapest.houseArea}㎡。`
    },

    /** The newest that fits, as a card for a chat. */
    recommend(member: Member, words: string) {
      const [house] = offered(member, wishesIn(words), 'PUBLISH_TIME_DESC')
      if (!house) return { msg: '暂时没有符合要求的房源，换个条件试试吧。' }
      const { id, imgStr, villageName, houseRoomName, houseHallName, houseToiletName, houseOrientationName } = houses.record(house, member) as Input
      return {
        id, img: imgStr[0]?.fileUrl ?? '', title: villageName, price: `${house.priceTotal}万`, area: `${house.houseArea}㎡`,
        houseLayout: [houseRoomName, houseHallName, houseToiletName].join('/'), houseOrientationName, type: kindOf(house),
      }
    },
  }
}
