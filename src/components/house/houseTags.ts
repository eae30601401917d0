import type { HouseFacts, ZxdmHouse } from '@/api/consignmentHouse'
import type { NewHouse } from '@/api/house'
import type { Flag } from '@/api/types'
import { isOn } from '@/utils/flags'
import type { HouseListType } from './listing'

export interface HouseTag {
  name: string
  color: string
  /** Without one the tag stands on a light tone of its colour. */
  background?: string
}

/** A tag without a ground of its own is dark on a light tone of its colour: yellow letters are lost in the sun. */
export const tagColours = ({ color, background }: HouseTag) =>
  background ? { color, background } : { color: '#3a465c', background: `${color}2e` }

type Rule = (house: ZxdmHouse) => { name?: string | false; color: string }

const GRADES: Record<string, string> = { 0: '未评价', A: 'A类', B: 'B类', C: 'C类' }

const mustSee: Rule = (house) => ({ name: isOn(house.recommendBkFlag) && '必看好房', color: '#17b978' })
const smartLock: Rule = (house) => ({ name: Boolean(house.lockId || house.lock?.id) && '智能门锁', color: '#3ec1d3' })
const hasKey: Rule = (house) => ({ name: Boolean(house.keyUploadRemark) && '有钥匙', color: '#ffd460' })
const grade: Rule = (house) => ({ name: GRADES[house.levelFlag ?? ''], color: '#3072F6' })
const propertyRight: Rule = (house) => ({ name: house.housePropertyRightName, color: '#3072F6' })
const condition: Rule = (house) => ({ name: house.houseConditionName, color: '#FF6200' })
const renovation: Rule = (house) => ({ name: house.houseRenovationName, color: '#769fcd' })
const agentType: Rule = (house) => ({ name: house.agentTypeName, color: '#3072F6' })

const ownHouse = [smartLock, hasKey, condition, grade, renovation, propertyRight]
const rules: Record<string, Rule[]> = {
  recommend: [grade, propertyRight, condition, renovation],
  include: ownHouse,
  received: ownHouse,
}
const otherHouse = [smartLock, hasKey, agentType, propertyRight, condition, renovation]

type TaggedHouse = ZxdmHouse & { houseTypeStr?: HouseListType }

/** The tags of a consignment house, the most telling first. They depend on the kind of list that shows it. */
export function getHouseTagList(house: TaggedHouse, max = 4, type = house.houseTypeStr): HouseTag[] {
  return [mustSee, ...(rules[type ?? ''] ?? otherHouse)]
    .map((rule) => rule(house))
    .filter((tag): tag is HouseTag => Boolean(tag.name))
    .slice(0, max)
}

interface ListedHouse extends HouseFacts {
  recommendHzFlag?: Flag
  recommendBkFlag?: Flag
  nearSubway?: Flag
  keyFlag?: Flag
  houseBuyAgeName?: string
}

/** Tags that only inform. */
export const plainTags = (names: (string | false | undefined)[]): HouseTag[] =>
  names.flatMap((name) => (name ? [{ name, color: '#4F6186', background: '#EDF1F2' }] : []))

/** "满五唯一": the owner's only home, and theirs for five years. */
export const isOnlyHome = ({ isOnlyName, houseBuyAgeName }: Pick<ListedHouse, 'isOnlyName' | 'houseBuyAgeName'>): boolean =>
  isOnlyName === '唯一' && houseBuyAgeName === '满五年'

/** The tags of a second-hand or rental house in the lists of the house tab. */
export function getListedHouseTags(house: ListedHouse, mustSeeName = '必看好房'): HouseTag[] {
  const isPartners = isOn(house.recommendHzFlag)
  const isFinelyRenovated = house.houseRenovationName === '精装修' || house.houseRenovationName === '豪装'
  return [
    ...(isPartners ? [{ name: 'ruza', color: '#FFF', background: '#D53D3C' }] : []),
    ...(!isPartners && isOn(house.recommendBkFlag) ? [{ name: mustSeeName, color: '#FFF', background: '#007AFF' }] : []),
    ...plainTags([
      isOn(house.nearSubway) && '临近地铁',
      isOnlyHome(house) && '满五唯一',
      isOn(house.keyFlag) && '有钥匙',
      isFinelyRenovated && house.houseRenovationName,
      house.housePropertyRightName,
      house.houseConditionName,
    ]),
  ].slice(0, 3)
}

/** What a new development offers, in its list row. */
export const getNewHouseTags = (house: Partial<NewHouse>): HouseTag[] =>
  plainTags([
    house.housePropertyRightName,
    house.handedRenovationName,
    house.housePropertyYearName && `产权${house.housePropertyYearName}`,
    house.isLiftName === '有' && '有电梯',
  ])
