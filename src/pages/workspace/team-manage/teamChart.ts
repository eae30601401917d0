import dayjs from 'dayjs'
import type { TeamStats } from '@/api/consignmentHouse'
import type { ChartData } from '@/components/chart/drawChart'
import { groupDays } from '@/components/chart/marketChart'
import type { DayRange } from '@/components/date-range/dayRanges'

function daysOf([start, end]: DayRange): string[] {
  const days = []
  for (let day = dayjs(start); !day.isAfter(end); day = day.add(1, 'day')) days.push(day.format('YYYY-MM-DD'))
  return days
}

/** How large the team was on each day of a range; of a long one, at the end of each week or month. */
export function teamChart(range: DayRange, rows?: TeamStats['dataList']): ChartData {
  const sizes = new Map(rows?.map(({ statDate, sellerNum }) => [statDate, Number(sellerNum) || 0]))
  const days = groupDays(daysOf(range)).map((group) => group[group.length - 1])
  return {
    labels: days.map((day) => dayjs(day).format('M/D')),
    series: [{ name: '团队总数', color: '#4C6DFE', values: days.map((day) => sizes.get(day) ?? 0) }],
  }
}
