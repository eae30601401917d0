import { type Input, Refusal } from '../api'
import { flag, isSet, matches, mentions, nextId, timeText } from '../records'
import type { Files } from './files'
import type { Houses } from './houses'
import type { Member, Organisation } from './organisation'

const WEEK = 7 * 86_400_000

type Stage = 'INIT' | 'PUB' | 'ING' | 'SETTLE' | 'DRAW' | 'END' | 'DISCARD'

interface Prize {
  level: string
  prizeNum: number
  content: string
  /** A file id, or nothing. */
  prizeImgFileId: string
}

/** An agent who takes part, with what they have done for the activity's houses so far. */
export interface Participant {
  id: string
  companyUserId: string
  shareNum: number
  viewNum: number
  takeToSeeNum: number
}
type Work = Pick<Participant, 'shareNum' | 'viewNum' | 'takeToSeeNum'>

interface Winner {
  prizeLevel: string
  companyUserId: string
  winOrder: number
}

/** A lottery among agents who promote some of a company's houses until the deadline. */
export interface Activity {
  id: string
  companyId: string
  content: string
  /** What an agent has to reach; 0 asks for nothing. */
  joinMinShareNum: number
  joinMinViewNum: number
  joinMinTakeToSeeNum: number
  isDoubleChance: 0 | 1
  prizeList: Prize[]
  beginTime: string
  settleTime: string
  /** When the winners came in. */
  drawTime: string
  bannerFileIdList: string[]
  projectIdList: string[]
  /** What the company has decided; the rest is a matter of time. */
  decision: 'INIT' | 'PUB' | 'DISCARD'
  isDrawn: boolean
  winners: Winner[]
  participants: Participant[]
}

const stageNames: Record<Stage, string> = { INIT: '未发布', PUB: '未开始', ING: '进行中', SETTLE: '已截止', DRAW: '已开奖', END: '已结束', DISCARD: '已取消' }
const CHANGEABLE: Stage[] = ['INIT', 'PUB', 'ING', 'DRAW', 'DISCARD']

export function stageOf({ decision, beginTime, settleTime, isDrawn }: Activity): Stage {
  if (decision !== 'PUB') return decision
  const now = Date.now()
  if (now < Date.parse(beginTime)) return 'PUB'
  if (now < Date.parse(settleTime)) return 'ING'
  if (now >= Date.parse(settleTime) + WEEK) return 'END'
  return isDrawn ? 'DRAW' : 'SETTLE'
}

const hasSucceeded = (activity: Activity, { shareNum, viewNum, takeToSeeNum }: Participant): boolean =>
  shareNum >= activity.joinMinShareNum && viewNum >= activity.joinMinViewNum && takeToSeeNum >= activity.joinMinTakeToSeeNum

const count = (value: unknown): number => Math.max(0, Math.floor(Number(value)) || 0)

export function createActivities(files: Files, organisation: Organisation, houses: Houses) {
  /** Newest first. */
  const activities: Activity[] = []

  const find = (id: unknown, { companyId }: Member): Activity => {
    const activity = activities.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!activity) throw new Refusal('活动不存在或已删除')
    return activity
  }
  const assertStage = (activity: Activity, ...stages: Stage[]) => {
    const stage = stageOf(activity)
    if (!stages.includes(stage)) throw new Refusal(`活动${stageNames[stage]}，无法执行此操作`)
  }
  const succeeded = (activity: Activity) => activity.participants.filter((each) => hasSucceeded(activity, each))

  const personFields = (companyUserId: string) => {
    const { nickname, realName, avatar, phone } = organisation.person(companyUserId) ?? {}
    return { companyUserId, nickname, realName, avatar, phone }
  }
  const participantRecord = (activity: Activity) => (participant: Participant) =>
    ({ id: participant.id, ...personFields(participant.companyUserId), successFlag: flag(hasSucceeded(activity, participant)) })

  const readPrizes = (sent: unknown): Prize[] => {
    const prizes = ((sent ?? []) as Input[]).map(({ level, prizeNum, content, prizeImgFileId }) => ({
      level: String(level ?? ''), prizeNum: count(prizeNum), content: String(content ?? '').trim(), prizeImgFileId: files.take(prizeImgFileId)[0] ?? '',
    }))
    if (!prizes.length || prizes.some((prize) => !prize.level || !prize.content || !prize.prizeNum)) throw new Refusal('请完善活动奖品')
    return prizes
  }

  const add = (fields: Partial<Activity> & Pick<Activity, 'companyId'>): Activity => {
    const activity: Activity = {
      id: nextId(), content: '', joinMinShareNum: 0, joinMinViewNum: 0, joinMinTakeToSeeNum: 0, isDoubleChance: 0, prizeList: [], beginTime: '', settleTime: '',
      drawTime: '', bannerFileIdList: [], projectIdList: [], decision: 'INIT', isDrawn: false, winners: [], participants: [], ...fields,
    }
    activities.unshift(activity)
    return activity
  }

  return {
    all: activities,
    /** One that is under way, with many agents, and one that waits for its winners. */
    samples: {} as Record<'underWay' | 'closed', Activity>,
    find, add, participantRecord,

    record(activity: Activity, member: Member) {
      const { companyId: _, decision: __, isDrawn: ___, winners, participants, bannerFileIdList, projectIdList, prizeList, ...fields } = activity
      const total = (field: keyof Work) => participants.reduce((sum, each) => sum + each[field], 0)
      return {
        ...fields, stageStatus: stageOf(activity), bannerImgList: files.records(bannerFileIdList),
        houseZxdmList: projectIdList.flatMap((id) => houses.all.find((each) => each.id === id) ?? []).map((house) => houses.record(house, member)),
        prizeList: prizeList.map(({ prizeImgFileId, ...prize }) => ({
          ...prize, prizeImg: prizeImgFileId ? files.url(prizeImgFileId) : null, prizeImgFileId: prizeImgFileId || null,
        })),
        joinUserNum: participants.length, joinUserList: participants.slice(0, 6).map(({ companyUserId }) => ({ companyUserId, avatar: personFields(companyUserId).avatar })),
        successUserNum: succeeded(activity).length,
        totalShareNum: total('shareNum'), totalViewNum: total('viewNum'), totalTakeToSeeNum: total('takeToSeeNum'),
        prizeWinList: winners.map(({ prizeLevel, companyUserId }) => ({ ...personFields(companyUserId), prizeLevel })),
      }
    },
    list: (member: Member, input: Input) => activities.filter((each) =>
      each.companyId === member.companyId && matches(input.stageStatus, stageOf(each)) && mentions(input.content, each.content)),
    participants: (activity: Activity, input: Input) => activity.participants.filter((each) => {
      const { nickname, realName, phone } = personFields(each.companyUserId)
      return matches(input.successFlag, flag(hasSucceeded(activity, each))) && mentions(input.searchKeyword, nickname, realName, phone)
    }),

    save(member: Member, input: Input) {
      const known = isSet(input.id) ? find(input.id, member) : undefined
      if (known) assertStage(known, ...CHANGEABLE)
      const [beginTime, settleTime] = [input.beginTime, input.settleTime].map((time) => String(time ?? ''))
      if (!Date.parse(beginTime) || !Date.parse(settleTime)) throw new Refusal('请选择活动时间')
      if (Date.parse(settleTime) <= Date.parse(beginTime)) throw new Refusal('截止时间必须晚于开始时间')
      const content = String(input.content ?? '').trim()
      if (!content || content.length > 500) throw new Refusal('请填写500字以内的活动及奖励说明')
      const projectIdList = ((input.projectIdList ?? []) as unknown[]).map((id) => houses.editable(id, member).id)
      if (!projectIdList.length) throw new Refusal('请选择关联房源')
      const fields = {
        content, beginTime, settleTime, projectIdList, drawTime: String(input.drawTime ?? ''), isDoubleChance: flag(input.isDoubleChance),
        joinMinShareNum: count(input.joinMinShareNum), joinMinViewNum: count(input.joinMinViewNum), joinMinTakeToSeeNum: count(input.joinMinTakeToSeeNum),
        prizeList: readPrizes(input.prizeList), bannerFileIdList: files.take(input.bannerFileIdList),
      }
      if (known) Object.assign(known, fields)
      else add({ ...fields, companyId: member.companyId })
    },
    publish(activity: Activity) {
      assertStage(activity, 'INIT')
      if (Date.parse(activity.settleTime) <= Date.now()) throw new Refusal('活动截止时间已过，请先修改活动时间')
      activity.decision = 'PUB'
    },
    cancel(activity: Activity) {
      assertStage(activity, ...CHANGEABLE)
      activity.decision = 'DISCARD'
    },
    /** The winners, once and for all. Each prize goes to no more agents than it has pieces. */
    draw(activity: Activity, sent: unknown) {
      assertStage(activity, 'SETTLE')
      const winners = ((sent ?? []) as Input[]).map(({ prizeLevel, companyUserId, winOrder }) =>
        ({ prizeLevel: String(prizeLevel), companyUserId: String(companyUserId), winOrder: Number(winOrder) }))
      const qualified = new Set(succeeded(activity).map(({ companyUserId }) => companyUserId))
      if (winners.some(({ companyUserId }) => !qualified.has(companyUserId))) throw new Refusal('获奖人未完成全部活动要求')
      for (const level of new Set(winners.map(({ prizeLevel }) => prizeLevel))) {
        const pieces = activity.prizeList.filter((prize) => prize.level === level).reduce((sum, { prizeNum }) => sum + prizeNum, 0)
        if (winners.filter(({ prizeLevel }) => prizeLevel === level).length > pieces) throw new Refusal(`${level}的获奖人数超过奖品数量`)
      }
      Object.assign(activity, { winners, isDrawn: true, drawTime: timeText() })
    },
    /** The rows of the spreadsheet that the company downloads. */
    sheet(activity: Activity): (string | number)[][] {
      assertStage(activity, 'SETTLE')
      return [
        ['姓名', '昵称', '手机号', '公司', '分享次数', '曝光人数', '带看次数', '是否完成'],
        ...activity.participants.map((each) => {
          const { realName = '', nickname = '', phone = '', companyShortName = '' } = organisation.person(each.companyUserId) ?? {}
          return [realName, nickname, phone, companyShortName, each.shareNum, each.viewNum, each.takeToSeeNum, hasSucceeded(activity, each) ? '已完成' : '未完成']
        }),
      ]
    },

    /** An agent shares, is seen and leads viewings, by way of the mini-program. The first time they join. */
    promote(activity: Activity, companyUserId: string, work: Partial<Work>): void {
      let participant = activity.participants.find((each) => each.companyUserId === companyUserId)
      if (!participant) {
        participant = { id: nextId(), companyUserId, shareNum: 0, viewNum: 0, takeToSeeNum: 0 }
        activity.participants.push(participant)
      }
      for (const field of ['shareNum', 'viewNum', 'takeToSeeNum'] as const) participant[field] += work[field] ?? 0
    },
    /** Lets the time come for which a published activity waits: its start, its deadline, its end. */
    moveOn(activity: Activity): void {
      const now = timeText()
      const stage = stageOf(activity)
      if (stage === 'PUB') activity.beginTime = now
      if (stage === 'ING') activity.settleTime = now
      if (stage === 'SETTLE' || stage === 'DRAW') activity.settleTime = timeText(Date.now() - WEEK)
    },
  }
}

export type Activities = ReturnType<typeof createActivities>
