import dayjs from 'dayjs'
import type { Activity } from '@/api/activity'

interface StageStatus {
  name: string
  bgColor: string
}

const GREY = '#8C8C8C'
const stages: Record<string, StageStatus & { text: string; until?: 'beginTime' | 'settleTime' }> = {
  INIT: { name: '未发布', bgColor: GREY, text: '活动还未发布' },
  PUB: { name: '未开始', bgColor: '#1890FF', text: '距离开始还有', until: 'beginTime' },
  ING: { name: '进行中', bgColor: '#52C41A', text: '距离截止还有', until: 'settleTime' },
  SETTLE: { name: '已截止', bgColor: '#F5222D', text: '活动已截止' },
  DRAW: { name: '已开奖', bgColor: '#722ED1', text: '活动已开奖' },
  END: { name: '已结束', bgColor: '#FAAD14', text: '活动已结束' },
  DISCARD: { name: '已取消', bgColor: GREY, text: '活动已取消' },
}

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

/** "2天0小时5分钟" until then. */
function countdown(time: string | undefined): string {
  const left = dayjs(time).diff()
  if (!(left > 0)) return '已结束'
  const [days, hours, minutes] = [left / DAY, (left % DAY) / HOUR, (left % HOUR) / MINUTE].map(Math.floor)
  if (days) return `${days}天${hours}小时${minutes}分钟`
  return hours ? `${hours}小时${minutes}分钟` : `${minutes}分钟`
}

/** The badge of an activity. */
export function stageStatusTranslate(status: string | undefined): StageStatus {
  const { name, bgColor } = stages[status ?? ''] ?? { name: '', bgColor: GREY }
  return { name, bgColor }
}

/** The badge, and how long it is until the activity's next step. */
export function statusTimeTranslate(status: string | undefined, activity: Pick<Activity, 'beginTime' | 'settleTime'>): StageStatus & { text: string } {
  const { text = '', until } = stages[status ?? ''] ?? {}
  return { ...stageStatusTranslate(status), text: until ? text + countdown(activity[until]) : text }
}
