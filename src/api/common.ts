import type { DictRecord } from '@/utils/dictionaries'
import request from '@/utils/request'
import type { CityNode } from './account'
import type { DateTimeText, Id, Picture, Unspecified } from './types'

export interface District {
  cityId: Id
  cityName: string
}

export interface TradeArea {
  id: Id
  areaName: string
  /** The district. */
  areaId: Id
}

export interface ShareCover {
  /** The first picture is the cover. */
  bannerImgList?: Picture[]
  /** 1 recommended, 2 advertising, 3 encouraging, 4 holidays, 5 recruiting. */
  bannerCategory?: number | string
}

/** An article that the operator wrote for the users: a question of the help page, or news. */
export interface UserManualEntry {
  id: Id
  title: string
  /** HTML. */
  content?: string
  /** The picture or pictures of its card, joined by ",". */
  summaryImg?: string
  /** A value of the dictionary "news_type". */
  newsType?: string
  /** The author. */
  nickName?: string
  /** The author's picture. */
  avatar?: string
  createTime?: DateTimeText
  updateTime?: DateTimeText
}

/** The entries of one server dictionary, such as "dealtype". */
export const dictType = (data: { dictType: string }) =>
  request<DictRecord[]>({ url: `/api/agent/common/type/${encodeURIComponent(data.dictType)}`, method: 'GET', data })

/** The user agreement as HTML. The reply is the text itself, without an envelope. */
export const docYhxy = () =>
  request({ url: '/api/vorar/common/doc/yhxy', method: 'GET', data: {} }) as Promise<unknown> as Promise<string>

/** The privacy policy as HTML, without an envelope. */
export const docYszc = () =>
  request({ url: '/api/vorar/common/doc/yszc', method: 'GET', data: {} }) as Promise<unknown> as Promise<string>

/** The questions of the help page ("1") or the news ("3"). The reply is the list itself, without an envelope. */
export const userManual = (params: { relationType: string; cityId?: Id; clientTypes?: string }) =>
  request({ url: '/api/agent/common/userManual', method: 'GET', params }) as Promise<unknown> as Promise<UserManualEntry[]>

/** The districts of a city. */
export const listCityByParent = (params: { parentId?: Id }) =>
  request<District[]>({ url: '/api/agent/common/listCityByParent', method: 'GET', params })

/** The trade areas of the district `areaId`. */
export const listTradeArea = (params: { areaId: Id }) =>
  request<TradeArea[]>({ url: '/api/agent/common/listTradeArea', method: 'GET', params })

/** A city with its districts and their trade areas. */
export const getCityTradeTree = (params: { cityId: Id }) =>
  request<CityNode>({ url: '/api/agent/common/getCityTradeTree', method: 'GET', params })

/** The picture of a code that opens a page of the mini-program; `scene` is the page's query. */
export const createUnlimit = (data: { page: string; scene: string }) =>
  request<{ fileUrl: string }>({
    url: '/api/vorar/common/createUnlimit',
    method: 'POST',
    data,
    header: { 'content-type': 'application/x-www-form-urlencoded' },
  })

/** As `createUnlimit`, for the mini-program of the renovation workers. */
export const generateSkarboQrcode = (data: { page: string; scene: string }) =>
  request<{ fileUrl: string }>({
    url: '/api/vorar/common/generateSkarboQrcode',
    method: 'POST',
    data,
    header: { 'content-type': 'application/x-www-form-urlencoded' },
    road: 'picture',
  })

/** A link to a page of the mini-program, short enough for a text message. */
export const generateShortLink = (data: { pageTitle: string; pageUrl: string; isPermanent: boolean }) =>
  request<string>({ url: '/api/vorar/common/generateShortLink', method: 'POST', data })

/** A web link that opens a page of the mini-program; with `expireType` 1 it lives `expireInterval` days. */
export const generateUrlLink = (data: {
  pageTitle: string
  path: string
  query: string
  expireType: number
  expireInterval: number
}) => request<string>({ url: '/api/vorar/common/generateUrlLink', method: 'POST', data })

/** The account id of the WeChat mini-program, which share cards and launches name. */
export const getWxXcxOriginalId = () =>
  request<string>({ url: '/api/vorar/common/getWxXcxOriginalId', method: 'POST', data: {} })

/** The covers of the poster pages. The reply is the list itself, without an envelope. */
export const listShareCoverImg = () =>
  request({ url: '/api/agent/common/listShareCoverImg', method: 'POST', data: {} }) as Promise<unknown> as Promise<ShareCover[]>

export const upload = (data: Unspecified) => request({ url: '/api/agent/common/upload', method: 'POST', data })

export const uploadMsgFile = (data: Unspecified) => request({ url: '/api/agent/common/uploadMsgFile', method: 'POST', data })
