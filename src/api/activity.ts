import { config } from '@/utils/config'
import { platformHeaders } from '@/utils/credentials'
import request, { type ApiResponse } from '@/utils/request'
import type { ZxdmHouse } from './consignmentHouse'
import type { DateTimeText, Flag, Id, Page, PageQuery, Picture, Unspecified } from './types'

export interface ActivityPrize {
  /** Such as "一等奖". */
  level: string
  prizeNum: number | string
  /** The name of the prize. */
  content: string
  prizeImg?: string | null
  prizeImgFileId?: string | null
}

export interface ActivityWinner {
  companyUserId: Id
  nickname?: string
  avatar?: string
  phone?: string
  prizeLevel?: string
}

export interface ActivityUser {
  id: Id
  companyUserId?: Id
  nickname?: string
  realName?: string
  avatar?: string
  phone?: string
  /** 1: reached every target. */
  successFlag?: Flag
}

/** A contest among agents to sell certain houses. */
export interface Activity {
  id: Id
  content?: string
  /** "INIT", "PUB", "ING", "SETTLE", "DRAW", "END" or "DISCARD". */
  stageStatus?: string
  /** The targets; 0 asks for nothing. */
  joinMinShareNum?: number | string
  joinMinViewNum?: number | string
  joinMinTakeToSeeNum?: number | string
  isDoubleChance?: Flag
  prizeList?: ActivityPrize[]
  beginTime?: DateTimeText
  settleTime?: DateTimeText
  drawTime?: DateTimeText
  bannerImgList?: Picture[]
  houseZxdmList?: ZxdmHouse[]
  joinUserNum?: number
  /** Some of them. */
  joinUserList?: { companyUserId: Id; avatar?: string }[]
  successUserNum?: number
  totalShareNum?: number
  totalViewNum?: number
  totalTakeToSeeNum?: number
  prizeWinList?: ActivityWinner[]
}

type PlannedFact =
  'content' | 'joinMinShareNum' | 'joinMinViewNum' | 'joinMinTakeToSeeNum' | 'isDoubleChance' | 'prizeList' | 'beginTime' | 'settleTime' | 'drawTime'

export interface ActivityForm extends Required<Pick<Activity, PlannedFact>> {
  id?: Id
  bannerFileIdList: string[]
  /** The houses. */
  projectIdList: Id[]
}

export const listActivityByPage = (data: { content?: string; stageStatus?: string } & PageQuery) =>
  request<Page<Activity>>({ url: '/api/vorar/activity/sellerSell/listActivityByPage', method: 'POST', data })

export const getActivity = (params: { id: Id }) =>
  request<Activity>({ url: '/api/vorar/activity/sellerSell/getActivity', method: 'GET', params })

export const saveActivity = (data: ActivityForm) =>
  request({ url: '/api/vorar/activity/sellerSell/saveActivity', method: 'POST', data })

export const publishActivity = (params: { id: Id }) =>
  request({ url: '/api/vorar/activity/sellerSell/publishActivity', method: 'GET', params })

export const cancelActivity = (params: { id: Id }) =>
  request({ url: '/api/vorar/activity/sellerSell/cancelActivity', method: 'GET', params })

/** Who takes part in the activity `instanceId`. */
export const listActivityUserByPage = (
  data: { instanceId: Id; successFlag?: Flag; searchKeyword?: string } & PageQuery,
) => request<Page<ActivityUser>>({ url: '/api/vorar/activity/sellerSell/listActivityUserByPage', method: 'POST', data })

export const setTicketNo = (data: Unspecified) =>
  request({ url: '/api/vorar/activity/sellerSell/setTicketNo', method: 'POST', data })

/** `winOrder` counts the winners of one prize from 1. */
export const submitWinList = (data: {
  id: Id
  prizeWinList: { prizeLevel: string; companyUserId: Id; winOrder: number }[]
}) => request({ url: '/api/vorar/activity/sellerSell/submitWinList', method: 'POST', data })

/**
 * Where the spreadsheet of the participants lies. The platform takes its time to write it, and the caller
 * offers another try, so this call goes without the wrapper's time limit and messages.
 */
export const downloadActivityData = (id: Id) => {
  const url = `${config.uploadUrl}/api/vorar/activity/sellerSell/downloadActivityData?id=${encodeURIComponent(id)}`
  return new Promise<ApiResponse<{ fileUrl?: string }>>((resolve, reject) => {
    uni.request({
      url,
      header: { 'Content-Type': 'application/json', ...platformHeaders('request', url) },
      success: ({ statusCode, data }) => {
        if (statusCode === 200) resolve(data as ApiResponse<{ fileUrl?: string }>)
        else reject(new Error(`请求失败，状态码：${statusCode}`))
      },
      fail: (error) => {
        console.error('请求失败', error)
        reject(error)
      },
    })
  })
}
