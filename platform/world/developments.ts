/*
 * Holds the developments in memory, searches them for a member and turns a hit into the record
 * that is sent out. The stored rows carry bare codes and ids; labels, district names and file
 * addresses are looked up when a record is made. Both the search and the record ask the member's
 * collection, so the same development can come out differently for two members.
 */
import type { Input } from '../api'
import { isSet, matches, mentions, nextId, sorted, within } from '../records'
import type { Collections } from './collections'
import { type Code, dictLabel } from './dictionaries'
import type { Files } from './files'
import type { Member, Organisation } from './organisation'
import { metresBetween, type Places } from './places'

/** A development whose houses are sold new. */
export interface Development {
  id: string
  villageName: string
  cityId: string
  areaId: string
  tradeId: string
  posX: string
  posY: string
  /** 1 on sale, 2 not open yet, 3 sold out. */
  houseStatus: Code
  minRoom: number
  maxRoom: number
  /**
   * Smallest and largest area on offer. The search takes the two as a span that has to overlap the
   * wanted one.
   */
  areaMin: number
  areaMax: number
  /** Ten thousand yuan. */
  minPrice: number
  /** Yuan per m². */
  priceAvg: number
  housePropertyRight: Code
  housePropertyYear: Code
  /** 1 bare, 2 finished, 3 as the buyer likes. */
  handedRenovation: Code
  isLift: Code
  /** 1 ready, 2 within half a year, then 1, 2 and 3 years, 6 unknown. */
  deliveryTime: Code
  /** File ids. */
  imgStrList: string[]
  /** The agent who sells it: a company-user id. */
  agent: string
  createTime: string
  updateTime: string
}

/**
 * The code is the index, and codes start at 1, so an empty text fills place 0. The delivery names
 * below work alike.
 */
const statusNames = ['', '在售', '未开盘', '已售完']
const renovationNames = ['', '毛坯交付', '精装交付', '可选择']

/** Whether one of the wanted numbers lies between two bounds. */
const hasOne = (wanted: unknown, lowest: number, highest: number) => !isSet(wanted) || [wanted].flat().some((each) => within(Number(each), lowest, highest))

export function createDevelopments(files: Files, places: Places, organisation: Organisation, collections: Collections) {
  const developments: Development[] = []

  return {
    all: developments,
    add(fields: Omit<Development, 'id'>): Development {
      const development = { ...fields, id: nextId() }
      developments.push(development)
      return development
    },
    // Gives undefined for an unknown id, so the caller decides what a missing development means.
    find: (id: unknown) => developments.find((each) => each.id === String(id)),
    list(member: Member, input: Input): Development[] {
      // One parameter with two meanings: "4" asks for the member's collected developments, any
      // other value for a sale status, and "", "0" or "ALL" for no limit. The sale statuses end at
      // 3, so "4" doesn't clash with them.
      const scope = String(input.scopeType ?? '')
      const isInScope = (each: Development) =>
        ['', '0', 'ALL'].includes(scope) || (scope === '4' ? collections.has(member.userId, 'newHouse', each.id) : scope === String(each.houseStatus))
      // The average price is stored in yuan and asked for in ten thousands: 25,000 is compared as
      // 2.5. Areas match by overlap: 90 to 140 m² fits a wish for 120 to 200, because 140 reaches
      // 120 and 90 stays below 200. The total price is judged by the cheapest house alone. The
      // filter names a user while the row holds a company-user id, hence the way through the
      // organisation.
      const rows = developments.filter((each) =>
        isInScope(each) && places.isWanted(input, each) && mentions(input.keyword, each.villageName) &&
        matches(input.agentUserId, organisation.member(each.agent)?.userId) &&
        matches(input.houseStatus, each.houseStatus) &&
        within(each.priceAvg / 10_000, input.minAvgPrice, input.maxAvgPrice) &&
        within(each.minPrice, input.minPrice, input.maxPrice) &&
        within(each.areaMax, input.minHouseArea, undefined) && within(each.areaMin, undefined, input.maxHouseArea) &&
        hasOne(input.bedroom, each.minRoom, each.maxRoom) &&
        matches(input.propertyRight, each.housePropertyRight) &&
        matches(input.deliveryDecorationType, each.handedRenovation) &&
        matches(input.elevatorSituation, each.isLift) &&
        matches(input.propertyPeriod, each.housePropertyYear) &&
        matches(input.deliveryTime, each.deliveryTime))
      // Distance is measured from the position in the same input that carries the filters.
      return sorted(rows, input.orderBy, {
        PUBLISH_TIME: (each) => each.createTime, UPDATE_TIME: (each) => each.updateTime, MIN_PRICE: (each) => each.minPrice,
        PRICE_AVG: (each) => each.priceAvg, DISTANCE: (each) => metresBetween(each, input),
      })
    },
    record(development: Development, member: Member) {
      // The agent's id is held back from the record. The picture ids are replaced by file records,
      // whose addresses also go out as one text joined by ",".
      const { agent: _, ...fields } = development
      const imgStrList = files.records(fields.imgStrList)
      return {
        ...fields, imgStrList, imgStr: imgStrList.map((each) => each.fileUrl).join(), houseStatusName: statusNames[Number(fields.houseStatus)],
        areaName: places.district(fields.areaId)?.name, tradeName: places.tradeArea(fields.tradeId)?.areaName,
        housePropertyRightName: dictLabel('property_right_status', fields.housePropertyRight), isLiftName: dictLabel('have_or_no', fields.isLift),
        housePropertyYearName: dictLabel('property_year_status', fields.housePropertyYear), handedRenovationName: renovationNames[Number(fields.handedRenovation)],
        myCollectStatus: collections.has(member.userId, 'newHouse', fields.id),
      }
    },
  }
}
