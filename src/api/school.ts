import request from '@/utils/request'
import type { FormOf, Id, Page, PageQuery, Picture, Position } from './types'

export interface SchoolInfo {
  id: Id
  schoolName?: string
  /** "PRIMARY" or "MIDDLE". */
  schoolLevel?: string
  schoolLevelName?: string
  /** 1 public, 2 private. */
  schoolNature?: number | string
  schoolNatureName?: string
  areaId?: Id
  areaName?: string
  schoolPosX?: string
  schoolPosY?: string
  schoolAddress?: string
  /** Phone numbers, joined by ",". */
  schoolPhone?: string
  schoolUrl?: string
  schoolOfficialAccounts?: string
  /** The catchment, in words. */
  schoolTeachScope?: string
  enrollmentMethod?: string
  enrollmentBrochure?: string
  schoolIntro?: string
  schoolIntroImgList?: Picture[]
  /** The same pictures as paths, joined by ",". */
  schoolIntroImg?: string
  panoramaSchoolImgList?: string[]
  vrUrl?: string
  /** A WeChat channel and one of its videos. */
  finderUserName?: string
  feedId?: string
  /** Houses on sale in the catchment, and their average price per m². */
  saleHouseNum?: number
  saleHouseAvgPrice?: number
  /** The communities of the catchment. */
  villageNum?: number
  villageList?: { id: Id; villageName: string }[]
  viewNum?: number
  score?: number
  /** Whether the user has it among their favourites. */
  myCollectStatus?: boolean
}

/** The schools of a house or a community, as its form holds and saves them. */
export interface SchoolChoice {
  /** Names. */
  primarySchool?: string
  middleSchool?: string
  primarySchoolId?: Id
  middleSchoolId?: Id
}

export type SchoolForm = FormOf<SchoolInfo, {
  cityId?: Id
  schoolPosX?: number | string
  schoolPosY?: number | string
  schoolPhone: string
  /** The same numbers, one by one. */
  schoolPhoneList: string[]
  /** File ids. */
  schoolIntroImgList: string[]
}>

export interface SchoolQuery extends PageQuery, Position {
  keyword?: string
  schoolLevel?: string
  schoolNature?: number | string | null
  cityId?: Id[]
  areaIds?: Id[]
  tradeIds?: Id[]
  excludeIdList?: Id[]
  scopeType?: string
  orderBy?: string
}

export const listSchoolByPage = (data: SchoolQuery) =>
  request<Page<SchoolInfo>>({ url: '/api/agent/school/listSchoolByPage', method: 'POST', data })

export const getSchool = (params: { id: Id } & Position) =>
  request<SchoolInfo>({ url: '/api/agent/school/getSchool', method: 'GET', params })

export const saveSchool = (data: SchoolForm) =>
  request({ url: '/api/agent/school/saveSchool', method: 'POST', data, throttle: true })

export const collectSchool = (data: { id: Id; collectStatus: boolean }) =>
  request({ url: '/api/agent/school/collect', method: 'POST', data })
