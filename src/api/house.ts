import request from '@/utils/request'
import type { HouseFacts, HouseLog, ZxdmHouse, ZxdmHouseQuery } from './consignmentHouse'
import type { SchoolChoice } from './school'
import type { DateTimeText, Figure, Flag, FormOf, Id, Page, PageQuery, Picture, Position } from './types'
import type { VillageInfo } from './village'

export interface RentHouse extends HouseFacts {
  id: Id
  villageId?: Id
  villageName?: string
  village?: VillageInfo
  imgStrList?: Picture[]
  /** Stored files, joined by ",". */
  imgStr?: string
  houseLayout?: string
  introVideo?: string
  introVideoCoverImg?: string
  /** The monthly rent in yuan. */
  priceTotal?: number
  houseArea?: number
  floorOn?: number | null
  floorTotal?: number
  /** "0" not for rent, "1" for rent, "2" let. */
  houseStatus?: string
  houseStatusName?: string
  houseBuyAgeName?: string
  nearSubway?: Flag
  keyFlag?: Flag
  recommendBkFlag?: Flag
  recommendHzFlag?: Flag
  viewingTime?: string
  tenantRequirement?: string
  bicycleParkingCondition?: string
  parkingCondition?: string
  createTime?: DateTimeText
}

type HouseFigure = 'houseArea' | 'priceTotal' | 'floorOn' | 'floorTotal' | 'houseStatus' | 'isLift'

export type HouseForm = FormOf<ZxdmHouse, SchoolChoice & { [Field in HouseFigure]?: Figure } & {
  /** File ids. */
  imgStrList?: string[]
  houseLayoutList?: string[]
  /** `ownerPhone` and `liftRate`, part by part. */
  ownerPhoneList?: string[]
  liftRateList?: (number | string)[]
}>

/** A development whose houses are sold new. */
export interface NewHouse {
  id: Id
  villageName?: string
  imgStrList?: Picture[]
  houseStatus?: string
  houseStatusName?: string
  minRoom?: number
  maxRoom?: number
  areaMin?: number
  areaMax?: number
  /** The lowest price of a house, in ten thousand yuan. */
  minPrice?: number
  /** Yuan per m². */
  priceAvg?: number
  housePropertyRightName?: string
  housePropertyYearName?: string
  handedRenovationName?: string
  isLiftName?: string
}

/** The papers of a house, as paths joined by ",". */
export interface HouseDocument {
  id?: Id
  documentImg?: string
  powerOfAttorneyImg?: string
}

export interface HouseKey {
  /** Addresses of pictures, joined by ",". */
  keyUploadImg?: string
  keyUploadRemark?: string
}

/** Pictures, floor plans and the video of a house, by file id; or a video of a WeChat channel. */
export interface HouseSurvey {
  id: Id
  imgStr?: string[]
  houseLayout?: string[]
  introVideo?: string
  introVideoCoverImg?: string | string[]
  finderUserName?: string
  feedId?: string
}

/** Who looked at a house, and for how long. */
export interface HouseViewLog {
  visitorName?: string
  visitorAvatar?: string
  visitorCompanyName?: string
  eventNum?: number
  /** Milliseconds. */
  stayDuration?: number
  lastStayDuration?: number
  lastVisitTime?: DateTimeText
}

export interface OwnerContact {
  ownerName?: string
  /** Phone numbers, joined by ",". */
  ownerPhone?: string
}

interface KeyForm extends HouseKey {
  id: Id
  /** What the key record now holds, in the form of `keyUploadImg` and `keyUploadRemark`. */
  img: string
  remark: string
}

interface StatusChange {
  id: Id
  houseStatus: number | string
  remark?: string
}

/** A follow-up on a house, or on a customer. */
export interface FollowUp {
  id: Id
  /** 1 feedback of a viewing, 2 a call back, 3 the price, 4 checked facts. */
  followType: number
  /** The reason, "：" and the text. */
  contentInfo: string
  /** 1: other companies may read it. */
  publicFlag: Flag
}

interface LandlordVisit {
  id: Id
  remark: string
  /** Addresses of pictures, joined by ",". */
  sceneImg: string
}

interface View {
  id: Id
  startTime: DateTimeText
  /** Seconds. */
  stayDuration: number
}

/** The new holder's user id under each role that changes hands. */
interface RoleChange {
  id: Id
  publishUserId?: Id
  agentUserId?: Id
  keyUserId?: Id
  surveyUserId?: Id
}

/** The role that the user takes. */
interface RoleTaken {
  id: Id
  agentUserFlag?: 1
  keyUserFlag?: 1
  surveyUserFlag?: 1
}

interface LockForm {
  id: Id
  /** 1 locks the house, for `hours`. */
  flag: Flag
  hours?: number | string
}

type LogOfHouse = Partial<PageQuery> & { id: Id }

// Second-hand houses. They are the company's consignment houses.

export { delHouseZxdm as delHouseOld, listHouseZxdmByPage as listHouseOldByPage } from './consignmentHouse'

/** With the phone's position, the distances in the record are from there. */
export const getHouseOld = (params: { id: Id } & Position) =>
  request<ZxdmHouse>({ url: '/api/vorar/houseZxdm/getHouseZxdm', method: 'GET', params })

export const saveHouseOld = (data: HouseForm) =>
  request({ url: '/api/vorar/houseZxdm/saveHouseZxdm', method: 'POST', data, throttle: true })

export const maintenanceHouseOld = (data: Partial<ZxdmHouse>) =>
  request({ url: '/api/agent/houseOld/maintenanceHouseOld', method: 'POST', data })

/** Saves the papers of the house. */
export const updateHouseOld = (data: HouseDocument) =>
  request({ url: '/api/agent/houseOld/updateHouseOld', method: 'POST', data, throttle: true })

export const getHouseOldDocument = (params: { id: Id }) =>
  request<HouseDocument>({ url: '/api/agent/houseOld/getHouseOldDocument', method: 'GET', params })

export const getHouseOldKey = (params: { id: Id }) =>
  request<HouseKey>({ url: '/api/agent/houseOld/getHouseOldKey', method: 'GET', params })

export const uploadOldKey = (data: KeyForm) =>
  request({ url: '/api/agent/houseOld/uploadHouseKey', method: 'POST', data, throttle: true })

export const uploadOldSurvey = (data: HouseSurvey) =>
  request({ url: '/api/vorar/houseZxdm/uploadHouseSurvey', method: 'POST', data, throttle: true })

/** Clears what is given as `true`: an uploaded video with its cover, or the video of a channel. */
export const deleteHouseSurvey = (data: {
  id: Id
  introVideo?: true
  introVideoCoverImg?: true
  finderUserName?: true
  feedId?: true
}) => request({ url: '/api/vorar/houseZxdm/deleteHouseSurvey', method: 'POST', data, throttle: true })

/** How to find the door. Both lists of pictures hold the same file ids. */
export const setNavigate = (data: {
  id: Id
  villagePosX: number | string
  villagePosY: number | string
  villageAddress: string
  navigateImg: string[]
  navigateImgList: string[]
}) => request({ url: '/api/vorar/houseZxdm/setNavigate', method: 'POST', data })

export const updateHouseOldStatus = (data: StatusChange) =>
  request({ url: '/api/agent/houseOld/updateHouseOldStatus', method: 'POST', data })

export const followUpOld = (data: FollowUp) =>
  request({ url: '/api/agent/houseOld/followUp', method: 'POST', data, throttle: true })

export const visitLandlord = (data: LandlordVisit) =>
  request({ url: '/api/agent/houseOld/visitLandlord', method: 'POST', data })

export const addViewLog = (data: View) =>
  request({ url: '/api/agent/houseOld/addViewLog', method: 'POST', data, throttle: true, quiet: true })

export const listViewLogByPage = (data: LogOfHouse) =>
  request<Page<HouseViewLog>>({ url: '/api/agent/houseOld/listViewLogByPage', method: 'POST', data })

export const listHouseLogByPageOld = (data: LogOfHouse) =>
  request<Page<HouseLog>>({ url: '/api/agent/houseOld/listHouseLogByPage', method: 'POST', data })

export const listUpdateHouseLogByPage = (data: LogOfHouse) =>
  request<Page<HouseLog>>({ url: '/api/agent/houseOld/listUpdateHouseLogByPage', method: 'POST', data })

/** Who looked up the address or the owner's phone. */
export const listGetAddrAndGetPhoneLogByPage = (data: LogOfHouse) =>
  request<Page<HouseLog>>({ url: '/api/agent/houseOld/listGetAddrAndGetPhoneLogByPage', method: 'POST', data })

/** The platform records who asks. */
export const getHouseOldAddress = (params: { id: Id }) =>
  request<Pick<ZxdmHouse, 'buildingNo' | 'unitNo' | 'houseNo'>>({
    url: '/api/agent/houseOld/getHouseOldAddress',
    method: 'GET',
    params,
  })

/** The platform records who asks. */
export const getHouseOldOwnerPhone = (params: { id: Id }) =>
  request<OwnerContact>({ url: '/api/agent/houseOld/getHouseOldOwnerPhone', method: 'GET', params })

/** Records a call to the owner, before the phone dials. */
export const dialingOld = (data: { id: Id; phone: string }) =>
  request({ url: '/api/agent/houseOld/dialing', method: 'POST', data })

export const collectOld = (data: { id: Id; collectStatus: boolean }) =>
  request({ url: '/api/vorar/houseZxdm/collect', method: 'POST', data })

export const changeOldHouseRole = (data: RoleChange) =>
  request({ url: '/api/agent/houseOld/changeHouseRole', method: 'POST', data })

export const undertakeOldHouseAgent = (data: RoleTaken) =>
  request({ url: '/api/agent/houseOld/undertakeHouseAgent', method: 'POST', data })

export const lockHouseOld = (data: LockForm) =>
  request({ url: '/api/agent/houseOld/lockHouse', method: 'POST', data })

export const setRecommendBkFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/houseOld/setRecommendBkFlag', method: 'POST', data })

export const setRecommendHzFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/houseOld/setRecommendHzFlag', method: 'POST', data })

// Houses for rent.

export const listHouseRentByPage = (data: ZxdmHouseQuery) =>
  request<Page<RentHouse>>({ url: '/api/agent/houseRent/listHouseRentByPage', method: 'POST', data })

export const getHouseRent = (params: { id: Id } & Position) =>
  request<RentHouse>({ url: '/api/agent/houseRent/getHouseRent', method: 'GET', params })

export const saveHouseRent = (data: Partial<RentHouse>) =>
  request({ url: '/api/agent/houseRent/saveHouseRent', method: 'POST', data, throttle: true })

export const delRentHouse = (params: { id: Id }) =>
  request({ url: '/api/agent/houseRent/delHouse', method: 'GET', params, throttle: true })

export const maintenanceHouseRent = (data: Partial<RentHouse>) =>
  request({ url: '/api/agent/houseRent/maintenanceHouseRent', method: 'POST', data })

/** Saves the papers of the house. */
export const updateHouseRent = (data: HouseDocument) =>
  request({ url: '/api/agent/houseRent/updateHouseRent', method: 'POST', data, throttle: true })

export const getHouseRentDocument = (params: { id: Id }) =>
  request<HouseDocument>({ url: '/api/agent/houseRent/getHouseRentDocument', method: 'GET', params })

export const getHouseRentKey = (params: { id: Id }) =>
  request<HouseKey>({ url: '/api/agent/houseRent/getHouseRentKey', method: 'GET', params })

export const uploadRentKey = (data: KeyForm) =>
  request({ url: '/api/agent/houseRent/uploadHouseKey', method: 'POST', data, throttle: true })

export const uploadRentSurvey = (data: HouseSurvey) =>
  request({ url: '/api/agent/houseRent/uploadHouseSurvey', method: 'POST', data, throttle: true })

export const updateHouseRentStatus = (data: StatusChange) =>
  request({ url: '/api/agent/houseRent/updateHouseRentStatus', method: 'POST', data })

export const followUpRent = (data: FollowUp) =>
  request({ url: '/api/agent/houseRent/followUp', method: 'POST', data, throttle: true })

export const visitLandlordRent = (data: LandlordVisit) =>
  request({ url: '/api/agent/houseRent/visitLandlord', method: 'POST', data })

export const addRentViewLog = (data: View) =>
  request({ url: '/api/agent/houseRent/addViewLog', method: 'POST', data, throttle: true, quiet: true })

export const listRentViewLogByPage = (data: LogOfHouse) =>
  request<Page<HouseViewLog>>({ url: '/api/agent/houseRent/listViewLogByPage', method: 'POST', data })

export const listUpdateRentHouseLogByPage = (data: LogOfHouse) =>
  request<Page<HouseLog>>({ url: '/api/agent/houseRent/listUpdateHouseLogByPage', method: 'POST', data })

/** Who looked up the address or the owner's phone. */
export const listGetAddrAndGetPhoneLogByPageRent = (data: LogOfHouse) =>
  request<Page<HouseLog>>({ url: '/api/agent/houseRent/listGetAddrAndGetPhoneLogByPage', method: 'POST', data })

export const getHouseRentAddress = (params: { id: Id }) =>
  request<Pick<ZxdmHouse, 'buildingNo' | 'unitNo' | 'houseNo'>>({
    url: '/api/agent/houseRent/getHouseRentAddress',
    method: 'GET',
    params,
  })

export const getHouseRentOwnerPhone = (params: { id: Id }) =>
  request<OwnerContact>({ url: '/api/agent/houseRent/getHouseRentOwnerPhone', method: 'GET', params })

export const dialingRent = (data: { id: Id; phone: string }) =>
  request({ url: '/api/agent/houseRent/dialing', method: 'POST', data })

export const collectRent = (data: { id: Id; collectStatus: boolean }) =>
  request({ url: '/api/agent/houseRent/collect', method: 'POST', data })

export const changeRentHouseRole = (data: RoleChange) =>
  request({ url: '/api/agent/houseRent/changeHouseRole', method: 'POST', data })

export const undertakeRentHouseAgent = (data: RoleTaken) =>
  request({ url: '/api/agent/houseRent/undertakeHouseAgent', method: 'POST', data })

export const lockHouseRent = (data: LockForm) =>
  request({ url: '/api/agent/houseRent/lockHouse', method: 'POST', data })

export const setRentBkFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/houseRent/setRecommendBkFlag', method: 'POST', data })

export const setRentHzFlag = (data: { id: Id; flag: Flag }) =>
  request({ url: '/api/agent/houseRent/setRecommendHzFlag', method: 'POST', data })

// New houses.

export const listHouseNewByPage = (data: ZxdmHouseQuery) =>
  request<Page<NewHouse>>({ url: '/api/agent/houseNew/listHouseNewByPage', method: 'POST', data })

export const getHouseNew = (params: { id: Id } & Position) =>
  request<NewHouse>({ url: '/api/agent/houseNew/getHouseNew', method: 'GET', params })

export const saveHouseNew = (data: Partial<NewHouse>) =>
  request({ url: '/api/agent/houseNew/saveHouseNew', method: 'POST', data })

export const collectNew = (data: { id: Id; collectStatus: boolean }) =>
  request({ url: '/api/agent/houseNew/collect', method: 'POST', data })

// The house lists show these as well.

export { listSchoolByPage } from './school'
export { listVillageByPage } from './village'
