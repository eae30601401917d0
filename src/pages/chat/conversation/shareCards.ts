import type { ChatMessage } from '@/api/message'
import type { Id, Picture } from '@/api/types'
import { openPage } from '@/utils/navigation'

/**
 * What a "CUSTOM" message carries as JSON text; `type` names the kind. All values are texts to show, but for the place.
 * Other clients write cards as well: any field may be missing.
 */
export interface ChatShareCard {
  type?: string
  id?: Id
  img?: string
  title?: string
  price?: string
  /** Of a house. */
  area?: string
  houseLayout?: string
  houseOrientationName?: string
  /** Of a community or a school. */
  areaName?: string
  tradeName?: string
  address?: string
  /** Of a place, with its `address`. */
  name?: string
  latitude?: number | string
  longitude?: number | string
  /** Of a notice in a group. */
  action?: string
  newRoomName?: string
  nickname?: string
  /** Of a customer's demand. */
  homeCardType?: string
  content?: Partial<Record<'houseRoom' | 'priceMax' | 'houseHall' | 'houseToilet' | 'floorMin' | 'floorMax', string>>
  /** Of a viewing. */
  houseType?: string
  date?: string
  time?: string
  phone?: string
}

const texts = (record: unknown): Record<string, string> =>
  Object.fromEntries(Object.entries(Object(record)).flatMap(([field, value]) => (['string', 'number'].includes(typeof value) ? [[field, String(value)]] : [])))

/** The card of a message, as texts. Anybody can write one: what is no text is left out before it reaches the screen. */
export const cardOf = ({ contentDecode }: Partial<ChatMessage>): ChatShareCard => ({ ...texts(contentDecode), content: texts(Object(contentDecode).content) })

/** The consignment houses that the share picker offers. */
const ownKinds = ['selling', 'received', 'include', 'recommend']
export const isConsignmentHouse = ({ type = '' }: ChatShareCard): boolean => ownKinds.includes(type)

/** A row of the share picker's lists; `type` is its list. */
export interface SharedHouse {
  type: string
  id: Id
  /** Names the house where the platform lists what others recommend. */
  referHouseId?: Id
  imgStr?: Picture[]
  villageName?: string
  priceTotal?: number | string
  houseArea?: number | string
  houseRoomName?: string
  houseHallName?: string
  houseToiletName?: string
  houseOrientationName?: string
}

/** Nothing for a row that is no consignment house. */
export function houseCard(house: SharedHouse): ChatShareCard | undefined {
  const { type, id, referHouseId, imgStr, villageName, priceTotal, houseArea, houseRoomName, houseHallName, houseToiletName } = house
  if (!isConsignmentHouse(house)) return undefined
  return {
    id: (type === 'recommend' && referHouseId) || id,
    img: imgStr?.[0]?.fileUrl ?? '',
    title: villageName,
    price: priceTotal ? `${priceTotal}万` : '',
    area: houseArea ? `${houseArea}㎡` : '',
    houseLayout: [houseRoomName, houseHallName, houseToiletName].join('/'),
    houseOrientationName: house.houseOrientationName,
    type,
  }
}

const details = new Map([
  ['old', 'pages/house/detail/secondhand/index'],
  ['new', 'pages/house/detail/newly/index'],
  ['rent', 'pages/house/detail/rental/index'],
  ['school', 'pages/house/detail/school/index'],
  ['village', 'pages/house/detail/community/index'],
  ['selling', 'pages/workspace/house-detail2/received'],
  ['received', 'pages/workspace/house-detail2/received'],
  ['include', 'pages/workspace/house-detail2/include'],
  ['recommend', 'pages/workspace/house-detail/recommend'],
])

export function toDetail(card: ChatShareCard): void {
  const { type = '', id } = card
  const page = details.get(type)
  if (page) openPage(page, isConsignmentHouse(card) ? { id, type } : { id })
}

const actionMap = new Map<string | undefined, (card: ChatShareCard) => string>([
  ['modifyRoomName', ({ newRoomName }) => `修改群名:${newRoomName ?? ''}`],
  ['exitChatRoom', ({ nickname }) => `退出群聊:${nickname ?? ''}`],
  ['modifyRoomAvatar', () => '修改群头像'],
  ['delUserFromRoom', ({ nickname }) => `移除用户:${nickname ?? ''}`],
])

/** The line that a notice in a group shows. */
export const tipText = (card: ChatShareCard): string => actionMap.get(card.action)?.(card) ?? ''
