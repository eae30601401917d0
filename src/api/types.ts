/** What most endpoint modules share. Records of one backend area have their types beside its functions. */

export type { ApiResponse } from '@/utils/request'

/** The platform's ids come as numbers or as text, depending on the endpoint. Compare them as text. */
export type Id = number | string

/** A yes or no of the platform. */
export type Flag = 0 | 1 | '0' | '1'

/** "YYYY-MM-DD HH:mm:ss", local time. */
export type DateTimeText = string

/** A number as a form sends it: as text where it is none. */
export type Figure = number | string | null

/** A record as its form sends it back whole: `Changed` is what the form adds, or writes another way than the platform gives it. */
export type FormOf<Loaded, Changed> = Omit<Partial<Loaded>, keyof Changed> & Changed

/** The argument of an endpoint to which no page sends a field yet. Who sends the first one gives it a type. */
export type Unspecified = Record<string, unknown>

export interface PageQuery {
  pageNo: number
  pageSize: number
}

/** For a list whose endpoint is paged and names no total: nobody could tell whether a next page is there. */
export const ALL_ROWS: PageQuery = { pageNo: 1, pageSize: 10_000 }

export interface Page<Row> {
  dataList: Row[]
  totalSize: number
}

/** Longitude and latitude, GCJ-02. */
export interface Position {
  posX?: number | string
  posY?: number | string
}

/** Where a house is, from its community to its door. */
export interface HouseAddress {
  villageName?: string
  buildingNo?: string
  unitNo?: string
  houseNo?: string
}

/** How large a house is and on which floor, where a record gives bare numbers. */
export interface HouseSize {
  houseArea?: number
  houseRoom?: number
  houseHall?: number
  houseToilet?: number
  floorOn?: number
  floorTotal?: number
}

/** An uploaded file: writes send its `fileId`, reads give both. */
export interface Picture {
  fileId?: string
  fileUrl: string
}

/** A page of a record's log, with the count of the last seven days where `count7Flag` asked for it. */
export interface LogPage<Row> extends Page<Row> {
  totalSize7?: number
}

export interface LogQuery extends PageQuery {
  count7Flag?: Flag
  /** The kinds of entries, such as "FOLLOW_UP". */
  logTypeList?: string[]
}

/** A follow-up on a deal, a collection contract or an expense sheet. */
export interface FollowUpLog {
  id: Id
  /** Plain text, or JSON text with the note under "notes". */
  contentInfo?: string
  imgStrList?: Picture[]
  createTime?: DateTimeText
  companyUserId?: Id
  /** The writer: the first pair on collection contracts, the second elsewhere. */
  avatar?: string
  nickname?: string
  publishUserAvatar?: string
  publishUserName?: string
}

/** A new follow-up. Every kind of record travels under `agreementId`; deals and expense sheets repeat it as `id`. */
export interface FollowUpForm {
  id?: Id
  agreementId: Id
  contentInfo: string
  logType: string
  publicFlag: Flag
  /** File ids. */
  imgStrList?: string[]
}
