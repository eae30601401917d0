import type { MarketDay } from '@/api/consignmentHouse'
import type { ChartData } from './drawChart'

const series = [
  { name: '分享数量', field: 'shareNum', color: '#3072F6' },
  { name: '访客次数', field: 'shareLogNum', color: '#24A360' },
  { name: '带看次数', field: 'takeToSeeNum', color: '#2D4782' },
] as const

/** As many positions as can be told apart on a phone. */
const MOST_POSITIONS = 31
/** So many days stand together, or about as many, where there are more. */
const SPANS = [1, 7, 30, 90, 365]

/** Days in groups of one size, no more than can be told apart: a shorter last one would look like a slump. */
export function groupDays<Day>(days: readonly Day[]): Day[][] {
  const span = SPANS.find((size) => days.length / size <= MOST_POSITIONS) ?? days.length / MOST_POSITIONS
  const count = Math.round(days.length / span)
  const start = (index: number) => Math.round((index * days.length) / count)
  return Array.from({ length: count }, (_, index) => days.slice(start(index), start(index + 1)))
}

/** The company's marketing day by day. Of a long period, weeks or months are added up: a year would be a blur. */
export function marketChart(days: MarketDay[]): ChartData {
  const groups = groupDays(days)
  return {
    labels: groups.map(([first]) => first.time ?? ''),
    titles: groups.map((group) => [...new Set([group[0].time, group[group.length - 1].time])].join(' 至 ')),
    series: series.map(({ name, field, color }) => ({
      name, color, values: groups.map((group) => group.reduce((sum, day) => sum + Number(day[field] || 0), 0)),
    })),
  }
}
