import request from '@/utils/request'
import type { LockInfo } from './lock'
import type { DateTimeText, Flag, HouseAddress, HouseSize, Id, Page, PageQuery, Picture, Unspecified } from './types'

export interface WorkerDemand {
  /** The trade, such as plumber. */
  name: string
  count: number
}

/** A renovation project. Lists give the address and the first fields only. */
export interface HouseFitment extends HouseAddress, HouseSize {
  id: Id
  houseId?: Id
  /** "INIT", "PENDING" (under way), "FINISH" or "OVERDUE". */
  status?: string
  statusName?: string
  usedDays?: number
  totalFitment?: number
  finishFitment?: number
  createTime?: DateTimeText
  todayPunchCount?: number
  todayFollowCount?: number
  projectName?: string
  address?: string
  villageAddress?: string
  /** Percent of the planned time, and of the work. */
  usedPercent?: number
  finishPercent?: number
  startTime?: DateTimeText
  expectEndTime?: DateTimeText
  /** The person in charge, with name, phone and picture. */
  leaderCompanyUserId?: Id
  nickname?: string
  phone?: string
  avatar?: string
  /** 1: the user may manage the project. */
  editFlag?: Flag
  lock?: LockInfo
  /** The 3-D tour. */
  kjlUrl?: string
  /** Pictures come as records or as bare text. */
  imgStr?: (Picture | string)[]
  mappingImgStrList?: (Picture | string)[]
  layoutImgStrList?: (Picture | string)[]
  effectImgStrList?: (Picture | string)[]
  panoramaImgStrList?: (Picture | string)[]
  /** Whom the public notice asks for; also as JSON text. */
  workerDemand?: WorkerDemand[] | string
  fitmentRemark?: string
  /** 1: owners may join by scanning the project's code. */
  allowCUserJoin?: Flag
  /** Empty or the text "null" without a group chat. */
  chatRoomNo?: string | null
  punchLongitude?: number | string
  punchLatitude?: number | string
  /** Metres. */
  punchRadius?: number | string
}

export interface FitmentTask {
  id: Id
  /** The catalogue entry it was made from. */
  fitmentId?: Id
  fitmentName?: string
  fitmentType?: string
  fitmentDesc?: string
  fitmentDay?: number
  /** "INIT", "WAIT_FINISH" (under way), "WAIT_AUDIT", "REJECT" or "FINISH". */
  fitmentStatus?: string
  fitmentStatusName?: string
  /** 1: workers may apply for it. */
  fitmentPublicFlag?: Flag
  startTime?: DateTimeText
  endTime?: DateTimeText
  /** Days past the planned end. */
  timeoutDays?: number
  /** The number of its workers. */
  leaderCount?: number
  pendingApprovalCount?: number
  /** 1: its workers were rated. */
  evaluationStatus?: Flag
}

export interface FitmentStage {
  id: Id
  fitmentId?: Id
  fitmentName?: string
  fitmentType?: string
  fitmentDay?: number
  fitmentStatus?: string
  fitmentStatusName?: string
  startTime?: DateTimeText
  endTime?: DateTimeText
  fitmentItemList?: FitmentTask[]
}

/** An entry of the catalogue from which stages and tasks are made. */
export interface FitmentItemType {
  id: Id
  /** The stage type of a task type. */
  parentId?: Id
  fitmentName?: string
  /** "1" stage, "2" task. */
  fitmentType?: string
  fitmentDesc?: string
  fitmentDay?: number
  /** "0": built in, the company can't delete it. */
  companyId?: Id
}

export interface FitmentTemplate {
  id: Id
  title?: string
  remark?: string
  createTime?: DateTimeText
  fitmentGroupList?: FitmentStage[]
}

export interface FitmentStatistics {
  totalCount?: number
  avgFinishPercent?: number
  avgUsedDays?: number
  initCount?: number
  pendingCount?: number
  finishCount?: number
  overdueCount?: number
  willOverdueCount?: number
  progressAbnormalCount?: number
  waitAuditTaskCount?: number
  rejectedTaskCount?: number
  todayFollowRate?: number
  todayFollowTotalCount?: number
  todayFollowedProjectCount?: number
  todayNotFollowedProjectCount?: number
  notFollowed3DaysCount?: number
  notFollowed7DaysCount?: number
  todayPunchRate?: number
  todayPunchTotalCount?: number
  todayPunchedProjectCount?: number
  todayNotPunchedProjectCount?: number
  notPunched3DaysCount?: number
  notPunched7DaysCount?: number
  todayNewCount?: number
  weekNewCount?: number
  monthNewCount?: number
  weekFinishCount?: number
  monthFinishCount?: number
  finish0to30Count?: number
  finish30to60Count?: number
  finish60to90Count?: number
  finish90to100Count?: number
}

export interface FitmentQuery extends PageQuery {
  statusList?: string[]
  /** A stage or task type of the catalogue. */
  fitmentId?: Id
  minFinishPercent?: number | string
  maxFinishPercent?: number | string
  orderBy?: string
  villageName?: string
  filterType?: string
  followFilterType?: string
  punchFilterType?: string
  scheduleAlertType?: string
  taskFilterType?: string
  createTimeRange?: string
}

export interface FitmentPunch {
  id: Id
  avatar?: string
  nickname?: string
  /** 100011: the mini-program; anything else the app. */
  client?: number | string
  /** 2: outside the allowed range. */
  type?: number | string
  punchTime?: DateTimeText
  address?: string
  longitude?: number | string
  latitude?: number | string
}

export interface FitmentPunchDayCount {
  /** The day of the month. */
  day: number
  count: number
}

interface PunchForm {
  projectId: Id
  longitude: number | string
  latitude: number | string
  address: string
}

/** A member of a project. */
export interface ProjectWorker {
  leaderCompanyUserId: Id
  avatar?: string
  nickname?: string
  phone?: string
  /** 1 to 5; missing or 0 when not rated. */
  leaderScore?: number
  leaderComment?: string
}

/** A member of the company's renovation team. */
export interface FitmentWorker {
  id: Id
  companyUserId?: Id
  avatar?: string
  nickname?: string
  phone?: string
  /** "ONLINE", "OFFLINE" or "BUSY". */
  status?: string
  role?: string
  /** The company's own note. */
  remark?: string
  tags?: string[]
  specialty?: string
  /** Years. */
  experience?: number
  createTime?: DateTimeText
  taskCount?: number
}

/** A worker's place on one task. */
export interface TaskWorker {
  id: Id
  companyUserId?: Id
  avatar?: string
  nickname?: string
  phone?: string
  /** 1: rated, with the rating's id. */
  evaluationStatus?: Flag
  evaluationId?: Id
}

export interface FitmentWorkerEvaluation {
  workerAvatar?: string
  workerNickname?: string
  workerPhone?: string
  /** 1 to 5. */
  score?: number
  comment?: string
  evaluatorAvatar?: string
  evaluatorNickname?: string
  createTime?: DateTimeText
}

/** A worker's application for a task. */
export interface FitmentTaskApply {
  id: Id
  /** The task. */
  fitmentInfoId?: Id
  projectId?: Id
  approvalType?: string
  /** "INIT", "PASS", "REJECT" or "CANCEL". */
  approvalStatus?: string
  approvalStatusName?: string
  approvalDesc?: string
  applyUserName?: string
  applyUserPhone?: string
  applyUserAvatar?: string
}

/** A record of what was done on a task. */
export interface FitmentFollowLog {
  id: Id
  avatar?: string
  nickname?: string
  logTypeName?: string
  tagColor?: string
  contentInfo?: string
  createTime?: DateTimeText
  imgStrList?: Picture[]
  /** Whether the owner's side may see it. */
  isPublicToUser?: boolean
}

export interface FitmentPublicLog {
  id: Id
  avatar?: string
  nickname?: string
  createTime?: DateTimeText
  logType?: string
  logTypeName?: string
  contentInfo?: string
  imgStrList?: (Picture & { id?: Id })[]
}

/** An owner on the consumer side who joined a project. */
export interface FitmentCUser {
  id: Id
  /** Names the owner when they are removed. */
  ccompanyUserId?: Id
  avatar?: string
  nickname?: string
  phone?: string
  inviteNickname?: string
  joinTime?: DateTimeText
}

/** A house's project with its stages. */
export const GetHouseBuildingZxdm = (params: { id: Id }) =>
  request<{ houseBuildingList?: { fitmentId?: Id; fitmentName?: string; stageStatus?: string }[] }>({
    url: '/api/vorar/houseBuilding/GetHouseBuildingZxdm',
    method: 'GET',
    params,
  })

export const ListHouseBuildingZxdmByPage = (data: PageQuery) =>
  request<Page<HouseFitment>>({ url: '/api/vorar/houseBuilding/ListHouseBuildingZxdmByPage', method: 'POST', data })

/** The records of the task `fitmentId`; `id` is the house. */
export const ListHouseBuildingFollowZxdm = (data: { id: Id; fitmentId: Id } & Partial<PageQuery>) =>
  request<Page<FitmentFollowLog>>({ url: '/api/vorar/houseBuilding/ListHouseBuildingFollowZxdm', method: 'POST', data })

export const saveBuildingZxdm = (params: object) =>
  request({ url: '/api/vorar/houseBuilding/saveBuildingZxdm', method: 'POST', params, throttle: true })

export const startConstructionZxdm = (data: Unspecified) =>
  request({ url: '/api/vorar/houseBuilding/startConstructionZxdm', method: 'POST', data, throttle: true })

export const updateConstructionZxdm = (data: Unspecified) =>
  request({ url: '/api/vorar/houseBuilding/updateConstructionZxdm', method: 'POST', data, throttle: true })

export const updateHouseBuildingStageZxdm = (data: Unspecified) =>
  request({ url: '/api/vorar/houseBuilding/updateHouseBuildingStageZxdm', method: 'POST', data, throttle: true })

export const getBuildingNumberList = (params?: object) =>
  request<string[]>({ url: '/api/vorar/houseBuilding/getBuildingNumberList', method: 'GET', params })

export const listHouseFitment = (data: FitmentQuery) =>
  request<Page<HouseFitment>>({ url: '/api/vorar/houseBuilding/listHouseFitment', method: 'POST', data })

export const listHouseFitmentWithLogs = () =>
  request<HouseFitment[]>({ url: '/api/vorar/houseBuilding/listHouseFitmentWithLogs', method: 'POST', data: {} })

/** `id` names the project, `houseId` the project of a house. */
export const getHouseFitment = (params: { id?: Id; houseId?: Id }) =>
  request<HouseFitment>({ url: '/api/vorar/houseBuilding/getHouseFitment', method: 'GET', params })

/** `filterType` is "COMPANY" or "PERSONAL". */
export const getFitmentStatistics = (data: { filterType: string }) =>
  request<FitmentStatistics>({ url: '/api/vorar/houseBuilding/getFitmentStatistics', method: 'POST', data })

/** Makes a house's project from the template `fitmentId`, with `companyUserId` in charge. */
export const copyFitment = (data: { houseId: Id; fitmentId: Id; companyUserId: Id }) =>
  request<{ id: Id }>({ url: '/api/vorar/houseBuilding/copyFitment', method: 'POST', data })

/** Starts a project ("PENDING", with both times) or finishes it ("FINISH"). */
export const startFitment = (data: {
  id: Id
  fitmentStatus: 'PENDING' | 'FINISH'
  startTime?: DateTimeText
  expectEndTime?: DateTimeText
}) => request({ url: '/api/vorar/houseBuilding/startFitment', method: 'POST', data })

/** Puts a finished project back under way. */
export const revokeFitmentFinish = (data: { fitmentId: Id }) =>
  request({ url: '/api/vorar/houseBuilding/revokeFitmentFinish', method: 'POST', data })

export const changeFitmentLeader = (data: { fitmentId: Id; newLeaderCompanyUserId: Id }) =>
  request({ url: '/api/vorar/houseBuilding/changeFitmentLeader', method: 'POST', data })

/** Publishes the project's search for workers, or withdraws it with `fitmentPublicFlag` 0. */
export const publicProject = (data: {
  houseFitmentId: Id
  workerDemand?: WorkerDemand[]
  fitmentRemark?: string
  fitmentPublicFlag?: Flag
}) => request({ url: '/api/vorar/houseBuilding/publicProject', method: 'POST', data })

/** Replaces the project's files; the lists hold file ids. */
export const uploadFitmentFile = (data: {
  id: Id
  mappingImgStrList: string[]
  layoutImgStrList: string[]
  effectImgStrList: string[]
  panoramaImgStrList: string[]
  kjlUrl: string
}) => request({ url: '/api/vorar/houseBuilding/uploadFitmentFile', method: 'POST', data })

/** The plan of the project `id`. */
export const getFitmentInfo = (params: { id: Id }) =>
  request<{ houseId?: Id; fitmentGroupList?: FitmentStage[] }>({
    url: '/api/vorar/houseBuilding/getFitmentInfo',
    method: 'GET',
    params,
  })

/** Adds a stage or task to a project's plan, or replaces the row `id`; a task names its stage in `parentId`. */
export const saveFitmentInfo = (data: {
  id?: Id
  projectId: Id
  parentId?: Id
  fitmentId: Id
  fitmentName?: string
  fitmentType?: string
  fitmentDay?: number
  fitmentDesc?: string
}) => request({ url: '/api/vorar/houseBuilding/saveFitmentInfo', method: 'POST', data })

/** Starts a stage ("WAIT_FINISH") or finishes a task ("FINISH", with `endTime` in milliseconds). */
export const startFitmentInfo = (data: {
  id: Id
  fitmentStatus: 'WAIT_FINISH' | 'FINISH'
  fitmentType?: string
  fitmentDay?: number | string
  startTime?: string
  endTime?: number
}) => request({ url: '/api/vorar/houseBuilding/startFitmentInfo', method: 'POST', data })

/** Deletes a stage or task of a project's plan. */
export const deleteFitmentInfo = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseBuilding/deleteFitmentInfo', method: 'POST', data })

/** Lets workers apply for a task, or ends that. */
export const toggleFitmentPublicStatus = (data: { fitmentInfoId: Id; fitmentPublicFlag: Flag }) =>
  request({ url: '/api/vorar/houseBuilding/toggleFitmentPublicStatus', method: 'POST', data })

/** The catalogue's stage types ("1"), its task types ("2"), or both. */
export const listFitment = (data: { fitmentType?: '1' | '2' } = {}) =>
  request<FitmentItemType[]>({ url: '/api/vorar/houseBuilding/listFitment', method: 'POST', data })

export const saveFitment = (data: {
  id?: Id
  fitmentName: string
  fitmentType: string
  fitmentDesc?: string
  fitmentDay?: number
}) => request({ url: '/api/vorar/houseBuilding/saveFitment', method: 'POST', data, throttle: true })

export const deleteFitment = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseBuilding/deleteFitment', method: 'POST', data })

export const listFitmentTemplate = (data: Partial<PageQuery> = {}) =>
  request<Page<FitmentTemplate>>({ url: '/api/vorar/houseBuilding/listFitmentTemplate', method: 'POST', data })

export const getFitmentTemplate = (params: { id: Id }) =>
  request<FitmentTemplate>({ url: '/api/vorar/houseBuilding/getFitmentTemplate', method: 'GET', params })

/** The payload names the template's stages and their tasks by their catalogue ids. */
export const saveFitmentTemplate = (data: {
  id?: Id
  title: string
  remark: string
  payload: { id: Id; FitmentList: { id: Id }[] }[]
}) => request({ url: '/api/vorar/houseBuilding/saveFitmentTemplate', method: 'POST', data })

export const deleteFitmentTemplate = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseBuilding/deleteFitmentTemplate', method: 'POST', data })

export const followHouseBuildingZxdm = (data: {
  houseProjectId: Id
  logType?: Id
  contentInfo: string
  imgStrList?: string[]
  publicFlag: Flag
  fitmentId: Id
  taskId: Id
}) => request({ url: '/api/vorar/houseBuilding/followHouseBuildingZxdm', method: 'POST', data, throttle: true })

export const listFitmentAllLogs = (data: { fitmentId: Id }) =>
  request<FitmentFollowLog[]>({ url: '/api/vorar/houseBuilding/listFitmentAllLogs', method: 'POST', data })

/** What the owner's side sees of a project. */
export const listFitmentPublicLogs = (data: { fitmentId: Id } & PageQuery) =>
  request<Page<FitmentPublicLog>>({ url: '/api/derir/fitment/listFitmentPublicLogs', method: 'POST', data })

/** Shows records to the owner's side. */
export const addLogToPublic = (data: { fitmentId: Id; originalLogIds: Id[] }) =>
  request({ url: '/api/vorar/houseBuilding/addLogToPublic', method: 'POST', data, throttle: true })

/** Hides a record again, named by its public entry or by project and original. */
export const deletePublicLog = (data: { id: Id } | { fitmentId: Id; originalLogId: Id }) =>
  request({ url: '/api/vorar/houseBuilding/deletePublicLog', method: 'POST', data, throttle: true })

/** The owners who joined a project. */
export const listFitmentCUsers = (data: { fitmentId: Id }) =>
  request<FitmentCUser[]>({ url: '/api/vorar/houseBuilding/listFitmentCUsers', method: 'POST', data })

/** `companyUserId` is the owner's `ccompanyUserId`. */
export const removeCUserFromFitment = (data: { fitmentId: Id; companyUserId: Id }) =>
  request({ url: '/api/vorar/houseBuilding/removeCUserFromFitment', method: 'POST', data, throttle: true })

/** Whether owners may join by scanning the project's code. */
export const toggleAllowCUserJoin = (data: { fitmentId: Id; allowCUserJoin: Flag }) =>
  request({ url: '/api/vorar/houseBuilding/toggleAllowCUserJoin', method: 'POST', data, throttle: true })

/** Refused with code 500 outside the allowed range; `abnormalPunchFitment` takes the same then. */
export const punchFitment = (data: PunchForm) =>
  request({ url: '/api/vorar/houseBuilding/punchFitment', method: 'POST', data, throttle: true })

export const abnormalPunchFitment = (data: PunchForm) =>
  request({ url: '/api/vorar/houseBuilding/abnormalPunchFitment', method: 'POST', data, throttle: true })

export const setFitmentPunchPoint = (data: {
  fitmentId: Id
  longitude: number | string
  latitude: number | string
  radius: number | string
}) => request({ url: '/api/vorar/houseBuilding/setFitmentPunchPoint', method: 'POST', data, throttle: true })

/** The punches of each day of a month, the current one unless given. */
export const getFitmentPunchCalendar = (data: { projectId: Id; year?: number; month?: number }) =>
  request<FitmentPunchDayCount[]>({ url: '/api/vorar/houseBuilding/getFitmentPunchCalendar', method: 'POST', data })

/** The punches of one day, "YYYY-MM-DD". */
export const listFitmentPunch = (params: { projectId: Id; date: string }) =>
  request<FitmentPunch[]>({ url: '/api/vorar/houseBuilding/listFitmentPunch', method: 'GET', params })

/** The members of a project. */
export const getFitmentWorkerCount = (data: { projectId: Id }) =>
  request<{ totalWorkerCount?: number; workerList?: ProjectWorker[] }>({
    url: '/api/vorar/houseBuilding/getFitmentWorkerCount',
    method: 'POST',
    data,
  })

/** Makes the project's group chat, or adds people to it when `roomNo` is given. */
export const createChatRoom = (data: {
  roomName: string
  avatar: string
  companyUserIdList: Id[]
  fitmentId: Id
  roomNo?: string
}) => request<{ roomNo: string }>({ url: '/api/derir/worker/createChatRoom', method: 'POST', data })

/** The company's renovation team. */
export const listWorker = () =>
  request<FitmentWorker[]>({ url: '/api/vorar/houseBuilding/listWorker', method: 'POST', data: {} })

export const updateWorkerRemark = (data: { workerId: Id; remark: string }) =>
  request({ url: '/api/vorar/houseBuilding/updateWorkerRemark', method: 'POST', data })

/** The workers of a task. */
export const listFitmentLeadersByInfoId = (params: { fitmentInfoId: Id }) =>
  request<TaskWorker[]>({ url: '/api/vorar/houseBuilding/listFitmentLeadersByInfoId', method: 'GET', params })

export const addWorkerToProject = (data: { fitmentInfoId: Id; companyUserId: Id }) =>
  request({ url: '/api/vorar/houseBuilding/addWorkerToProject', method: 'POST', data })

/** Takes a worker off a task; `id` is their place on it. */
export const removeFitmentLeader = (data: { id: Id }) =>
  request({ url: '/api/vorar/houseBuilding/removeWorkerFromProject', method: 'POST', data })

export const evaluateFitmentWorker = (data: {
  fitmentInfoId: Id
  workerCompanyUserId: Id
  score: number
  comment: string
}) => request({ url: '/api/vorar/houseBuilding/evaluateFitmentWorker', method: 'POST', data, throttle: true })

export const getFitmentWorkerEvaluationDetail = (params: { evaluationId: Id }) =>
  request<FitmentWorkerEvaluation>({
    url: '/api/vorar/houseBuilding/getFitmentWorkerEvaluationDetail',
    method: 'GET',
    params,
  })

/** The applications for the tasks of a project or for one task. This list counts with `pageNum`. */
export const listFitmentProjectApplyList = (data: {
  pageNum: number
  pageSize: number
  projectId?: Id
  fitmentInfoId?: Id
}) => request<FitmentTaskApply[]>({ url: '/api/vorar/houseBuilding/listFitmentProjectApplyList', method: 'POST', data })

export const getFitmentProjectApplyDetail = (data: { fitmentInfoId: Id }) =>
  request<FitmentTaskApply[]>({ url: '/api/vorar/houseBuilding/getFitmentProjectApplyDetail', method: 'POST', data })

export const updateFitmentProjectApplyStatus = (data: { id: Id; approvalStatus: 'PASS' | 'REJECT' }) =>
  request({ url: '/api/vorar/houseBuilding/updateFitmentProjectApplyStatus', method: 'POST', data })
