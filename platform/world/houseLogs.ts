import type { Input } from '../api'
import { daysAgo, nextId, page, timeText } from '../records'
import type { Files } from './files'
import type { Member, Organisation } from './organisation'

const typeNames = {
  CREATE: '录入房源', UPDATE: '修改房源', STATUS: '修改状态', ROLE: '变更角色', FOLLOW_UP: '跟进', VISIT_LANDLORD: '面访', UNLOCK: '带看开锁', SHARE: '分享',
  KEY: '上传钥匙', SURVEY: '上传实勘', GET_ADDRESS: '查看楼栋', GET_PHONE: '查看电话', DIALING: '拨打电话',
}
export type LogType = keyof typeof typeNames

/** Who asked where a house is and whom it belongs to. */
export const LOOK_UPS: LogType[] = ['GET_ADDRESS', 'GET_PHONE', 'DIALING']
export const CHANGES: LogType[] = ['CREATE', 'UPDATE', 'STATUS', 'ROLE', 'KEY', 'SURVEY']
/** What the pages call the follow-ups of a house. */
export const WORK: LogType[] = [...CHANGES, 'FOLLOW_UP', 'VISIT_LANDLORD']

export interface HouseLog {
  id: string
  /** A house, or a recommended one. */
  houseId: string
  logType: LogType
  companyUserId: string
  /** Plain text, or JSON text: `notes` of a follow-up, `unlockType` and `intentionLevel` of an opened door. */
  contentInfo: string
  /** File ids. */
  imgList: string[]
  /** 0: only the writer's company reads it. */
  publicFlag: 0 | 1
  createTime: string
}

/** How often and how long someone looked at a house. */
interface Visit {
  companyUserId: string
  eventNum: number
  /** Milliseconds. */
  stayDuration: number
  lastStayDuration: number
  lastVisitTime: string
}

/** What was done with the houses, newest first, and who looked at them. */
export function createHouseLogs(files: Files, organisation: Organisation) {
  const logs = new Map<string, HouseLog[]>()
  const visits = new Map<string, Visit[]>()

  const list = (houseId: string, types: LogType[] = WORK, reader?: Member): HouseLog[] => (logs.get(houseId) ?? []).filter((log) =>
    types.includes(log.logType) && (!reader || log.publicFlag || organisation.member(log.companyUserId)?.companyId === reader.companyId))

  const record = (log: HouseLog) => {
    const { imgList, publicFlag, ...fields } = log
    const member = organisation.member(log.companyUserId)
    const who = member && organisation.memberRecord(member)
    const imgStr = files.records(imgList)
    return {
      ...fields, logTypeName: typeNames[log.logType], imgStr, imgStrList: imgStr, houseProjectId: log.houseId,
      publishUserName: who && (who.realName || who.nickname), publishUserAvatar: who?.avatar, publishUserId: who?.userId,
      publishCompanyId: member?.companyId, viewCompanyId: publicFlag ? '0' : member?.companyId,
    }
  }
  const visitsOf = (houseId: string) => visits.get(houseId) ?? []

  return {
    list, record,
    add(houseId: string, logType: LogType, companyUserId: string, contentInfo = '', more: Partial<HouseLog> = {}): HouseLog {
      const log: HouseLog = { houseId, logType, companyUserId, contentInfo, imgList: [], publicFlag: 0, createTime: timeText(), ...more, id: nextId() }
      const known = logs.get(houseId) ?? []
      const later = known.filter((each) => each.createTime > log.createTime)
      logs.set(houseId, [...later, log, ...known.slice(later.length)])
      return log
    },
    since: (time: string) => [...logs.values()].flat().filter((log) => log.createTime >= time),
    find: (id: unknown) => [...logs.values()].flat().find((log) => log.id === String(id)),
    /** One page, with the number of the last seven days. */
    page(houseId: string, types: LogType[], reader: Member, input: Input) {
      const rows = list(houseId, types, reader)
      return { ...page(rows, input, record), totalSize7: rows.filter((log) => log.createTime >= daysAgo(7)).length }
    },
    /** The counts on a house's own record. */
    counts(houseId: string, reader: Member) {
      const [work, openings] = [list(houseId, WORK, reader), list(houseId, ['UNLOCK'], reader)]
      const recent = (rows: HouseLog[]) => rows.filter((log) => log.createTime >= daysAgo(7)).length
      return {
        logTotalSize: work.length, logTotalSize7: recent(work), takeToSeeTotalSize: openings.length, takeToSeeTotalSize7: recent(openings),
      }
    },
    visit(houseId: string, companyUserId: string, stayDuration: number, lastVisitTime = timeText()) {
      const known = visitsOf(houseId).find((each) => each.companyUserId === companyUserId)
      const visit = {
        companyUserId, eventNum: (known?.eventNum ?? 0) + 1, stayDuration: (known?.stayDuration ?? 0) + stayDuration, lastStayDuration: stayDuration, lastVisitTime,
      }
      visits.set(houseId, [visit, ...visitsOf(houseId).filter((each) => each !== known)])
    },
    /** When a member last looked at a house. */
    lastVisit: (houseId: string, member: Member) => visitsOf(houseId).find((each) => each.companyUserId === member.id)?.lastVisitTime ?? '',
    visitors: (houseId: string, input: Input) => page(visitsOf(houseId).flatMap(({ companyUserId, ...visit }) => {
      const member = organisation.member(companyUserId)
      if (!member) return []
      const { realName, nickname, avatar, companyShortName } = organisation.memberRecord(member)
      return [{ ...visit, visitorName: realName || nickname, visitorAvatar: avatar, visitorCompanyName: companyShortName }]
    }), input),
    remove: (houseId: string) => void (logs.delete(houseId), visits.delete(houseId)),
  }
}

export type HouseLogs = ReturnType<typeof createHouseLogs>
