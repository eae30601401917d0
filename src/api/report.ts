import request from '@/utils/request'
import type { Id } from './types'

/** What was done in a period, for second-hand houses where the name ends in "4Old". */
export interface DataSummary {
  shareNum?: number
  visitorNum?: number
  wechatNum?: number
  followUpNum4Old?: number
  takeToSeeNum4Old?: number
  dialingNum4Old?: number
  uploadKeyNum4Old?: number
  uploadSurveyNum4Old?: number
}

/** The last `dayNum` days of one store, department or member. */
export const getDataSummary = (data: { dayNum: number; storeId?: Id; orgId?: Id; userId?: Id }) =>
  request<DataSummary>({ url: '/api/agent/report/getDataSummary', method: 'POST', data })
