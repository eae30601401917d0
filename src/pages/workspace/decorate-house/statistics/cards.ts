import type { FitmentStatistics } from '@/api/renovation'
import type { ProjectFilter } from '../statisticsFilter'

/** A number of projects, and what finds them in the list. */
export interface ProjectCount {
  label: string
  field: keyof FitmentStatistics
  filter: ProjectFilter
  /** Of the number. */
  color?: string
  /** Of a mark before the label. */
  mark?: string
}

export interface StatisticsCard {
  title: string
  /** The share of projects where it was done today, in percent. */
  rate?: keyof FitmentStatistics
  /** How often it was done today. */
  total?: { label: string; field: keyof FitmentStatistics }
  sections: { title?: string; counts: ProjectCount[] }[]
}

const GREY = '#909399'
const BLUE = '#3072F6'
const GREEN = '#67C23A'
const ORANGE = '#FF8800'
const RED = '#F56C6C'

export const statisticsCards: StatisticsCard[] = [
  {
    title: '项目状态',
    sections: [{
      counts: [
        { label: '未开工', field: 'initCount', filter: { statusList: ['INIT'] }, color: GREY },
        { label: '进行中', field: 'pendingCount', filter: { statusList: ['PENDING'] }, color: BLUE },
        { label: '已完工', field: 'finishCount', filter: { statusList: ['FINISH'] }, color: GREEN },
        { label: '已逾期', field: 'overdueCount', filter: { statusList: ['OVERDUE'] }, color: RED },
      ],
    }],
  },
  {
    title: '预警提醒',
    sections: [{
      counts: [
        { label: '即将逾期', field: 'willOverdueCount', filter: { scheduleAlertType: 'WILL_OVERDUE' } },
        { label: '进度异常', field: 'progressAbnormalCount', filter: { scheduleAlertType: 'PROGRESS_ABNORMAL' } },
        { label: '待审核', field: 'waitAuditTaskCount', filter: { taskFilterType: 'WAIT_AUDIT' } },
        { label: '已驳回', field: 'rejectedTaskCount', filter: { taskFilterType: 'REJECTED' } },
      ],
    }],
  },
  {
    title: '今日跟进',
    rate: 'todayFollowRate',
    total: { label: '总跟进次数', field: 'todayFollowTotalCount' },
    sections: [{
      counts: [
        { label: '今日已跟进项目', field: 'todayFollowedProjectCount', filter: { followFilterType: 'TODAY_FOLLOWED' } },
        { label: '今日未跟进项目', field: 'todayNotFollowedProjectCount', filter: { followFilterType: 'TODAY_NOT_FOLLOWED' } },
        { label: '连续3天未跟进', field: 'notFollowed3DaysCount', filter: { followFilterType: 'NOT_FOLLOWED_3DAYS' } },
        { label: '连续7天未跟进', field: 'notFollowed7DaysCount', filter: { followFilterType: 'NOT_FOLLOWED_7DAYS' } },
      ],
    }],
  },
  {
    title: '今日打卡',
    rate: 'todayPunchRate',
    total: { label: '总打卡次数', field: 'todayPunchTotalCount' },
    sections: [{
      counts: [
        { label: '今日已打卡项目', field: 'todayPunchedProjectCount', filter: { punchFilterType: 'TODAY_PUNCHED' } },
        { label: '今日未打卡项目', field: 'todayNotPunchedProjectCount', filter: { punchFilterType: 'TODAY_NOT_PUNCHED' } },
        { label: '连续3天未打卡', field: 'notPunched3DaysCount', filter: { punchFilterType: 'NOT_PUNCHED_3DAYS' } },
        { label: '连续7天未打卡', field: 'notPunched7DaysCount', filter: { punchFilterType: 'NOT_PUNCHED_7DAYS' } },
      ],
    }],
  },
  {
    title: '时间维度',
    sections: [
      {
        title: '新增项目',
        counts: [
          { label: '今日', field: 'todayNewCount', filter: { createTimeRange: 'TODAY' } },
          { label: '本周', field: 'weekNewCount', filter: { createTimeRange: 'THIS_WEEK' } },
          { label: '本月', field: 'monthNewCount', filter: { createTimeRange: 'THIS_MONTH' } },
        ],
      },
      {
        title: '完工项目',
        counts: [
          { label: '本周', field: 'weekFinishCount', filter: { createTimeRange: 'THIS_WEEK', statusList: ['FINISH'] } },
          { label: '本月', field: 'monthFinishCount', filter: { createTimeRange: 'THIS_MONTH', statusList: ['FINISH'] } },
        ],
      },
    ],
  },
  {
    title: '完成度分布',
    sections: [{
      counts: [
        { label: '0-30%', field: 'finish0to30Count', filter: { minFinishPercent: 0, maxFinishPercent: 30 }, mark: RED },
        { label: '30-60%', field: 'finish30to60Count', filter: { minFinishPercent: 30, maxFinishPercent: 60 }, mark: ORANGE },
        { label: '60-90%', field: 'finish60to90Count', filter: { minFinishPercent: 60, maxFinishPercent: 90 }, mark: BLUE },
        { label: '90-100%', field: 'finish90to100Count', filter: { minFinishPercent: 90, maxFinishPercent: 100 }, mark: GREEN },
      ],
    }],
  },
]
