import request from '@/utils/request'
import type { CompanyUser } from './account'
import type { CompanyStore, StoreForm } from './store'
import type { DateTimeText, Flag, Id, Picture, Unspecified } from './types'

/** One company of the user. */
export interface CompanyInfo {
  companyId: Id
  companyName?: string
  companyAvatar?: string
  registeredAddress?: string
  /** A picture. */
  banner?: string
  cityId?: string
  cityName?: string
  companyPermList?: unknown[]
  /** The assistant is off only when this is given and not 1. */
  aiAssistantFlag?: Flag | '' | null
  companyUser?: CompanyUser
  [field: string]: unknown
}

/** A department. */
export interface OrgTreeNode {
  id: Id
  orgName?: string
  subOrgList?: OrgTreeNode[]
}

/** A member of the company, as its lists give them. */
export interface OrgMember {
  userId: Id
  companyUserId: Id
  nickname?: string
  realName?: string
  avatar?: string
  phone?: string
  /** The post; "创建人" marks the founder of the company. */
  duty?: string
  orgName?: string
  roleName?: string
  department?: string
  message?: string
}

export interface OrgListing {
  rootOrgId?: Id
  subOrgList?: OrgTreeNode[]
  orgUserList?: OrgMember[]
}

export interface Administrator {
  userId: Id
  avatar?: string
  nickname?: string
}

export interface OrgRole {
  roleId: Id
  /** The name shown. */
  duty?: string
}

/** The user's application to a company: to join it, to create it, or the company's invitation. */
export interface CompanyApply {
  id: Id
  companyName?: string
  registeredAddress?: string
  /** "INIT", "PASS", "REJECT" or "CANCEL". */
  approvalStatus?: string
  /** "JOIN_COMPANY" or "INVITE_JOIN_COMPANY". */
  approvalType?: string
  ownerName?: string
  ownerWorkPhone?: string
  createTime?: DateTimeText
}

/** Someone's application to the manager's company. */
export interface CompanyJoinApply {
  id: Id
  avatar?: string
  nickname?: string
  phone?: string
  /** "INIT", "PASS", "REJECT" or "CANCEL". */
  approvalStatus?: string
  /** What the applicant says. */
  approvalDesc?: string
  createTime?: DateTimeText
}

export interface CompanyJoinInfo {
  companyName?: string
  companyShortName?: string
  companyOwnerName?: string
  companyTypeName?: string
  memberNum?: number
  /** The number under which people find the company. */
  companyCode?: string
  /** 1: people may join with the company's number. */
  joinByCodeFlag?: Flag
}

type Decision = 'PASS' | 'REJECT'

export const listOrgTree = () =>
  request<OrgTreeNode>({ url: '/api/agent/orgManager/listOrgTree', method: 'POST', data: {} })

/** One level of the organisation; the top level without `orgId`. */
export const listOrgAndMember = (data: { orgId?: Id } = {}) =>
  request<OrgListing>({ url: '/api/agent/orgManager/listOrgAndMember', method: 'POST', data })

/** Renames the department `id`, or adds one below `pid`. */
export const saveOrg = (data: { id?: Id; pid?: Id; orgName: string }) =>
  request({ url: '/api/agent/orgManager/saveOrg', method: 'POST', data })

export const delOrg = (data: { id: Id }) => request({ url: '/api/agent/orgManager/delOrg', method: 'POST', data })

export const moveMember = (data: { userIdList: Id[]; orgId: Id }) =>
  request({ url: '/api/agent/orgManager/moveMember', method: 'POST', data })

/** Everyone in the current company. */
export const listMyCompanyUser = (data: { pageNo?: number; pageSize?: number; keyword?: string } = {}) =>
  request<OrgMember[]>({ url: '/api/vorar/org/listMyCompanyUser', method: 'POST', data })

/** The agents of the whole platform. */
export const listPlatBUser = () =>
  request<OrgMember[]>({ url: '/api/agent/orgManager/listPlatBUser', method: 'POST', data: {} })

export const listAdminMember = () =>
  request<Administrator[]>({ url: '/api/agent/orgManager/listAdminMember', method: 'POST', data: {} })

export const addAdminMember = (data: { userId: Id }) =>
  request({ url: '/api/agent/orgManager/addAdminMember', method: 'POST', data })

export const delAdminMember = (data: { userId: Id }) =>
  request({ url: '/api/agent/orgManager/delAdminMember', method: 'POST', data })

/** All stores of the company, or a page of them: this list counts with `pageNum`. */
export const listStore = (data: { pageNum?: number; pageSize?: number; storeName?: string } = {}) =>
  request<CompanyStore[]>({ url: '/api/agent/orgManager/listStore', method: 'POST', data })

export const saveStore = (data: StoreForm) => request({ url: '/api/agent/orgManager/saveStore', method: 'POST', data })

export const addStoreMember = (data: { userId: Id; storeId: Id }) =>
  request({ url: '/api/agent/orgManager/addStoreMember', method: 'POST', data })

export const delStoreMember = (data: { userId: Id; storeId: Id }) =>
  request({ url: '/api/agent/orgManager/delStoreMember', method: 'POST', data })

/** The roles that a member can be given; `orgId` 0 asks for the company's own. */
export const listOrgRole = (data: { orgId: Id }) =>
  request<OrgRole[]>({ url: '/api/agent/orgManager/listOrgRole', method: 'POST', data })

export const listRole = () =>
  request<OrgRole[]>({ url: '/api/agent/orgManager/listRole', method: 'POST', data: {} })

export const saveRole = (data: Partial<OrgRole>) => request({ url: '/api/agent/orgManager/saveRole', method: 'POST', data })

export const delRole = (data: Unspecified) => request({ url: '/api/agent/orgManager/delRole', method: 'POST', data })

export const listMyCompanyOrgRole = () =>
  request<CompanyInfo[]>({ url: '/api/vorar/org/listMyCompanyOrgRole', method: 'POST', data: {} })

/** The user's membership of the current company. */
export const getMyCompanyUser = () =>
  request<CompanyUser>({ url: '/api/vorar/org/getMyCompanyUser', method: 'POST', data: {} })

/** Leaves the company `id`, or the current one. */
export const exitCompany = (data: { id?: Id } = {}) =>
  request({ url: '/api/vorar/org/exitCompany', method: 'POST', data })

/** The user's own applications to join a company, and the invitations. */
export const listMyCompanyApply = () =>
  request<CompanyApply[]>({ url: '/api/vorar/org/listJoinCompanyApply', method: 'POST', data: {} })

export const listCreateCompanyApply = () =>
  request<CompanyApply[]>({ url: '/api/vorar/org/listCreateCompanyApply', method: 'POST', data: {} })

/** Reminds the company of a waiting application. */
export const sendMsgForJoinCompany = (data: { id: Id }) =>
  request({ url: '/api/agent/org/sendMsgForJoinCompany', method: 'POST', data })

export const cancelJoinCompanyApply = (data: { id: Id }) =>
  request({ url: '/api/agent/org/cancelJoinCompanyApply', method: 'POST', data })

/** Answers a company's invitation. */
export const confirmInviteJoinCompanyApply = (data: { id: Id; approvalStatus: Decision }) =>
  request({ url: '/api/agent/org/confirmInviteJoinCompanyApply', method: 'POST', data })

/** Who wants to join the manager's company. */
export const listJoinCompanyApply = (data: { approvalStatus?: string } = {}) =>
  request<CompanyJoinApply[]>({ url: '/api/agent/orgManager/listJoinCompanyApply', method: 'POST', data })

/** Decides an application and gives the newcomer a place. */
export const confirmJoinCompanyApply = (data: {
  id: Id
  approvalStatus: Decision
  orgId: Id | null
  storeId: Id | null
  roleId: Id | null
}) => request({ url: '/api/agent/orgManager/confirmJoinCompanyApply', method: 'POST', data })

export const inviteJoinCompany = (data: Unspecified) =>
  request({ url: '/api/agent/orgManager/inviteJoinCompany', method: 'POST', data })

export const getCompanyInfo4Join = () =>
  request<CompanyJoinInfo>({ url: '/api/agent/orgManager/getCompanyInfo4Join', method: 'POST', data: {} })

export const updateCompanySetting = (data: { id: Id; joinByCodeFlag: Flag }) =>
  request({ url: '/api/agent/org/updateCompanySetting', method: 'POST', data })

/** The QR codes of the company's WeChat group. */
export const getCompanyWxChatCode = (params: { id: Id }) =>
  request<{ imgStrList?: Picture[] }>({ url: '/api/vorar/org/getCompanyWxChatCode', method: 'GET', params })

/** `imgStrList` holds file ids. */
export const uploadCompanyWxChatCode = (data: { imgStrList: string[] }) =>
  request({ url: '/api/vorar/org/uploadCompanyWxChatCode', method: 'POST', data })

export const listCompanyApplet = () =>
  request<object[]>({ url: '/api/vorar/orgManager/listCompanyApplet', method: 'POST', data: {} })

export const getCompanyApplet = (data: Unspecified) =>
  request<object>({ url: '/api/vorar/orgManager/getCompanyApplet', method: 'POST', data })

export const saveCompanyAppletGroupMenu = (data: Unspecified) =>
  request({ url: '/api/vorar/orgManager/saveCompanyAppletGroupMenu', method: 'POST', data })

export const moveAppletMenu = (data: Unspecified) =>
  request({ url: '/api/vorar/orgManager/moveAppletMenu', method: 'POST', data })

export const modifyPwd = (data: { oldPassword: string; newPassword: string; rePassword: string }) =>
  request({ url: '/api/agent/org/modifyPwd', method: 'POST', data })
