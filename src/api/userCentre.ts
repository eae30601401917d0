import request from '@/utils/request'
import { requestPicture } from '@/utils/requestPicture'
import type { SmsRequest, UserInfo } from './account'
import type { Agent } from './agent'
import type { Id } from './types'

/** The signed-in agent's own record. */
export interface AgentProfile extends Agent {
  /** Shown to customers in place of `phone`, the number the account signs in with. */
  workPhone?: string
  /** Which name others see: 0 the certified one, 1 the nickname. */
  profileNicknameShow?: number | string
  /** The company that others see. */
  masterCompanyId?: Id
  masterCompanyName?: string
  profileHomepageWechatChannels?: string
  profileHomepageDouyin?: string
  profileHomepageXiaohongshu?: string
}

/** `id` is a company-user id. */
export const getAgentInfo = (data: { id: Id }) =>
  request<AgentProfile>({ url: '/api/agent/center/getAgentInfo', method: 'POST', data })

/** The user as a member of one company. */
export const getAgentByCompany = (data: { companyId: Id }) =>
  request<AgentProfile>({ url: '/api/agent/center/getAgentInfo', method: 'POST', data })

/** `avatar` is a file id, `avatarUrl` the address of that file. */
export type ProfileChange = Partial<AgentProfile> & { avatarUrl?: string }

/** Saves the fields given. */
export const updateAgentInfo = (data: ProfileChange) =>
  request({ url: '/api/agent/center/updateAgentInfo', method: 'POST', data, throttle: true })

export const getAgent = ({ companyUserId }: { companyUserId: Id }) =>
  request<Agent>({ url: '/api/agent/agent/getAgent', method: 'GET', params: { id: companyUserId } })

/** Removes a member from the company. */
export const dismissMember = (data: { userId: Id }) =>
  request({ url: '/api/agent/orgManager/dismissMember', method: 'POST', data })

export const sendSmsForBindPhone = (data: SmsRequest) =>
  request({ url: '/api/agent/center/sendSmsForBindPhone', method: 'POST', data })

/** Proves the old number, before `bindPhone` takes the new one. */
export const checkSmsForBindPhone = (data: { phone: string; code: string }) =>
  request({ url: '/api/agent/center/checkSmsForBindPhone', method: 'POST', data })

export const bindPhone = (data: { bindPhone: string; oldPhoneCode: string; newPhoneCode: string }) =>
  request({ url: '/api/agent/center/bindPhone', method: 'POST', data })

export const sendSmsForUpdateWorkPhone = (data: SmsRequest) =>
  request({ url: '/api/agent/center/sendSmsForUpdateWorkPhone', method: 'POST', data })

export const updateWorkPhone = (data: { workPhone: string; code: string }) =>
  request({ url: '/api/agent/center/updateWorkPhone', method: 'POST', data })

export const sendSmsForVerifyPersonIdentity = (data: SmsRequest) =>
  request({ url: '/api/agent/center/sendSmsForVerifyPersonIdentity', method: 'POST', data })

/** Certifies the user's name; answers with the user record that carries it. */
export const verifyPersonIdentity = (data: { phone: string; code: string; realName: string; idCardNo: string }) =>
  request<UserInfo>({ url: '/api/agent/center/verifyPersonIdentity', method: 'POST', data })

/** `code` is WeChat's authorisation code. */
export const bindApple = (data: { openId: string; identityToken: string }) => request({ url: '/api/agent/center/bindApple', method: 'POST', data })

export const bindWechatByWxOAuth2 = (data: { code: string }) =>
  request({ url: '/api/agent/center/bindWechatByWxOAuth2', method: 'POST', data })

/** The code by which this user's WeChat is bound to the platform's official account, as a data address. */
export const bindCompanyMpQrPic = () => requestPicture('/api/agent/center/bindCompanyMpQrPic')

/** Where the platform sends this user's pushes. */
export const updatePushClientId = (data: { pushClientId: string }) =>
  request({ url: '/api/vorar/center/updatePushClientId', method: 'POST', data, quiet: true })
