import request from '@/utils/request'
import type { ZxdmHouse, ZxdmHouseQuery } from './consignmentHouse'
import type { FollowUp, NewHouse, RentHouse } from './house'
import type { DateTimeText, Flag, Id, Page, PageQuery, Picture, Unspecified } from './types'

type CustomerRole = 'publish' | 'agent' | 'assist'

/** Who registered the customer, who keeps them and who helps: `agentUserName` and so on. */
type CustomerPeople = { [Field in `${CustomerRole}UserId`]?: Id } & {
  [Field in `${CustomerRole}${'UserName' | 'UserAvatar' | 'UserPhone' | 'OrgName'}`]?: string
}

/** What a buyer or a tenant looks for. Several values of one field are joined by ",". */
export interface CustomerProject extends CustomerPeople {
  id: Id
  /** The number that people quote. */
  projectNo?: string
  customerName?: string
  customerSex?: number | string
  /** One or two phone numbers. */
  customerPhone?: string
  residentState?: string
  marriageState?: string
  idCard?: string
  /** The customer as a visitor in WeChat. */
  visitorId?: Id
  visitorNickName?: string
  visitorAvatar?: string
  visitorCompanyUserId?: Id
  /** 1 to 5 stars. */
  intentionLevel?: number
  source?: string
  sourceName?: string

  /** "BUYER" or "TENANT". */
  customerType?: string
  /** The kind of house that fits: "1" new, "2" second-hand, "3" for rent. */
  houseType?: string
  /** In ten thousand yuan for a buyer, in yuan a month for a tenant. */
  minPrice?: number | string
  maxPrice?: number | string
  areaMin?: number | string
  areaMax?: number | string
  floorMin?: number | string
  floorMax?: number | string
  houseRooms?: string
  houseHalls?: string
  houseToilets?: string
  houseRenovation?: string
  houseRenovationName?: string
  houseOrientation?: string
  houseOrientationName?: string
  housePropertyRight?: string
  housePropertyRightName?: string
  expectCityId?: Id
  expectAreaId?: string
  expectAreaName?: string
  expectVillageId?: string
  expectVillageName?: string
  customerTags?: string
  remark?: string

  starStatus?: Flag
  topFlag?: Flag
  cooperateFlag?: Flag
  /** 1: any agent of the company may serve the customer. */
  agentPublicFlag?: Flag
  /** Of a recommended customer: whether the referrer has an account, 1 not yet, 2 yes. */
  activateStatus?: number
  /** How many other agents know the same customer. */
  agentSameNum?: number
  takeToSeeNum?: number
  notFollowUpDayNum?: number
  notTakeToSeeDayNum?: number
  createTime?: DateTimeText
  lastTime?: DateTimeText
  lastTakeToSeeTime?: DateTimeText
}

/** The pickers ask for everyone at once, with `page` 1 and a large `size`. */
export interface CustomerQuery extends Partial<PageQuery> {
  page?: number
  size?: number
  /** "ALL", "PRIVATE_CUSTOMER" or "PUBLISH_CUSTOMER", among others. */
  scopeType?: string
  keyword?: string
  cityId?: Id
  expectAreaId?: Id[]
  tradeId?: Id[]
  intentionLevel?: number | string
  minPrice?: number | string | null
  maxPrice?: number | string | null
  areaMin?: number | string | null
  areaMax?: number | string | null
  floorMin?: number | string | null
  floorMax?: number | string | null
  houseRooms?: (number | string)[]
  housePropertyRights?: (number | string)[]
  orderBy?: string
}

/** The customer's papers. */
export interface CustomerDocument {
  id?: Id
  documentImgList?: Picture[]
}

export interface CustomerLog {
  id: Id
  createTime?: DateTimeText
  publishUserName?: string
  /** Plain text; of a viewing the JSON text of a `TakeToSeeLog`, of a planned one that of a `TakeToSeePlan`. */
  contentInfo?: string
}

interface Viewing {
  customerProjectId: Id
  /** "1" new houses, "2" second-hand, "3" for rent. */
  houseType: string
  date: DateTimeText
  startTime: DateTimeText
  endTime: DateTimeText
  remark?: string
}

/** A viewing that took place. */
export interface TakeToSeeLog extends Viewing {
  /** The planned viewing that this one was, and the houses that were planned for it. */
  id?: Id
  houseProjectIds?: Id[]
  /** Company-user ids: who came along, and who worked together with the agent. */
  companyUserList?: Id[]
  cooperateUserList?: Id[]
  feedback?: string
  /** Addresses of pictures, joined by ",". */
  attachment: string
  /** The houses, each with the customer's liking from 1 to 5. */
  houseProjectList: { houseProjectId: Id; intentionLevel: number }[]
}

/** A viewing to come, or a customer announced to the seller of new houses. */
export interface TakeToSeePlan extends Viewing {
  /** Once it is stored. */
  id?: Id
  houseProjectList: { houseProjectId: Id }[]
  /** "1" male, "2" female. */
  sex?: string
}

/** A house that belongs to a customer's search; one of the three house records is there. */
export interface CustomerHouse {
  id: Id
  /** "1" new, "2" second-hand, "3" for rent. */
  houseType?: string
  houseProjectId?: Id
  houseOld?: ZxdmHouse
  houseNew?: NewHouse
  houseRent?: RentHouse
  /** How often the customer has seen it. */
  takeToSeeNum?: number
}

export interface RecommendedHouse extends CustomerHouse {
  /** "INIT", "ACCEPTED" or "REJECTED". */
  recommendStatus?: string
}

/** What a house in the picker already is to the customer. */
interface Candidate {
  /** 1: kept for the customer. */
  customerHouseFlag?: Flag
  /** Set once the house was recommended. */
  recommendStatus?: string
  recommendStatusName?: string
}

interface HouseOfCustomer {
  houseProjectId: Id
  customerProjectId: Id
}

type LogOfCustomer = PageQuery & { id: Id }
type CandidateQuery = ZxdmHouseQuery & { customerProjectId: Id }

export const listCustomerProjectByPage = (data: CustomerQuery) =>
  request<Page<CustomerProject>>({ url: '/api/agent/customer/listCustomerProjectByPage', method: 'POST', data })

/** Whom others recommended to the user. */
export const listRecommendProjectByPage = (data: CustomerQuery) =>
  request<Page<CustomerProject>>({ url: '/api/agent/customer/listRecommendProjectByPage', method: 'POST', data })

/** Whom other agents share. */
export const listCooperateProjectByPage = (data: CustomerQuery) =>
  request<Page<CustomerProject>>({ url: '/api/agent/customer/listCooperateProjectByPage', method: 'POST', data })

export const listPublishProjectByPage = (data: CustomerQuery) =>
  request<Page<CustomerProject>>({ url: '/api/agent/customer/listPublishProjectByPage', method: 'POST', data })

export const getCustomerProject = (params: { id: Id }) =>
  request<CustomerProject>({ url: '/api/agent/customer/getCustomerProject', method: 'GET', params })

export const getCustomerDocument = (params: { id: Id }) =>
  request<CustomerDocument>({ url: '/api/agent/customer/getCustomerDocument', method: 'GET', params })

/** A new customer brings an empty `phone`; the numbers are in `customerPhone`. */
export const saveCustomerProject = (data: Partial<CustomerProject> & { phone?: string[] }) =>
  request({ url: '/api/agent/customer/saveCustomerProject', method: 'POST', data, throttle: true })

/** Saves the customer's papers, by file id. */
export const updateCustomer = (data: { id: Id; documentImgList: string[] }) =>
  request({ url: '/api/agent/customer/updateCustomer', method: 'POST', data, throttle: true })

export const delCustomerProject = (data: { id: Id }) =>
  request({ url: '/api/agent/customer/delCustomerProject', method: 'POST', data, throttle: true })

export const changeToPublicCustomer = (data: { id: Id }) =>
  request({ url: '/api/agent/customer/changeToPublicCustomer', method: 'POST', data })

export const changeToPrivateCustomer = (data: { id: Id }) =>
  request({ url: '/api/agent/customer/changeToPrivateCustomer', method: 'POST', data })

export const setTopFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/customer/setTopFlag', method: 'POST', data })

export const signStar = (data: { id: Id; collectStatus: Flag }) =>
  request({ url: '/api/agent/customer/signStar', method: 'POST', data })

export const setAssist = (data: Unspecified) => request({ url: '/api/agent/customer/setAssist', method: 'POST', data })

export const followUp = (data: FollowUp) =>
  request({ url: '/api/agent/customer/followUp', method: 'POST', data, throttle: true })

export const takeToSee = (data: TakeToSeeLog) =>
  request({ url: '/api/agent/customer/takeToSee', method: 'POST', data })

export const addTakeToSeePlan = (data: TakeToSeePlan) =>
  request({ url: '/api/agent/customer/addTakeToSeePlan', method: 'POST', data })

export const listFollowUpLogByPage = (data: LogOfCustomer) =>
  request<Page<CustomerLog>>({ url: '/api/agent/customer/listFollowUpLogByPage', method: 'POST', data })

export const listOperateLogByPage = (data: LogOfCustomer) =>
  request<Page<CustomerLog>>({ url: '/api/agent/customer/listOperateLogByPage', method: 'POST', data })

export const listTakeToSeeLogByPage = (data: LogOfCustomer) =>
  request<Page<CustomerLog>>({ url: '/api/agent/customer/listTakeToSeeLogByPage', method: 'POST', data })

export const listTakeToSeePlanLogByPage = (data: LogOfCustomer) =>
  request<Page<CustomerLog>>({ url: '/api/agent/customer/listTakeToSeePlanLogByPage', method: 'POST', data })

/** With the `source` "AGENT_RECOMMEND", what other agents recommend. */
export const listRecommendHouse = (data: Partial<PageQuery> & { customerProjectId: Id; source: string }) =>
  request<Page<RecommendedHouse>>({ url: '/api/agent/customer/listRecommendHouse', method: 'POST', data })

export const addRecommendHouse = (data: HouseOfCustomer) =>
  request({ url: '/api/agent/customer/addRecommendHouse', method: 'POST', data })

export const delRecommendHouse = (data: HouseOfCustomer) =>
  request({ url: '/api/agent/customer/delRecommendHouse', method: 'POST', data, throttle: true })

/** Keeps the recommended house for the customer (`flag` 1) or turns it down; `id` is the recommendation. */
export const confirmRecommendHouse = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/customer/confirmRecommendHouse', method: 'POST', data })

/** The houses kept for the customer. */
export const listCustomerHouse = (data: LogOfCustomer) =>
  request<Page<CustomerHouse>>({ url: '/api/agent/customer/listCustomerHouse', method: 'POST', data })

export const addCustomerHouse = (data: HouseOfCustomer) =>
  request({ url: '/api/agent/customer/addCustomerHouse', method: 'POST', data })

export const delCustomerHouse = (data: HouseOfCustomer) =>
  request({ url: '/api/agent/customer/delCustomerHouse', method: 'POST', data })

/** Houses to choose from for the customer, as the two functions below. */
export const listHouseOldByPage = (data: CandidateQuery) =>
  request<Page<ZxdmHouse & Candidate>>({ url: '/api/agent/customer/listHouseOldByPage', method: 'POST', data })

export const listHouseNewByPage = (data: CandidateQuery) =>
  request<Page<NewHouse & Candidate>>({ url: '/api/agent/customer/listHouseNewByPage', method: 'POST', data })

export const listHouseRentByPage = (data: CandidateQuery) =>
  request<Page<RentHouse & Candidate>>({ url: '/api/agent/customer/listHouseRentByPage', method: 'POST', data })
