import request from '@/utils/request'
import type { LockInfo } from './lock'
import type { SchoolInfo } from './school'
import type { TeamSeller } from './seller'
import type { DateTimeText, Flag, HouseAddress, HouseSize, Id, LogPage, LogQuery, Page, PageQuery, Picture, Position } from './types'
import type { VillageInfo } from './village'

type HouseFact =
  | 'houseRoom'
  | 'houseHall'
  | 'houseToilet'
  | 'houseRenovation'
  | 'houseOrientation'
  | 'housePropertyRight'
  | 'housePropertyYear'
  | 'houseCondition'
  | 'landNature'
  | 'isOnly'

/** What is chosen from a dictionary: the value, and its label under the same name with "Name" behind it. */
export type HouseFacts = { [Fact in HouseFact]?: number | string } & { [Fact in `${HouseFact}Name`]?: string }

export type HouseRole = 'publish' | 'agreement' | 'agent' | 'transaction'

/** Who registered the house, who signed it, who sells it and who closed the deal: `publishUserName` and so on. */
type HousePeople = { [Field in `${HouseRole}CompanyUserId`]?: Id } & {
  [Field in `${HouseRole}${'UserName' | 'UserPhone' | 'UserAvatar' | 'CompanyShortName'}`]?: string
}

/**
 * A consignment house: included by the company, then received by contract, renovated, put on the shelf and sold.
 * Every second-hand house is one. Lists give a part of the fields.
 */
export interface ZxdmHouse extends HouseFacts, HousePeople, HouseAddress {
  id: Id
  /** The number that people quote. */
  projectNo?: string
  /** "1" new, "2" second-hand, "3" for rent. */
  houseType?: string

  villageId?: Id
  village?: VillageInfo
  /** Where the door is, more exactly than the community. */
  villagePosX?: string
  villagePosY?: string
  villageAddress?: string
  navigateImgList?: Picture[]
  nearSubway?: Flag
  primarySchoolId?: Id
  primarySchool?: SchoolInfo
  middleSchoolId?: Id
  middleSchool?: SchoolInfo

  highlightTitle?: string
  /** The highlights, for the public. */
  remark?: string
  /** Up to five values of the dictionary "old_house_tags", and their labels; both joined by ",". */
  houseTags?: string
  houseTagsName?: string
  imgStr?: Picture[]
  /** The same pictures, in some lists. */
  imgStrList?: Picture[]
  houseLayout?: Picture[]
  introVideo?: Picture
  introVideoCoverImg?: Picture
  vrUrl?: string
  /** JSON text of `plat`, a list of points each with its `img`, and `link`. */
  panoramaInfo?: string
  /** A WeChat channel and one of its videos. */
  finderUserName?: string
  feedId?: string

  /** Ten thousand yuan. */
  priceTotal?: number
  /** Yuan per m². */
  priceAvg?: number
  /** What was spent on the house so far, in yuan. */
  outlayPrice?: number
  houseArea?: number
  internalArea?: number | string
  /** `null` when the floor is not recorded. */
  floorOn?: number | null
  floorTotal?: number
  isLift?: Flag
  isLiftName?: string
  /** Lifts and households a floor, such as "2/4". */
  liftRate?: string
  houseBuyAgeName?: string

  housePropertyDate?: string
  commonStatus?: number | string
  heatingWay?: number | string
  propertyUsage?: number | string
  buildingStructure?: number | string
  viewingTime?: string
  schoolQuota?: string
  paymentRequirements?: string
  saleReason?: string
  householdRegistration?: string
  mortgageStatus?: string
  readyToSign?: number | string
  bicycleParkingCondition?: string
  parkingCondition?: string
  garageCondition?: string

  /** "INIT" included, "SIGNED" received, "COMPLETE_DEAL" sold. */
  projectStatus?: string
  projectStatusName?: string
  /** 1: on the shelf. */
  agentPublicFlag?: Flag
  /** "0" not for sale, "1" on sale, "2" sold, "3" deal closed. */
  houseStatus?: string
  houseStatusName?: string
  /** The renovation: "INIT", "WAIT" or "FINISH". */
  buildingStatus?: string
  buildingStatusName?: string
  /** The grade: "A", "B", "C", or "0" before one is given. */
  levelFlag?: string
  score?: number
  completeness?: number
  source?: string
  sourceName?: string
  agentType?: string
  agentTypeName?: string
  recommendBkFlag?: Flag
  recommendHzFlag?: Flag
  topFlag?: Flag
  isMarkRemoved?: Flag
  existBookedSale?: boolean
  bookedSaleTime?: DateTimeText

  createTime?: DateTimeText
  publishTime?: DateTimeText
  followUpTime?: DateTimeText
  agreementTime?: DateTimeText
  constructionTime?: DateTimeText
  agentTime?: DateTimeText
  /** Days until the contract starts, until it ends, and since it ended. */
  startDay?: number
  endDay?: number
  overdueDay?: number

  agreementId?: Id
  /** Whether earlier contracts of the house were ended. */
  existLiftedAgreementFlag?: Flag
  /** The renovation project. */
  fitmentId?: Id
  /** The recommendation that the house came from, and whether it still exists. */
  referHouseId?: Id
  existReferHouseFlag?: Flag
  /** The same, on the house's own record. */
  existReferHouse?: Flag

  lockId?: Id
  lock?: LockInfo | null
  /** Whose unlocking needs approval: 1 everyone's, 2 that of agents not trusted, 3 all but the team's, 4 nobody's. */
  sellerUnlockFlag?: number
  keyFlag?: Flag
  /** Where the key is. */
  keyUploadRemark?: string
  keyUploadImgList?: Picture[]

  ownerName?: string
  /** Phone numbers, joined by ",". */
  ownerPhone?: string
  /** 1 Mr, 2 Ms. */
  sex?: number | string
  /** Whom to ask about the house. */
  contactCompanyUserId?: Id
  contactUserName?: string
  contactUserPhone?: string
  contactUserAvatar?: string
  contactOrgName?: string
  publishUserId?: Id
  agentUserId?: Id
  surveyUserId?: Id
  keyUserId?: Id
  transactionCompanyName?: string

  /** What another agent earns for selling the house, in the agent's own words. */
  commissionRecommendUser?: string
  commissionCompleteDeal?: string
  /** JSON text of a `CooperateDesc`. */
  cooperateDesc?: string
  mainReferUserList?: { userAvatar?: string }[]
  mainReferUserNumber?: number
  cooperateFlag?: Flag

  /** 1: the user may work on the house. */
  editFlag?: Flag
  myCollectStatus?: boolean
  viewNum?: number
  logTotalSize?: number
  /** The same within the last seven days. */
  logTotalSize7?: number
  takeToSeeTotalSize?: number
  takeToSeeTotalSize7?: number
}

export interface CooperateDesc {
  /** For a viewing. */
  price1?: string | null
  /** For sharing. */
  price2?: string | null
  /** Whom to call when the agent can't be reached. */
  name?: string | null
  phone?: string | null
}

type Bound = `${'min' | 'max'}${'PriceTotal' | 'HouseArea' | 'FloorOn' | 'AvgPrice' | 'HousePropertyYear'}`
type Bounds = { [Filter in Bound]?: number | string | null }
type ChosenFacts = { [Fact in Exclude<HouseFact, 'housePropertyYear'>]?: (number | string)[] }

/** The filters of the house lists. An empty text or `null` leaves a filter open. */
export interface ZxdmHouseQuery extends PageQuery, Position, Bounds, ChosenFacts {
  keyword?: string
  houseType?: string
  cityId?: Id[]
  areaId?: Id[]
  tradeId?: Id[]
  villageId?: Id
  primarySchoolId?: Id
  middleSchoolId?: Id
  excludeIdList?: Id[]
  houseTags?: (number | string)[]
  scopeType?: string
  queryType?: string
  projectStatus?: string
  houseStatus?: number | string | null
  buildingStatus?: string | null
  levelFlag?: string | null
  agentPublicFlag?: Flag
  isOnSale?: 1
  isPreSale?: 1
  recommendBkFlag?: 1
  lockIdExists?: Flag
  agentUserId?: Id
  /** The houses of one person, and in which role: "AGENT", "AGREEMENT", "PUBLISH" or "REFER". */
  brokerCompanyUserId?: Id
  brokerType?: string
  orderBy?: string
}

/** Something that was done with a house. */
export interface HouseLog {
  id: Id
  logType?: string
  logTypeName?: string
  /** Plain text, or JSON text: `notes` of a follow-up, `unlockType` and `intentionLevel` of a viewing. */
  contentInfo?: string
  imgStr?: Picture[]
  createTime?: DateTimeText
  companyUserId?: Id
  publishUserName?: string
  publishUserAvatar?: string
  publishCompanyId?: Id
  /** "0": every agent may read it. */
  viewCompanyId?: Id
}

export interface HouseFollowUp {
  id: Id
  /** 1 feedback of a viewing, 2 a call back, 3 the price, 4 checked facts. */
  followType?: number
  /** JSON text with the text as `notes`. */
  contentInfo: string
  /** File ids. */
  imgStrList?: string[]
  /** 1: every agent may read it. */
  publicFlag: Flag
}

/** Someone's application to open the door of a house. */
export interface HouseUnlockApply extends HouseAddress {
  id: Id
  /** "INIT", "PASS", "REJECT" or "CANCEL". */
  approvalStatus?: string
  applyCompanyUserId?: Id
  applyUserNickname?: string
  applyUserAvatar?: string
  applyUserPhone?: string
  houseProjectId?: Id
  createTime?: DateTimeText
}

export interface ApplyQuery extends PageQuery {
  approvalStatus?: string
  /** The applicant, or the house, that was searched for. */
  nickname?: string
}

interface Period {
  startTime: DateTimeText
  endTime: DateTimeText
}

export interface CompanyFigures {
  shareCount?: number
  viewCount?: number
  unLockCount?: number
  takeToSeeCount?: number
  referHouseCount?: number
  addHouseCount?: number
  copyHouseCount?: number
  agentHouseCount?: number
  sellerCount?: number
}

/** Shares, visits and viewings, each with its change against the day before in percent. */
export interface MarketData {
  shareNum?: number
  shareQoq?: number | null
  shareLogNum?: number
  shareLogQoq?: number | null
  takeToSeeNum?: number
  takeToSeeQoq?: number | null
}

export interface MarketDay {
  /** The day as the charts label it. */
  time: string
  shareNum: number
  shareLogNum: number
  takeToSeeNum: number
}

/** How one house was marketed, as a whole and by each member of the team. */
export interface HouseDataStats {
  shareTotal?: number
  viewTotal?: number
  unlockTotal?: number
  saleUserList?: TeamSeller[]
}

/** A colleague's card. */
export interface TeamUser {
  companyUserId?: Id
  avatar?: string
  realName?: string
  nickname?: string
  phone?: string
  wechat?: string
  teamUserRemark?: string
  companyName?: string
  cityName?: string
  sellerInviteUser?: string
  imgStrList?: Picture[]
}

export interface TeamStats {
  sellerNum: number
  todayJoinNum: number
  todayExitNum: number
  /** The size of the team, day by day. */
  dataList?: { statDate: string; sellerNum: number }[]
}

export interface JoinSaleApply {
  id: Id
  companyUserId?: Id
  nickname?: string
  avatar?: string
  phone?: string
  applyTime?: DateTimeText
  /** "INIT", "PASS", "REJECT" or "CANCEL". */
  approvalStatus?: string
}

/** An owner asks what the house is worth. */
export interface QuotationRequest extends HouseSize {
  id: Id
  villageName?: string
  customerName?: string
  customerPhone?: string
  /** The owner in the chat. */
  publishCompanyUserId?: Id
  remark?: string
  createTime?: DateTimeText
  quoteList?: { publishCompanyId?: Id; contentInfo?: string }[]
}

/** The terms on which a house goes on the shelf. */
export interface ShelfTerms extends CooperateDesc {
  id: Id
  /** "AGENT_HOUSE", "NEW_DECORATION_HOUSE" or "BEAUTIFY_HOUSE". */
  agentType: string
  /** Ten thousand yuan. */
  priceTotal: string
  /** The house's `sellerUnlockFlag`, and its label. */
  unlockFlag?: number
  flagName?: string
  agentUserId?: Id
  agentName?: string
  /** 1: visitors of the mini-program don't see the agent's number. */
  dontCallMe: number
  dontCallMeName?: string
  commissionRecommendUser: string
  commissionCompleteDeal: string
  /** JSON text of the `CooperateDesc`. */
  cooperateDesc: string
  /** "YYYY-MM-DD HH:mm" */
  bookedSaleTime: string
}

export const listHouseZxdmByPage = (data: ZxdmHouseQuery) =>
  request<Page<ZxdmHouse>>({ url: '/api/vorar/houseZxdm/listHouseZxdmByPage', method: 'POST', data })

export const delHouseZxdm = (params: { id: Id }) =>
  request({ url: '/api/vorar/houseZxdm/delHouseZxdm', method: 'GET', params, throttle: true })

export const updateHouseZxdmStatus = (data: { id: Id; houseStatus: string; remark?: string }) =>
  request({ url: '/api/vorar/houseZxdm/updateHouseZxdmStatus', method: 'POST', data, throttle: true })

/** Hands a role of the house to a colleague. */
export const updateHouseZxdmUser = (params: { id: Id; companyUserId: Id; roleType: 'PUBLISH' | 'AGREEMENT' | 'AGENT' }) =>
  request({ url: '/api/vorar/houseZxdm/updateHouseZxdmUser', method: 'GET', params, throttle: true })

export const setLevelFlag = (data: { id: Id; levelFlag: string }) =>
  request({ url: '/api/vorar/houseZxdm/setLevelFlag', method: 'POST', data, throttle: true })

/** Puts the house on the shelf. */
export const setPublicFlagON = (data: ShelfTerms) =>
  request({ url: '/api/vorar/houseZxdm/setPublicFlagON', method: 'POST', data, throttle: true })

export const setPublicFlagOFF = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseZxdm/setPublicFlagOFF', method: 'POST', data, throttle: true })

/** Applies for the mark of a must-see house. */
export const submitHouseBkFlagApply = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseZxdm/submitHouseBkFlagApply', method: 'POST', data, throttle: true })

export const cancelHouseBkFlag = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseZxdm/cancelHouseBkFlag', method: 'POST', data, throttle: true })

/** `cooperateDesc` is the JSON text of a `CooperateDesc`. */
export const updateCommission = (data: {
  id: Id
  commissionRecommendUser: string
  commissionCompleteDeal?: string
  cooperateDesc: string
}) => request({ url: '/api/vorar/houseZxdm/updateCommission', method: 'POST', data, throttle: true })

export const setHouseCooperateDesc = (params: object) =>
  request({ url: '/api/vorar/houseZxdm/setHouseCooperateDesc', method: 'GET', params })

/** An empty `vrUrl` removes the link. */
export const uploadVrUrl = (data: { id: Id; vrUrl: string }) =>
  request({ url: '/api/vorar/houseZxdm/uploadVrUrl', method: 'POST', data, throttle: true })

/** `imgStrList` holds the file ids of the pictures in `panoramaInfo`. */
export const uploadPanoramaInfo = (data: { id: Id; imgStrList: string[]; panoramaInfo: string }) =>
  request({ url: '/api/vorar/houseZxdm/uploadPanoramaInfo', method: 'POST', data, throttle: true })

/** Says where the key is, with pictures by file id. An empty `remark` without pictures removes it. */
export const uploadHouseKey = (data: { id: Id; remark: string; keyUploadImgList?: string[] }) =>
  request({ url: '/api/vorar/houseZxdm/uploadHouseKey', method: 'POST', data, throttle: true })

export const shareHouseProjectLog = (params: object) =>
  request({ url: '/api/vorar/houseZxdm/shareHouseProjectLog', method: 'GET', params })

export const followUp = (data: HouseFollowUp) =>
  request({ url: '/api/vorar/houseZxdm/followUp', method: 'POST', data, throttle: true })

export const listHouseLogByPage = (data: LogQuery & { houseProjectId: Id; referHouseId?: Id }) =>
  request<LogPage<HouseLog>>({ url: '/api/vorar/houseZxdm/listHouseLogByPage', method: 'POST', data })

/** Records that the door was opened; `contentInfo` is JSON text with the `unlockType`. */
export const addLockLog = (data: { id: Id; logType: 'UNLOCK'; unlockType: string; contentInfo: string }) =>
  request({ url: '/api/vorar/houseZxdm/addLockLog', method: 'POST', data })

/** Rates a viewing from 1 to 5; `logId` is its row in the house's log. */
export const setTackToSeeIntention = (data: { logId: Id; intentionLevel: number }) =>
  request({ url: '/api/virav/houseZxdm/setTackToSeeIntention', method: 'POST', data })

/** `flag` is the house's `sellerUnlockFlag`, empty while it has none. */
export const setSellerLockFlag = (data: { id: Id; flag: number | '' }) =>
  request({ url: '/api/vorar/houseZxdm/setSellerLockFlag', method: 'POST', data })

export const generatePwd = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseZxdm/generatePwd', method: 'POST', data })

export const unlockByPwd = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseZxdm/unlockByPwd', method: 'POST', data })

export const listHouseUnlockApply = (data: ApplyQuery) =>
  request<Page<HouseUnlockApply>>({ url: '/api/vorar/houseZxdm/listHouseUnlockApply', method: 'POST', data })

export const confirmHouseUnlockApply = (data: { id: Id; approvalStatus: 'PASS' | 'REJECT' }) =>
  request({ url: '/api/vorar/houseZxdm/confirmHouseUnlockApply', method: 'POST', data, throttle: true })

export const listApprovalByPage = (params: PageQuery) =>
  request<Page<object>>({ url: '/api/vorar/houseZxdm/listApprovalByPage', method: 'GET', params })

export const updateApprovalStatus = (params: object) =>
  request({ url: '/api/vorar/houseZxdm/updateApprovalStatus', method: 'GET', params, throttle: true })

/** What waits for a decision, counted by kind, such as `copyHouseCount`. */
export const getApprovalNumber = (params?: object) =>
  request<Record<string, number>>({ url: '/api/vorar/houseZxdm/getApprovalNumber', method: 'GET', params, quiet: true })

export const getAllData = (params: Period) =>
  request<CompanyFigures>({ url: '/api/vorar/houseZxdm/getAllData', method: 'GET', params })

export const getMarketData = (data: Period) =>
  request<MarketData>({ url: '/api/vorar/houseZxdm/getMarketData', method: 'POST', data })

export const getMarketDailyData = (data: Period) =>
  request<{ dailyDataList?: MarketDay[] }>({ url: '/api/vorar/houseZxdm/getMarketDailyData', method: 'POST', data })

export const getHouseDataStats = (
  params: PageQuery & { id: Id; startDate?: DateTimeText; endDate?: DateTimeText; orderBy?: string },
) => request<HouseDataStats>({ url: '/api/vorar/houseZxdm/getHouseDataStats', method: 'GET', params })

/** `id` is a company-user id. */
export const getTeamUser = (params: { id: Id }) =>
  request<TeamUser>({ url: '/api/vorar/seller/getTeamUser', method: 'GET', params })

export const getTeamNumber = (params?: object) =>
  request({ url: '/api/vorar/seller/getTeamNumber', method: 'GET', params })

/** The team's size between two days ("YYYY-MM-DD"), of the company or of one colleague. */
export const getTeamStats = (data: { startDate: string; endDate: string; companyUserId?: Id }) =>
  request<TeamStats>({ url: '/api/vorar/seller/getTeamStats', method: 'POST', data })

/** Who wants to join the selling team. */
export const listJoinSaleApply = (params: ApplyQuery & { approvalType?: string }) =>
  request<JoinSaleApply[]>({ url: '/api/vorar/seller/listJoinSaleApply', method: 'GET', params })

/** `sellerLevel` "1" trusts the new member. */
export const confirmJoinSaleApply = (params: { id: Id; approvalStatus: 'PASS' | 'REJECT'; sellerLevel?: Flag }) =>
  request({ url: '/api/vorar/seller/confirmJoinSaleApply', method: 'GET', params, throttle: true })

/** Whom the user, or the member `companyUserId`, brought into the team. */
export const listMyInvitedSeller = (params: PageQuery & { companyUserId?: Id }) =>
  request<Page<TeamSeller>>({ url: '/api/vorar/seller/listMyInvitedSeller', method: 'GET', params })

export const unbindSale = (params: { id: Id }) =>
  request({ url: '/api/vorar/seller/unbindSale', method: 'GET', params, throttle: true })

/** Notes something about an agent who recommends houses. */
export const updateReferUserRemark = (params: { companyUserId: Id; markInfo: string }) =>
  request({ url: '/api/vorar/refer/updateReferUserRemark', method: 'GET', params, throttle: true })

export const listDemandZxdmByPage = (params: PageQuery & { cityId?: Id[]; nickname?: string }) =>
  request<Page<QuotationRequest>>({ url: '/api/vorar/demand/listDemandZxdmByPage', method: 'GET', params })

export const getDemandZxdm = (params: { id: Id }) =>
  request<QuotationRequest>({ url: '/api/vorar/demand/getDemandZxdm', method: 'GET', params })

export const deleteDemandZxdm = (data: { id: Id }) =>
  request({ url: '/api/vorar/demand/deleteDemandZxdm', method: 'POST', data, throttle: true })

/** Answers an owner's request for a quotation. */
export const quote = (data: { id: Id; content: string }) =>
  request({ url: '/api/vorar/demand/quote', method: 'POST', data, throttle: true })

// What the pages of consignment houses need of other areas.

export { listOrgAndMember } from './organisation'
export { listHouseUnlockByPage, listSellerByPage } from './seller'
export { getAgentInfo } from './userCentre'
