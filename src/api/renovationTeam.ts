import request from '@/utils/request'
import type { DateTimeText, Id, Unspecified } from './types'

/** A worker's application to join the company's renovation team. */
export interface TeamJoinApply {
  id: Id
  /** "INIT", "PASS", "REJECT" or "CANCEL". */
  approvalStatus?: string
  approvalStatusName?: string
  approvalDesc?: string
  /** The list names the applicant here, the single record in the next field. */
  applyUserName?: string
  applyUserNickname?: string
  applyUserPhone?: string
  createTime?: DateTimeText
  remark?: string
}

/** This list counts with `pageNum`. */
export const listJoinDecoTeamApply = (data: { pageNum: number; pageSize: number }) =>
  request<TeamJoinApply[]>({ url: '/api/vorar/houseBuilding/listCompanyJoinDecoTeamApply', method: 'POST', data })

export const getJoinDecoTeamApply = (params: { id: Id }) =>
  request<TeamJoinApply>({ url: '/api/vorar/houseBuilding/getCompanyJoinDecoTeamApply', method: 'GET', params })

export const approveJoinDecoTeamApply = (data: { approvalId: Id; approvalStatus: 'PASS' | 'REJECT' }) =>
  request({ url: '/api/derir/worker/approveJoinDecoTeamApply', method: 'POST', data })

export const kickOutWorker = (data: { id: Id }) => request({ url: '/api/derir/worker/kickOutWorker', method: 'POST', data })

/** The companies that a worker works for. */
export const listMyCompany = (params?: object) =>
  request<{ companyId: Id; companyName?: string }[]>({ url: '/api/derir/worker/listMyCompany', method: 'GET', params })

/** The worker's side of leaving a project. */
export const removeWorkerFromProject = (data: Unspecified) =>
  request({ url: '/api/derir/worker/removeWorkerFromProject', method: 'POST', data })
