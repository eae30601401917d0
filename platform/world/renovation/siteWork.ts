/*
 * Records what happens on building sites: written records, punches and the owners who follow a
 * project. Records and punches lie in maps by project id, newest added first, and owners in one
 * flat list. Writing goes through the plans to find a task, or through the projects to find a
 * site, and both refuse what is not the member's. A record starts out hidden; publishing gives it
 * a second id, under which the owner's side sees it, and withdrawing takes that id away again.
 */
import { type Input, Refusal } from '../../api'
import { isSet, nextId, timeText } from '../../records'
import type { Contacts } from '../contacts'
import type { Files } from '../files'
import type { Member } from '../organisation'
import { metresBetween } from '../places'
import type { FitmentPlans, Stage } from './plan'
import { type Fitment, type Fitments, statusOf } from './projects'

/** By this number the mini-program names itself; everybody else punches in with the app. */
const MINI_PROGRAM = 100011
const APP = 100005

/**
 * Keyed by the name of the stage, so a stage with another name gets the grey from `kind`.
 */
const stageColours: Record<string, string> = {
  水电改造: '#1890FF', 墙面处理: '#52C41A', 地面施工: '#FA8C16', 木工制作: '#722ED1', 油漆施工: '#13C2C2', 安装工程: '#F5222D', 验收阶段: '#52C41A',
}

/** What somebody wrote down on a task. */
export interface SiteRecord {
  id: string
  fitmentId: string
  /**
   * The task may since have been removed from the plan, while the record stays.
   */
  taskId: string
  companyUserId: string
  contentInfo: string
  /** File ids. */
  imgStrList: string[]
  createTime: string
  /** The id of what the owner's side sees; empty while it is hidden. */
  publicId: string
}

export interface Punch {
  id: string
  fitmentId: string
  companyUserId: string
  client: typeof MINI_PROGRAM | typeof APP
  /** 2: outside the circle. */
  type: 1 | 2
  punchTime: string
  address: string
  longitude: string
  latitude: string
}

interface Owner {
  id: string
  fitmentId: string
  /** A user of the mini-program. */
  ccompanyUserId: string
  /**
   * Whoever led the project when the owner joined; a later change of leader doesn't alter it.
   */
  inviteCompanyUserId: string
  joinTime: string
}

/** What happens on the building sites: records, punches, and the owners who look on. */
export function createSiteWork(files: Files, contacts: Contacts, fitments: Fitments, plans: FitmentPlans) {
  /** Newest first, by project. */
  const records = new Map<string, SiteRecord[]>()
  const punches = new Map<string, Punch[]>()
  const owners: Owner[] = []

  // The empty list for a project without records is not kept in the map, so additions must go
  // through `add`.
  const recordsOf = (fitment: Fitment) => records.get(fitment.id) ?? []
  const punchesOf = (fitment: Fitment) => punches.get(fitment.id) ?? []

  const add = (fields: Omit<SiteRecord, 'id' | 'createTime' | 'publicId'> & Partial<SiteRecord>): SiteRecord => {
    // A caller may set createTime and publicId, but the id is always new.
    const record: SiteRecord = { createTime: timeText(), publicId: '', ...fields, id: nextId() }
    // A new array is stored each time, so a list that was handed out earlier doesn't grow while
    // somebody goes through it.
    records.set(record.fitmentId, [record, ...(records.get(record.fitmentId) ?? [])])
    return record
  }
  const addPunch = (fields: Omit<Punch, 'id' | 'punchTime'> & Partial<Punch>): Punch => {
    const punch: Punch = { punchTime: timeText(), ...fields, id: nextId() }
    punches.set(punch.fitmentId, [punch, ...(punches.get(punch.fitmentId) ?? [])])
    return punch
  }
  const writer = (companyUserId: string) => {
    // For somebody who is not among the contacts both fields are undefined, and the record is
    // shown without a name.
    const { nickname, avatar } = contacts.find(companyUserId) ?? {}
    return { nickname, avatar }
  }
  const kind = ({ type }: Stage) => ({ logTypeName: type.fitmentName, tagColor: stageColours[type.fitmentName] ?? '#666666' })

  const assertInside = (fitment: Fitment, { longitude, latitude }: Input) => {
    const centre = { posX: fitment.punchLongitude, posY: fitment.punchLatitude }
    // An empty radius becomes 0 and is refused here, before any distance is measured from a centre
    // that was never set.
    if (!(Number(fitment.punchRadius) > 0)) throw new Refusal('请先设置打卡点')
    // The rim still counts as inside: with a radius of 200, a distance of 200 metres passes and
    // 201 does not.
    if (metresBetween(centre, { posX: longitude, posY: latitude }) > Number(fitment.punchRadius)) throw new Refusal('未在允许的打卡范围内，无法打卡')
  }
  const punchIn = (fitment: Fitment, companyUserId: string, client: Punch['client'], isAbnormal: boolean, { longitude, latitude, address }: Input) => {
    // statusOf is asked, not the stored status, so a late project is refused here along with those
    // not begun or finished.
    if (statusOf(fitment) !== 'PENDING') throw new Refusal('当前项目状态不可打卡')
    if (!isSet(longitude) || !isSet(latitude)) throw new Refusal('定位失败')
    // An abnormal punch skips the circle, and so needs no punch point; it is marked with type 2.
    // It still needs a position.
    if (!isAbnormal) assertInside(fitment, { longitude, latitude })
    return addPunch({
      fitmentId: fitment.id, companyUserId, client, type: isAbnormal ? 2 : 1,
      longitude: String(longitude), latitude: String(latitude), address: String(address ?? ''),
    })
  }

  return {
    recordsOf, punchesOf, add, addPunch,

    /** A new record is hidden from the owner, whatever the form says. */
    write(member: Member, { logType, contentInfo, imgStrList }: Input) {
      // logType carries the id of a task here; it is stored as taskId below. A task of another
      // company is refused as missing.
      const { fitment } = plans.findTask(logType, member.companyId)
      if (!contentInfo) throw new Refusal('请填写施工内容')
      add({ fitmentId: fitment.id, taskId: String(logType), companyUserId: member.id, contentInfo: String(contentInfo), imgStrList: files.take(imgStrList) })
    },
    listRecords(member: Member, taskId: unknown) {
      const { fitment, stage } = plans.findTask(taskId, member.companyId)
      // The public id is not passed on, only whether there is one.
      return recordsOf(fitment).filter((each) => each.taskId === String(taskId)).map(({ companyUserId, publicId, imgStrList, ...fields }) => ({
        ...fields, ...writer(companyUserId), ...kind(stage), imgStrList: files.records(imgStrList), isPublicToUser: Boolean(publicId),
      }))
    },
    publish(member: Member, fitmentId: unknown, ids: unknown[]) {
      // Ids that are not found in this project are passed over, as long as at least one is. They
      // are compared as texts, so the number 5 matches '5'.
      const chosen = recordsOf(fitments.find(fitmentId, member)).filter((each) => ids.map(String).includes(each.id))
      if (!chosen.length) throw new Refusal('日志不存在')
      // A record that is public already keeps its public id, so publishing it again doesn't change
      // what the owner's side refers to. After a withdrawal it gets a new one.
      chosen.forEach((each) => (each.publicId ||= nextId()))
    },
    /** Named by its public entry, or by its project and its own id. */
    withdraw(member: Member, { id, originalLogId }: Input) {
      // The project isn't known yet, so all of them are searched. Hidden records are passed over,
      // so withdrawing twice is refused the second time.
      const record = [...records.values()].flat().find((each) => each.publicId && (isSet(id) ? each.publicId === String(id) : each.id === String(originalLogId)))
      if (!record) throw new Refusal('日志不存在')
      // Called only for its refusal when the project isn't the member's company's, so it must
      // stand before the record is changed.
      fitments.find(record.fitmentId, member)
      record.publicId = ''
    },
    publicRecords: (fitment: Fitment): SiteRecord[] => recordsOf(fitment).filter((each) => each.publicId),
    publicRecord({ taskId, fitmentId, publicId, companyUserId, contentInfo, createTime, imgStrList }: SiteRecord) {
      const fitment = fitments.all.find((each) => each.id === fitmentId)
      // Looked up in the plan as it is now. If the task or the project is gone, the name falls
      // back to the general one below.
      const stage = fitment?.stages.find((each) => each.tasks.some((task) => task.id === taskId))
      const name = stage?.type.fitmentName ?? '其他'
      // The id given out is the public one; the record's own id is left out.
      return {
        id: publicId, ...writer(companyUserId), contentInfo, createTime, logType: name, logTypeName: name,
        imgStrList: files.records(imgStrList).map((each) => ({ ...each, id: each.fileId })),
      }
    },

    setPunchPoint(member: Member, { fitmentId, longitude, latitude, radius }: Input) {
      const fitment = fitments.find(fitmentId, member)
      // isSet is asked as well because Number turns null into 0, which would pass as finite.
      if (!(Number(radius) > 0) || ![longitude, latitude].every((each) => isSet(each) && Number.isFinite(Number(each)))) throw new Refusal('请填写完整')
      // Kept as texts, as the project's fields are. Punches made earlier keep the type they were
      // given.
      Object.assign(fitment, { punchLongitude: String(longitude), punchLatitude: String(latitude), punchRadius: String(radius) })
    },
    punch: (member: Member, input: Input, isAbnormal = false) => void punchIn(fitments.find(input.projectId, member), member.id, APP, isAbnormal, input),
    /** As a worker does without the app. */
    punchByMiniProgram: (fitment: Fitment, companyUserId: string, point: { longitude: string; latitude: string }) => punchIn(fitment, companyUserId, MINI_PROGRAM, false, point),
    // The worker's id is replaced by the nickname and avatar, and the project's id is dropped.
    punchRecord: ({ companyUserId, fitmentId: _, ...fields }: Punch) => ({ ...fields, ...writer(companyUserId) }),
    /** How many there were on each day of a month, the current one unless asked otherwise. */
    calendar(fitment: Fitment, { year, month }: Input) {
      // Both year and month are needed, or the current month is taken. Month 3 has to become '03',
      // because it is matched against the beginning of the stored text.
      const wanted = isSet(year) && isSet(month) ? `${year}-${String(month).padStart(2, '0')}` : timeText().slice(0, 7)
      const days = new Map<number, number>()
      for (const { punchTime } of punchesOf(fitment).filter((each) => each.punchTime.startsWith(wanted))) {
        // The characters at 8 and 9 are the day of the month: '07' becomes 7.
        const day = Number(punchTime.slice(8, 10))
        days.set(day, (days.get(day) ?? 0) + 1)
      }
      // Three punches on the 7th give day 7 with count 3. Days without punches are left out, and
      // the days come in the order of the punches, not sorted.
      return [...days].map(([day, count]) => ({ day, count }))
    },

    owners: (fitment: Fitment) => owners.filter((each) => each.fitmentId === fitment.id).map(({ ccompanyUserId, inviteCompanyUserId, ...fields }) => {
      const { nickname, avatar, phone } = contacts.person(ccompanyUserId)
      return { ...fields, ccompanyUserId, nickname, avatar, phone, inviteNickname: contacts.find(inviteCompanyUserId)?.nickname ?? '' }
    }),
    /** An owner scans the project's code. */
    join(fitment: Fitment, ccompanyUserId: string, joinTime = timeText()) {
      if (!fitment.allowCUserJoin) throw new Refusal('当前项目未开启扫码加入')
      // Scanning the code again changes nothing and raises no refusal; the first joinTime stays.
      // In a closed project even an owner who has joined is refused, as that check comes first.
      if (owners.some((each) => each.fitmentId === fitment.id && each.ccompanyUserId === ccompanyUserId)) return
      owners.push({ id: nextId(), fitmentId: fitment.id, ccompanyUserId, inviteCompanyUserId: fitment.leaderCompanyUserId, joinTime })
    },
    removeOwner(fitment: Fitment, ccompanyUserId: unknown) {
      const index = owners.findIndex((each) => each.fitmentId === fitment.id && each.ccompanyUserId === String(ccompanyUserId))
      // This has to stop a -1, because splice would count it from the end and remove the last
      // owner in the list.
      if (index < 0) throw new Refusal('该房东已不在项目中')
      owners.splice(index, 1)
    },
  }
}

export type SiteWork = ReturnType<typeof createSiteWork>
