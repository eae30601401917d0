import type { Input } from '../api'
import { isSet, matches, sent, within } from '../records'
import type { Communities } from './communities'
import { type Code, dictLabel } from './dictionaries'
import type { Files } from './files'
import { metresBetween, type Places } from './places'

/** What a house is, whoever offers it. Several values of a dictionary are joined by ",". */
export class HouseFacts {
  villageId = ''
  buildingNo = ''
  unitNo = ''
  houseNo = ''
  houseRoom: Code = ''
  houseHall: Code = ''
  houseToilet: Code = ''
  houseArea = 0
  /** Null when nobody recorded it. */
  floorOn: number | null = null
  floorTotal: number | null = null
  /** Ten thousand yuan; of a house for rent, yuan a month. */
  priceTotal = 0
  houseRenovation: Code = ''
  houseOrientation: Code = ''
  housePropertyRight: Code = ''
  /** How long the land may be used, as the dictionary words it. */
  housePropertyYear: Code = ''
  /** "YYYY-MM-DD": since when the owner has it. */
  housePropertyDate = ''
  landNature: Code = ''
  isOnly: Code = ''
  houseCondition: Code = ''
  /** 1: it has one, 2: none. */
  isLift: Code = ''
  /** Lifts and households a floor: "2/4". */
  liftRate = ''
  houseTags: Code = ''
  highlightTitle = ''
  remark = ''
  nearSubway: 0 | 1 = 0
  primarySchoolId = ''
  middleSchoolId = ''
  /** File ids. */
  imgStrList: string[] = []
  houseLayoutList: string[] = []
  /** An address, or a file id. */
  vrUrl = ''
  /** JSON text of `plat`, the points with their pictures, and `link`. */
  panoramaInfo = ''
  introVideo = ''
  introVideoCoverImg = ''
  finderUserName = ''
  feedId = ''
}

/** Fields that the lists filter by chosen values, with the dictionary that words them. */
const codes = {
  houseRoom: 'house_room', houseHall: 'house_hall', houseToilet: 'house_toilet', houseRenovation: 'renovation_status',
  houseOrientation: 'orientation_status', housePropertyRight: 'property_right_status', landNature: 'nature_status', isOnly: 'is_only_status',
  houseCondition: 'house_status', isLift: 'have_or_no', houseTags: 'old_house_tags',
} as const satisfies Partial<Record<keyof HouseFacts, string>>

const YEAR = 365.25 * 86_400_000
const yearsOwned = (house: HouseFacts): number => (Date.now() - Date.parse(house.housePropertyDate)) / YEAR

const ageName = (years: number): string => (years >= 5 ? '满五年' : years >= 2 ? '满两年' : years >= 0 ? '不满两年' : '')

export const factsOf = (house: HouseFacts): HouseFacts =>
  Object.fromEntries(Object.keys(new HouseFacts()).map((field) => [field, house[field as keyof HouseFacts]])) as unknown as HouseFacts

export const isSameDoor = (one: HouseFacts, other: HouseFacts): boolean =>
  (['villageId', 'buildingNo', 'unitNo', 'houseNo'] as const).every((field) => one[field] === other[field])

export function createHouseFacts(files: Files, places: Places, communities: Communities) {
  const position = (house: HouseFacts) => {
    const community = communities.find(house.villageId)
    return { posX: community?.villagePosX, posY: community?.villagePosY }
  }
  /** The addresses in a panorama depend on where the platform listens. */
  const panorama = (text: string): string =>
    text && JSON.stringify(JSON.parse(text), (key, value) => (key === 'img' && Array.isArray(value) ? value.map(({ fileId }) => files.record(fileId)) : value))

  return {
    villageName: (house: HouseFacts) => communities.find(house.villageId)?.villageName,
    /** What follows from the facts, as records give it. */
    record(house: HouseFacts) {
      const imgStrList = files.records(house.imgStrList)
      const { villageName, villagePosX, villagePosY, villageAddress } = communities.find(house.villageId) ?? {}
      return {
        ...Object.fromEntries(Object.entries(codes).map(([field, type]) => [`${field}Name`, dictLabel(type, house[field as keyof typeof codes])])),
        housePropertyYearName: dictLabel('property_year_status', house.housePropertyYear),
        houseBuyAgeName: ageName(yearsOwned(house)),
        villageName, villagePosX, villagePosY, villageAddress,
        priceAvg: house.houseArea ? Math.round((house.priceTotal * 10_000) / house.houseArea) : null,
        imgStr: imgStrList, imgStrList, houseLayout: files.records(house.houseLayoutList),
        vrUrl: files.url(house.vrUrl), panoramaInfo: panorama(house.panoramaInfo),
        introVideo: house.introVideo ? files.record(house.introVideo) : null,
        introVideoCoverImg: house.introVideoCoverImg ? files.record(house.introVideoCoverImg) : null,
      }
    },
    /** What a list's filters ask of a house itself. */
    matching(input: Input) {
      const chosen = (Object.keys(codes) as (keyof typeof codes)[]).filter((field) => isSet(input[field]))
      return (house: HouseFacts): boolean =>
        places.isWanted(input, communities.find(house.villageId)) &&
        chosen.every((field) => String(house[field]).split(',').some((value) => matches(input[field], value))) &&
        within(house.priceTotal, input.minPriceTotal, input.maxPriceTotal) &&
        within(house.houseArea, input.minHouseArea, input.maxHouseArea) &&
        within(house.floorOn ?? NaN, input.minFloorOn, input.maxFloorOn) &&
        within(yearsOwned(house), input.minHousePropertyYear, input.maxHousePropertyYear) &&
        matches(input.villageId, house.villageId) &&
        matches(input.primarySchoolId, house.primarySchoolId) &&
        matches(input.middleSchoolId, house.middleSchoolId)
    },
    sorts: (input: Input) => ({
      HOUSE_PRICE: (house: HouseFacts) => house.priceTotal,
      MIN_PRICE: (house: HouseFacts) => house.priceTotal,
      PRICE_AVG: (house: HouseFacts) => house.priceTotal / (house.houseArea || Infinity),
      HOUSE_AREA: (house: HouseFacts) => house.houseArea,
      DISTANCE: (house: HouseFacts) => metresBetween(position(house), input),
    }),
  }
}

const texts = [
  'villageId', 'buildingNo', 'unitNo', 'houseNo', 'houseRoom', 'houseHall', 'houseToilet', 'houseRenovation', 'houseOrientation', 'housePropertyRight',
  'housePropertyYear', 'housePropertyDate', 'landNature', 'isOnly', 'houseCondition', 'isLift', 'liftRate', 'houseTags', 'highlightTitle', 'remark',
  'primarySchoolId', 'middleSchoolId', 'finderUserName', 'feedId',
] as const satisfies (keyof HouseFacts)[]
const numbers = ['houseArea', 'floorOn', 'floorTotal', 'priceTotal'] as const satisfies (keyof HouseFacts)[]

/** What a form says of a house. Fields that it doesn't send stay as they are. */
export function readFacts(files: Files, input: Input): Partial<HouseFacts> {
  return {
    ...sent(input, texts),
    ...sent(input, numbers, (value) => (isSet(value) ? Number(value) : null)),
    ...sent(input, ['imgStrList', 'houseLayoutList'], files.take),
  }
}
