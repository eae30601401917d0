/*
 * Holds the renovation projects and leads each from INIT through PENDING to FINISH, and back to
 * PENDING if it is reopened. A step first checks the member's rights and the present status, then
 * changes the project, and then tells the house, so that both say the same. Lateness and progress
 * are not stored but worked out from times and tasks whenever a project is read. The array of
 * projects is shared with the other renovation modules, which search it and change the projects in
 * it directly.
 */
import { type Input, Refusal } from '../../api'
import { nextId, timeText } from '../../records'
import type { Files } from '../files'
import type { House } from '../house'
import type { createHouseFacts } from '../houseFacts'
import type { Houses } from '../houses'
import type { Member, Organisation } from '../organisation'
import type { FitmentCatalogue } from './catalogue'
import { type Stage, stagesOf, tasksOf } from './plan'

const DAY = 86_400_000

/**
 * OVERDUE has a name because it is shown, though no project stores it.
 */
const statusNames = { INIT: '未开工', PENDING: '进行中', FINISH: '已完工', OVERDUE: '已逾期' }
export type FitmentStatus = keyof typeof statusNames

/** The renovation of a house. Where the house is and what it looks like, the house says. */
export class Fitment {
  /**
   * Field values are made anew for each instance, so each project gets its own id, creation time
   * and empty lists.
   */
  id = nextId()
  companyId = ''
  houseId = ''
  /** As its manager left it: being late comes by itself. */
  status: Exclude<FitmentStatus, 'OVERDUE'> = 'INIT'
  createTime = timeText()
  /** Both are empty until it begins. */
  startTime = ''
  expectEndTime = ''
  finishTime = ''
  /**
   * The creator may manage the project just as its leader may, even after the leader has changed.
   */
  createCompanyUserId = ''
  leaderCompanyUserId = ''
  stages: Stage[] = []
  /** File ids. */
  mappingImgStrList: string[] = []
  layoutImgStrList: string[] = []
  effectImgStrList: string[] = []
  panoramaImgStrList: string[] = []
  kjlUrl = ''
  /** Whom the company looks for in public. */
  workerDemand: { name: string; count: number }[] = []
  fitmentRemark = ''
  /** 1: owners may join by scanning its code. */
  allowCUserJoin: 0 | 1 = 1
  chatRoomNo = ''
  /**
   * The coordinates and the radius are texts. While the radius is empty, Number makes it 0, and a
   * normal punch is refused.
   */
  punchLongitude = ''
  punchLatitude = ''
  /** Metres. */
  punchRadius = ''
}

/**
 * Kept between 0 and 100: 3 of 8 gives 38, and 12 days of a planned 10 give 100. A whole that is
 * 0, negative or NaN gives 0.
 */
const percent = (part: number, whole: number) => (whole > 0 ? Math.round(Math.min(1, Math.max(0, part / whole)) * 100) : 0)

/**
 * The comparison is between texts, so expectEndTime must be written in the format of timeText. At
 * the very second of the expected end the project is not late yet.
 */
export const statusOf = ({ status, expectEndTime }: Fitment): FitmentStatus => (status === 'PENDING' && expectEndTime < timeText() ? 'OVERDUE' : status)
/** How much of it is done, and how much of its time is gone. */
export function progressOf(fitment: Fitment) {
  const { startTime, expectEndTime, finishTime } = fitment
  const tasks = tasksOf(fitment)
  const finished = tasks.filter((each) => each.fitmentStatus === 'FINISH').length
  const start = Date.parse(startTime)
  // Finishing stops the clock; until then it runs to the present moment.
  const until = finishTime ? Date.parse(finishTime) : Date.now()
  // The first day counts from its first moment: one hour after the start gives 1 used day, 25
  // hours give 2. A start two days ahead would give -1, which is raised to 0. A project without
  // tasks is 0 percent finished.
  return {
    totalFitment: tasks.length, finishFitment: finished, finishPercent: percent(finished, tasks.length),
    usedDays: startTime ? Math.max(0, Math.floor((until - start) / DAY) + 1) : 0,
    usedPercent: startTime ? percent(until - start, Date.parse(expectEndTime) - start) : 0,
  }
}

export function createFitments(
  files: Files, organisation: Organisation, houses: Houses, facts: ReturnType<typeof createHouseFacts>, catalogue: FitmentCatalogue,
) {
  /** Newest first. */
  const fitments: Fitment[] = []
  // The first project of the house is its only one as long as projects come from create, which
  // refuses a second.
  const of = (house: House) => fitments.find((each) => each.houseId === house.id)

  /** A project of the member's company. */
  const find = (id: unknown, { companyId }: Member): Fitment => {
    // The id of another company's project gets the same refusal as an id that doesn't exist.
    const fitment = fitments.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!fitment) throw new Refusal('项目不存在')
    return fitment
  }
  // The company comes first: a manager elsewhere has no say, whatever his role there.
  const canManage = ({ companyId, leaderCompanyUserId, createCompanyUserId }: Fitment, member: Member): boolean =>
    companyId === member.companyId && ([leaderCompanyUserId, createCompanyUserId].includes(member.id) || organisation.isManager(member))
  // The project must be found before rights are checked, so a missing one is refused as missing
  // and not as forbidden.
  const managed = (id: unknown, member: Member): Fitment => {
    const fitment = find(id, member)
    if (!canManage(fitment, member)) throw new Refusal('您没有权限执行此操作')
    return fitment
  }
  /** The house says the same as its project. */
  const tellHouse = ({ houseId }: Fitment, member: Member, fields: Pick<House, 'buildingStatus'> & Partial<House>, what: string) => {
    // A project whose house is no longer in the list can still change its status; there is just no
    // house to tell.
    const house = houses.all.find((each) => each.id === houseId)
    if (house) houses.change(house, member, fields, 'STATUS', what)
  }
  return {
    all: fitments, of, find, managed,
    add(house: House, fields: Partial<Fitment>): Fitment {
      // The given fields come last, so a caller can set any of them, even those taken from the
      // house.
      const fitment = Object.assign(new Fitment(), { companyId: house.companyId, houseId: house.id }, fields)
      fitments.unshift(fitment)
      return fitment
    },
    /** Later changes to the template don't reach the project. */
    create(member: Member, { houseId, fitmentId, companyUserId }: Input): Fitment {
      const house = houses.editable(houseId, member)
      if (of(house)) throw new Refusal('该房源已有施工项目')
      const leader = organisation.member(companyUserId)
      // An unknown member gives undefined, which equals no company and is refused here too.
      if (leader?.companyId !== member.companyId) throw new Refusal('该成员不存在')
      // The template may be refused, so it is looked up before the house is changed; otherwise the
      // house would announce a project that doesn't exist. stagesOf makes new rows from it.
      const stages = stagesOf(catalogue.template(fitmentId, member))
      houses.change(house, member, { buildingStatus: 'INIT', constructionTime: timeText() }, 'STATUS', '创建了施工项目')
      // `this` is the returned object, so create has to be called as its method and not as a
      // detached function.
      return this.add(house, { stages, leaderCompanyUserId: leader.id, createCompanyUserId: member.id })
    },
    start(member: Member, { id, startTime, expectEndTime }: Input) {
      const fitment = managed(id, member)
      if (fitment.status !== 'INIT') throw new Refusal('项目已开始')
      // Put as a negation so that missing or unreadable times are refused too: they parse to NaN,
      // and a comparison with NaN is false. Equal times are refused as well.
      if (!(Date.parse(expectEndTime) > Date.parse(startTime))) throw new Refusal('结束时间必须晚于开始时间')
      Object.assign(fitment, { status: 'PENDING', startTime: String(startTime), expectEndTime: String(expectEndTime) })
      tellHouse(fitment, member, { buildingStatus: 'WAIT', constructionTime: fitment.startTime }, '开始了施工')
    },
    finish(member: Member, id: unknown) {
      const fitment = managed(id, member)
      // A late project is stored as PENDING and can be finished like others.
      if (fitment.status !== 'PENDING') throw new Refusal('只有施工中的项目可以完成')
      Object.assign(fitment, { status: 'FINISH', finishTime: timeText() })
      tellHouse(fitment, member, { buildingStatus: 'FINISH' }, '完成了施工')
    },
    reopen(member: Member, id: unknown) {
      const fitment = managed(id, member)
      if (fitment.status !== 'FINISH') throw new Refusal('项目尚未完工')
      // With finishTime empty the clock of progressOf runs on, and a project past its expected end
      // shows as late at once.
      Object.assign(fitment, { status: 'PENDING', finishTime: '' })
      tellHouse(fitment, member, { buildingStatus: 'WAIT' }, '撤回了完工')
    },
    changeLeader(member: Member, id: unknown, companyUserId: unknown) {
      const fitment = managed(id, member)
      const leader = organisation.member(companyUserId)
      if (leader?.companyId !== fitment.companyId) throw new Refusal('该成员不存在')
      fitment.leaderCompanyUserId = leader.id
    },
    /** Looks for workers in public, or ends that. */
    publish(member: Member, { houseFitmentId, workerDemand, fitmentRemark, fitmentPublicFlag }: Input) {
      const fitment = managed(houseFitmentId, member)
      // A missing flag counts as publishing; 0 or '0' ends it. This stands before the check of the
      // status, so a finished project can still be withdrawn.
      if (fitmentPublicFlag !== undefined && !Number(fitmentPublicFlag)) return void Object.assign(fitment, { workerDemand: [], fitmentRemark: '' })
      if (fitment.status === 'FINISH') throw new Refusal('已完成的项目无法公开')
      if (!workerDemand?.length) throw new Refusal('请选择工种')
      Object.assign(fitment, { workerDemand, fitmentRemark: String(fitmentRemark ?? '') })
    },
    saveFiles(member: Member, input: Input) {
      const fitment = find(input.id, member)
      if (fitment.status === 'FINISH') throw new Refusal('项目已完工，无法修改')
      const lists = ['mappingImgStrList', 'layoutImgStrList', 'effectImgStrList', 'panoramaImgStrList'] as const
      // The four lists are taken over before the project is touched, and each save replaces them
      // all, together with kjlUrl.
      const taken = lists.map((list) => [list, files.take(input[list])])
      Object.assign(fitment, Object.fromEntries(taken), { kjlUrl: String(input.kjlUrl ?? '') })
    },

    /** A project as lists show it. */
    row(fitment: Fitment) {
      const status = statusOf(fitment)
      const { id, houseId, createTime, startTime, expectEndTime } = fitment
      // Progress is worked out here at each call, and the address comes from the house, so neither
      // can go stale in the project.
      return { id, houseId, createTime, startTime, expectEndTime, status, statusName: statusNames[status], ...houses.address(houseId), ...progressOf(fitment) }
    },
    /** And as its own page does. */
    record(fitment: Fitment, member: Member) {
      // The underscored names only keep the plan, the finishing time and the company out of the
      // fields that are sent.
      const { stages: _, finishTime: __, companyId: ___, ...fields } = fitment
      const house = houses.all.find((each) => each.id === fitment.houseId)
      // Without a house these stay undefined, and the rest of the record is still given.
      const { villageAddress, imgStr } = house ? facts.record(house) : {}
      const { houseRoom, houseHall, houseToilet, houseArea, floorOn, floorTotal, lock } = house ?? {}
      const leader = organisation.person(fitment.leaderCompanyUserId)
      // The order matters: row comes after the fields, so the derived status replaces the stored
      // one, and the file records replace the lists of bare ids.
      return {
        ...fields, ...this.row(fitment), villageAddress, imgStr, houseRoom, houseHall, houseToilet, houseArea, floorOn, floorTotal, lock,
        nickname: leader?.nickname, phone: leader?.phone, avatar: leader?.avatar, editFlag: canManage(fitment, member) ? 1 : 0,
        mappingImgStrList: files.records(fitment.mappingImgStrList), layoutImgStrList: files.records(fitment.layoutImgStrList),
        effectImgStrList: files.records(fitment.effectImgStrList), panoramaImgStrList: files.records(fitment.panoramaImgStrList),
      }
    },
  }
}

export type Fitments = ReturnType<typeof createFitments>
