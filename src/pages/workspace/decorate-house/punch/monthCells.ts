import type { FitmentPunchDayCount } from '@/api/renovation'
import { getNowDay } from '@/utils/dates'

export interface Month {
  year: number
  /** 1 to 12. */
  month: number
}

export interface DayCell {
  day: number
  /** "YYYY-MM-DD". */
  date: string
  isOtherMonth: boolean
  count: number
}

const DAYS_SHOWN = 42
const WEEK = 7

export function monthOf(date: string): Month {
  const [year, month] = date.split('-').map(Number)
  return { year, month }
}

export function monthBeside({ year, month }: Month, step: 1 | -1): Month {
  return monthOf(getNowDay(new Date(year, month - 1 + step, 1)))
}

/** Six weeks from the Sunday on which, or before which, a month begins. */
export function monthCells({ year, month }: Month, counts: readonly FitmentPunchDayCount[]): DayCell[] {
  const before = new Date(year, month - 1, 1).getDay()
  return Array.from({ length: DAYS_SHOWN }, (_, index) => {
    const time = new Date(year, month - 1, index + 1 - before)
    const day = time.getDate()
    const isOtherMonth = time.getMonth() !== month - 1
    return { day, date: getNowDay(time), isOtherMonth, count: (!isOtherMonth && counts.find((each) => each.day === day)?.count) || 0 }
  })
}

/** The week with a day, or the first one when the day is not among them. */
export function weekWith(date: string, cells: readonly DayCell[]): DayCell[] {
  const start = Math.floor(Math.max(0, cells.findIndex((cell) => cell.date === date)) / WEEK) * WEEK
  return cells.slice(start, start + WEEK)
}
