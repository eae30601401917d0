import type { FitmentQuery } from '@/api/renovation'
import type { PageQuery } from '@/api/types'
import { keepForSession } from '@/utils/sessionRecords'
import { readStored, removeStored } from '@/utils/storage'

/** What narrows the list of projects down, as its request takes it. */
export type ProjectFilter = Omit<FitmentQuery, keyof PageQuery>

const KEY = 'statisticsFilter'

/** Leaves what a figure of the statistics counts for the list, which takes it when it shows again. */
export const handToList = (filter: ProjectFilter): boolean => keepForSession(KEY, filter)

export function takeHandedFilter(): ProjectFilter | undefined {
  const filter = readStored<ProjectFilter | undefined>(KEY, undefined)
  if (filter) removeStored(KEY)
  return filter
}

const names: Partial<Record<keyof ProjectFilter, Record<string, string>>> = {
  filterType: { COMPANY: '公司统计', PERSONAL: '个人统计' },
  statusList: { INIT: '未开工', PENDING: '进行中', FINISH: '已完工', OVERDUE: '已逾期' },
  followFilterType: { TODAY_FOLLOWED: '今日已跟进', TODAY_NOT_FOLLOWED: '今日未跟进', NOT_FOLLOWED_3DAYS: '连续3天未跟进', NOT_FOLLOWED_7DAYS: '连续7天未跟进' },
  punchFilterType: { TODAY_PUNCHED: '今日已打卡', TODAY_NOT_PUNCHED: '今日未打卡', NOT_PUNCHED_3DAYS: '连续3天未打卡', NOT_PUNCHED_7DAYS: '连续7天未打卡' },
  scheduleAlertType: { WILL_OVERDUE: '即将逾期', OVERDUE: '已逾期', PROGRESS_ABNORMAL: '进度异常' },
  taskFilterType: { WAIT_AUDIT: '待审核任务', REJECTED: '已驳回任务' },
  createTimeRange: { TODAY: '今日新增', THIS_WEEK: '本周新增', THIS_MONTH: '本月新增' },
}

/** "个人统计 · 连续3天未跟进" */
export function filterText(filter: ProjectFilter): string {
  const { minFinishPercent: lowest, maxFinishPercent: highest } = filter
  const parts = Object.entries(names).map(([field, values]) => values[String([filter[field as keyof ProjectFilter]].flat()[0])])
  if (lowest !== undefined && highest !== undefined) parts.push(`完成度 ${lowest}%-${highest}%`)
  return parts.filter(Boolean).join(' · ')
}
