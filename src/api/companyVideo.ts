import request from '@/utils/request'
import type { DateTimeText, Flag, FormOf, Id, Page, PageQuery, Picture } from './types'

/** A WeChat channel video that the company shows. */
export interface CompanyVideo {
  id: Id
  /** The channel, and the video in it. */
  feedId?: string
  finderUserName?: string
  /** The same two, as list rows carry them. */
  channelsId?: string
  videoId?: string
  title?: string
  /** Values of the dictionary "sph_type", joined by ",". */
  videoLabel?: string
  /** The cover. */
  imgStr?: Picture
  isTop?: Flag
  publishCompanyUserId?: Id
  publishAvatar?: string
  publishNickname?: string
  createTime?: DateTimeText
}

/** A marketing note. */
export interface Article {
  id: Id
  title?: string
  /** HTML. A picture that leads somewhere says so in its "data-custom". */
  content?: string
  /** Its kind, if one was chosen. */
  articleTags?: string
  /** The cover's address. */
  summaryImg?: string
  /** The note as plain text. */
  summaryCtx?: string
  userId?: Id
  viewNum?: number
  createTime?: DateTimeText
  updateTime?: DateTimeText
}

export const listCompanyVideoByPage = (
  data: { companyId?: Id; videoLabel?: string; publishCompanyUserId?: Id } & PageQuery,
) => request<Page<CompanyVideo>>({ url: '/api/vorar/company/listCompanyVideoByPage', method: 'POST', data })

export const getCompanyVideo = (params: { id: Id }) =>
  request<CompanyVideo>({ url: '/api/vorar/company/getCompanyVideo', method: 'GET', params })

/** `imgStr` is a file id. */
export const addCompanyVideo = (data: FormOf<CompanyVideo, { imgStr: string }>) =>
  request({ url: '/api/vorar/company/addCompanyVideo', method: 'POST', data, throttle: true })

export const deleteCompanyVideo = (data: { id: Id }) =>
  request({ url: '/api/vorar/company/deleteCompanyVideo', method: 'POST', data, throttle: true })

/** Of every kind without `articleTags`. */
interface ArticleQuery extends PageQuery {
  articleTags: string | null
}

export const listHotArticleByPage = (data: ArticleQuery) =>
  request<Page<Article>>({ url: '/api/agent/article/listHotArticleByPage', method: 'POST', data })

export const listMyArticleByPage = (data: ArticleQuery) =>
  request<Page<Article>>({ url: '/api/agent/article/listMyArticleByPage', method: 'POST', data })

export const getArticle = (params: { id: Id }) =>
  request<Article>({ url: '/api/agent/article/getArticle', method: 'GET', params })

/** Answers with the note's id, if at all. */
export const saveArticle = (data: Article) =>
  request<Id | null>({ url: '/api/agent/article/saveArticle', method: 'POST', data, throttle: true })

/** The user's own arrangement of the workspace, as JSON text; empty when there is none. */
export const getUserMenu = () =>
  request<string>({ url: '/api/vorar/center/getUserMenu', method: 'POST', data: {} })

/** An empty `payload` brings the default menu back. */
export const setUserMenu = (data: { payload: string }) =>
  request({ url: '/api/vorar/center/setUserMenu', method: 'POST', data })
