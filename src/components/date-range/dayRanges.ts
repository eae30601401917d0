import dayjs from 'dayjs'

/** First and last day, both included: "YYYY-MM-DD". */
export type DayRange = [start: string, end: string]

export interface DayPreset {
  label: string
  range: DayRange
}

/** The text of a day. One beyond its month's end runs over into the next. Months count from 1. */
export const dayText = (year: number, month: number, day: number): string => dayjs(new Date(year, month - 1, day)).format('YYYY-MM-DD')

/** So many days up to today, which is one of them. */
export function lastDays(count: number, now: Date = new Date()): DayRange {
  const day = (offset: number) => dayText(now.getFullYear(), now.getMonth() + 1, now.getDate() + offset)
  return [day(1 - count), day(0)]
}

/** The periods that statistics are read for. A week runs from Monday to Sunday. */
export function dayPresets(now: Date = new Date()): DayPreset[] {
  const [year, month, day] = [now.getFullYear(), now.getMonth() + 1, now.getDate()]
  const fromToday = (days: number) => dayText(year, month, day + days)
  const monday = -((now.getDay() + 6) % 7)
  const today = fromToday(0)
  return [
    { label: '今日', range: [today, today] },
    { label: '昨日', range: [fromToday(-1), fromToday(-1)] },
    { label: '本周', range: [fromToday(monday), fromToday(monday + 6)] },
    { label: '上周', range: [fromToday(monday - 7), fromToday(monday - 1)] },
    { label: '本月', range: [dayText(year, month, 1), dayText(year, month + 1, 0)] },
    { label: '上月', range: [dayText(year, month - 1, 1), dayText(year, month, 0)] },
    { label: '近30天', range: [fromToday(-29), today] },
    { label: '近90天', range: [fromToday(-89), today] },
    { label: '近半年', range: [dayText(year, month - 6, day), today] },
  ]
}
