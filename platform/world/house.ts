import { nextId } from '../records'
import type { Code } from './dictionaries'
import { HouseFacts } from './houseFacts'
import type { Lock } from './locks'

export const SALE = '2'
export const RENT = '3'

/** The people of a house, by their role in the names of a record's fields. */
export const roleNames = { publish: '录房人', agreement: '收房人', agent: '代理人', transaction: '成交人', survey: '实勘人', key: '钥匙人' }
export type HouseRole = keyof typeof roleNames

/** What the people who maintain a house write about it besides. */
export const maintained = [
  'internalArea', 'commonStatus', 'heatingWay', 'propertyUsage', 'buildingStructure', 'viewingTime', 'schoolQuota', 'paymentRequirements', 'saleReason',
  'householdRegistration', 'mortgageStatus', 'readyToSign', 'bicycleParkingCondition', 'parkingCondition', 'garageCondition', 'tenantRequirement',
  'rentalMode', 'paymentMode', 'documentImg', 'powerOfAttorneyImg',
] as const

/** A house of a company: for sale, which makes it a consignment house, or for rent. */
export class House extends HouseFacts {
  id = nextId()
  houseType: typeof SALE | typeof RENT = SALE
  companyId = ''
  projectNo = ''
  /** Included, received by contract, sold. */
  projectStatus: 'INIT' | 'SIGNED' | 'COMPLETE_DEAL' = 'INIT'
  /** 1: on the shelf. */
  agentPublicFlag: 0 | 1 = 0
  /** 0 not offered, 1 offered, 2 sold or let, 3 deal closed. */
  houseStatus = '1'
  /** The renovation: not begun, under way, done. */
  buildingStatus: '' | 'INIT' | 'WAIT' | 'FINISH' = ''
  /** "0": not graded yet. */
  levelFlag = '0'
  score: number | null = null
  recommendBkFlag: 0 | 1 = 0
  recommendHzFlag: 0 | 1 = 0
  /** 1: other companies sell it too, and see it while it is offered. */
  cooperateFlag: 0 | 1 = 1
  agentType = ''
  source: 'COMPANY' | 'REFER' = 'COMPANY'
  /** The recommendation that it came from, and whether that still exists. */
  referHouseId = ''
  existReferHouseFlag: 0 | 1 = 0
  /** The holders of the roles: company-user ids. */
  people: Partial<Record<HouseRole, string>> = {}
  /** Agents who advertise it: company-user ids. */
  promoters: string[] = []
  ownerName = ''
  sex: Code = 1
  /** Numbers joined by ",". */
  ownerPhone = ''
  keyUploadRemark = ''
  keyUploadImgList: string[] = []
  navigateImgList: string[] = []
  lock: Lock | null = null
  sellerUnlockFlag: Code = ''
  commissionRecommendUser = ''
  commissionCompleteDeal = ''
  /** JSON text. */
  cooperateDesc = ''
  outlayPrice = 0
  viewNum = 0
  createTime = ''
  updateTime = ''
  agreementTime = ''
  constructionTime = ''
  agentTime = ''
  /** When it goes on sale. */
  bookedSaleTime = ''
  /** With the position of the door, where somebody has set it. */
  details: Partial<Record<(typeof maintained)[number] | 'villagePosX' | 'villagePosY' | 'villageAddress', Code>> = {}
}
