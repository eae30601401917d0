/** What most endpoint modules share. Records of one backend area have their types beside its functions. */

export type { ApiResponse } from '@/utils/request'

/** The platform's ids come as numbers or as text, depending on the endpoint. Compare them as text. */
export type Id = number | string

/** A yes or no of the platform. */
export type Flag = 0 | 1 | '0' | '1'

/** "YYYY-MM-DD HH:mm:ss", local time. */
export type DateTimeText = string

export interface PageQuery {
  pageNo: number
  pageSize: number
}

export interface Page<Row> {
  dataList: Row[]
  totalSize: number
}

/** Longitude and latitude, GCJ-02. */
export interface Position {
  posX?: number | string
  posY?: number | string
}
