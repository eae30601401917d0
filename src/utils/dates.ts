import dayjs, { type Dayjs } from 'dayjs'

/** A time as the platform or a picker gives it: local text, milliseconds (also as text), or nothing. */
export type TimeValue = string | number | Date | null | undefined

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR
const YEAR_MONTH_DAY = 'YYYY-MM-DD'

/** Nothing for a value that is empty or no time. */
function readTime(value: TimeValue): Dayjs | undefined {
  if (!value) return undefined
  let time = value
  if (typeof value === 'string') {
    // With slashes every phone takes the text for local time; a "T" marks a text that says its zone itself.
    if (/^\d{13}$/.test(value)) time = Number(value)
    else if (!value.includes('T')) time = new Date(value.replace(/-/g, '/'))
  }
  const read = dayjs(time)
  return read.isValid() ? read : undefined
}

const format = (value: TimeValue, pattern: string): string => readTime(value)?.format(pattern) ?? ''

export const datestampToTime = (value: TimeValue): string => format(value, YEAR_MONTH_DAY)

export const timestampToTime = (value: TimeValue): string => format(value, 'YYYY-MM-DD HH:mm:ss')

export const timestampToTime2 = (value: TimeValue): string => format(value, 'YYYY-MM-DD HH:mm')

/** To the minute. A text that is no time is cut to the length of one. */
export const minuteText = (value: TimeValue): string => timestampToTime2(value) || String(value ?? '').slice(0, 16)

export const timestampToYMD = datestampToTime

export const getDate = (date: TimeValue): string => format(date, 'YYYY年MM月DD日 HH:mm:ss')

/** "2026年03月08日09时05分". */
export const spelledTime = (time: TimeValue): string => format(time, 'YYYY年MM月DD日HH时mm分')

/** "2026年03月08日 09时05分", also of a text that goes on with fractions of a second. */
export const noticeTime = (time: string | undefined): string => format(time?.split('.')[0], 'YYYY年MM月DD日 HH时mm分')

export const getNowDay = (date: Date = new Date()): string => format(date, YEAR_MONTH_DAY)

export const getSevenDaysAgo = (): string => dayjs().subtract(7, 'day').format(YEAR_MONTH_DAY)

export const getMonthAgo = (): string => dayjs().subtract(30, 'day').format(YEAR_MONTH_DAY)

/** "03月08日" of a text that begins with a whole date. */
export function getPreSaleTime(text: string | null | undefined): string {
  const [, month, day] = /^\d{4}[-/](\d{2})[-/](\d{2})/.exec(text ?? '') ?? []
  return month ? `${month}月${day}日` : ''
}

/** Whole days from start to end, a begun day counted; nothing when either is no time. */
export function getDays(start: TimeValue, end: TimeValue): number | '' {
  const from = readTime(start)
  const to = readTime(end)
  return from && to ? Math.ceil(to.diff(from) / DAY) : ''
}

/** Whole days from start to end, a begun one not counted. None when the end lies before the start, or either is no time. */
export function getFullDays(start: TimeValue, end: TimeValue): number {
  const from = readTime(start)
  const to = readTime(end)
  return from && to ? Math.max(0, Math.floor(to.diff(from) / DAY)) : 0
}

/** Whether a does not lie before b. */
export function YMD_daxiao(a: TimeValue, b: TimeValue): boolean {
  const first = readTime(a)
  const second = readTime(b)
  return !(first && second && first.isBefore(second))
}

export function isInFuture(value: TimeValue): boolean {
  return readTime(value)?.isAfter(dayjs()) ?? false
}

/** How long ago, for a week unless told otherwise; then the date. */
export function formatTime(value: TimeValue, days = 7): string {
  const time = readTime(value)
  if (!time) return ''
  const elapsed = dayjs().diff(time)
  if (elapsed < MINUTE) return '刚刚'
  if (elapsed < HOUR) return `${Math.floor(elapsed / MINUTE)}分钟前`
  if (elapsed < DAY) return `${Math.floor(elapsed / HOUR)}小时前`
  if (elapsed < days * DAY) return `${Math.floor(elapsed / DAY)}天前`
  return time.format(YEAR_MONTH_DAY)
}

/** As `formatTime`, but the whole first hour is "刚刚". */
export function formatTimeDifference(value: TimeValue): string {
  const text = formatTime(value)
  return text.endsWith('分钟前') ? '刚刚' : text
}
