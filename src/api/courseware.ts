/*
 * Reads, saves and deletes study material over HTTP, and reads the categories it is filed under.
 * Each function builds one request and hands back what `request` returns, so no state is kept
 * here. List rows and single records share one type in which all but `id` is optional, so callers
 * must allow for absent fields. Views and downloads are reported by requests of their own, apart
 * from the one that reads a record.
 */
import type { DictRecord } from '@/utils/dictionaries'
import request from '@/utils/request'
import type { DateTimeText, Id, Page } from './types'

/** Study material. */
export interface Courseware {
  id: Id
  title?: string
  /** A `dictValue` of the categories. */
  category?: string
  categoryName?: string
  coverUrl?: string
  summary?: string
  /** HTML. */
  content?: string
  viewCount?: number
  downloadCount?: number
  createTime?: DateTimeText
  createUserName?: string
  attachmentUrl?: string
  attachmentName?: string
  /** Bytes. */
  attachmentSize?: number
  remark?: string
}

/** This list counts with `pageNum`. */
export const listCoursewareByPage = (data: {
  pageNum: number
  pageSize: number
  keyword?: string
  category?: string
}) => request<Page<Courseware>>({ url: '/api/vorar/center/listCoursewareByPage', method: 'POST', data })

/**
 * The id goes into the query string, while the POST calls below send theirs in the body.
 */
export const getCourseware = (id: Id) =>
  request<Courseware>({ url: '/api/vorar/center/getCourseware', method: 'GET', params: { id } })

export const getCoursewareCategory = () =>
  request<DictRecord[]>({ url: '/api/vorar/center/getCoursewareCategory', method: 'GET' })

/**
 * `Partial` makes `id` optional too, so a record that has none yet is accepted as well as a stored
 * one.
 */
export const saveCourseware = (data: Partial<Courseware>) =>
  request({ url: '/api/vorar/center/saveCourseware', method: 'POST', data })

export const deleteCourseware = (id: Id) =>
  request({ url: '/api/vorar/center/deleteCourseware', method: 'POST', data: { id } })

/** Counts one more reader. */
export const increaseViewCount = (id: Id) =>
  request({ url: '/api/vorar/center/increaseViewCount', method: 'POST', data: { id }, quiet: true })

/** Counts one more download. */
export const increaseDownloadCount = (id: Id) =>
  request({ url: '/api/vorar/center/increaseDownloadCount', method: 'POST', data: { id }, quiet: true })
