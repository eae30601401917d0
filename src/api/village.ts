import request from '@/utils/request'
import type { SchoolChoice, SchoolInfo } from './school'
import type { Figure, Flag, FormOf, Id, Page, PageQuery, Picture, Position } from './types'

/** A residential community. */
export interface VillageInfo {
  id: Id
  villageName?: string
  villageAddress?: string
  villagePosX?: string
  villagePosY?: string
  /** From the asking position, as it is shown. */
  distance?: string
  cityName?: string
  areaId?: Id
  areaName?: string
  tradeId?: Id
  tradeName?: string
  /** Some rows carry the place and its kind under these names, and the counts of houses below. */
  area?: string
  district?: string
  type?: string
  insaleHouses?: number
  inrentHouses?: number
  villagePropertyRight?: number | string
  villagePropertyRightName?: string
  landNature?: number | string
  villageIntroImgList?: Picture[]
  /** The same pictures as paths, joined by ",". */
  villageIntroImg?: string
  panoramaVillageImgList?: string[]
  vrUrl?: string
  /** A WeChat channel and one of its videos. */
  finderUserName?: string
  feedId?: string
  villageIntroDesc?: string
  /** The floor plans: JSON text of a list of `FloorPlan`. */
  houseLayout?: string
  primarySchool?: SchoolInfo
  primarySchoolId?: Id
  primarySchoolName?: string
  middleSchool?: SchoolInfo
  middleSchoolId?: Id
  middleSchoolName?: string
  isNearSubway?: Flag
  /** The price per m² that the community form gives, and that of the houses on sale. */
  villageAvgPrice?: number
  saleHouseAvgPrice?: number
  saleHouseNum?: number
  rentHouseNum?: number
  buildingNum?: number
  houseNum?: number
  parkingNum?: number
  parkingFee?: number
  propertyPrice?: number
  propertyCompany?: string
  developerName?: string
  villageBuiltYear?: string
  villageGreenRate?: string
  villagePlotRate?: string
  viewNum?: number
  score?: number
  /** Whether the user has it among their favourites. */
  myCollectStatus?: boolean
}

export interface FloorPlan {
  id?: Id
  /** Addresses of the picture: joined by ",", or a list. */
  imageUrl?: string | string[]
  houseRoom?: number | string
  houseHall?: number | string
  houseToilet?: number | string
  houseArea?: number | string
}

type VillageFigure = 'villageAvgPrice' | 'buildingNum' | 'houseNum' | 'parkingNum' | 'parkingFee' | 'propertyPrice' | 'villagePosX' | 'villagePosY'

export type VillageForm = FormOf<VillageInfo, SchoolChoice & { [Field in VillageFigure]?: Figure } & {
  cityId?: Id
  /** Both lists hold the same file ids. */
  villageIntroImg: string[]
  villageIntroImgList: string[]
  houseLayout: string
}>

export interface VillageQuery extends PageQuery, Position {
  keyword?: string
  cityId?: Id[]
  areaId?: Id[]
  tradeId?: Id[]
  villagePropertyRight?: (number | string)[]
  landNature?: (number | string)[]
  minVillageAvgPrice?: number | null
  maxVillageAvgPrice?: number | null
  minVillageBuiltYear?: number | null
  maxVillageBuiltYear?: number | null
  /** The edges of a map. */
  minPosX?: number
  maxPosX?: number
  minPosY?: number
  maxPosY?: number
  excludeIdList?: Id[]
  scopeType?: string
  orderBy?: string
}

export const listVillageByPage = (data: VillageQuery) =>
  request<Page<VillageInfo>>({ url: '/api/agent/village/listVillageByPage', method: 'POST', data })

export const getVillage = (params: { id: Id } & Position) =>
  request<VillageInfo>({ url: '/api/agent/village/getVillage', method: 'GET', params })

export const saveVillage = (data: VillageForm) =>
  request({ url: '/api/agent/village/saveVillage', method: 'POST', data, throttle: true })

/** A write that travels as a query. */
export const collectVillage = (params: { id: Id; collectStatus: boolean }) =>
  request({ url: '/api/agent/village/collect', method: 'POST', params, throttle: true })
