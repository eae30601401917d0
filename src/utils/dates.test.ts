/*
 * Pins down how times are read, written and compared, with the clock stopped at one local noon so
 * that "now" is the same in every case. Expected texts and inputs are both built in local time,
 * which keeps the results independent of the machine's zone.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import {
  datestampToTime, formatTime, formatTimeDifference, getDate, getDays, getFullDays, getMonthAgo, getPreSaleTime, getSevenDaysAgo,
  timestampToTime, timestampToTime2, YMD_daxiao,
} from './dates'

/**
 * Months count from zero in this constructor: 2 is March.
 */
const NOW = new Date(2024, 2, 8, 12, 0, 0)

beforeEach(() => {
  vi.useFakeTimers()
  vi.setSystemTime(NOW)
})
afterEach(() => vi.useRealTimers())

describe('times as the platform and the pickers give them', () => {
  // One moment in five spellings. Only the last carries a "T", so it is parsed by its own zone and
  // then shown in local time.
  it.each([
    ['local text', '2024-03-08 07:05:09'],
    ['text with slashes', '2024/03/08 07:05:09'],
    ['milliseconds', new Date(2024, 2, 8, 7, 5, 9).getTime()],
    ['milliseconds as text', String(new Date(2024, 2, 8, 7, 5, 9).getTime())],
    ['text with its own zone', new Date(2024, 2, 8, 7, 5, 9).toISOString()],
  ])('reads %s as local time', (_, value) => {
    expect(timestampToTime(value)).toBe('2024-03-08 07:05:09')
    expect(timestampToTime2(value)).toBe('2024-03-08 07:05')
    expect(datestampToTime(value)).toBe('2024-03-08')
    expect(getDate(value)).toBe('2024年03月08日 07:05:09')
  })

  // JavaScript reads a hyphenated date without a time as UTC; the slashes put in by `readTime`
  // prevent that.
  it('reads a bare date as midnight here, not in Greenwich', () => {
    expect(timestampToTime('2024-03-08')).toBe('2024-03-08 00:00:00')
  })

  it.each(['', null, undefined, 'soon', '0000-00-00 00:00:00'])('writes nothing for %j', (value) => {
    expect(timestampToTime(value)).toBe('')
    expect(datestampToTime(value)).toBe('')
    expect(formatTime(value)).toBe('')
  })
})

// A day and one second is 1.00001 days and rounds up to 2. An end before the start gives a
// negative count.
it.each([
  ['2024-03-01 00:00:00', '2024-03-02 00:00:01', 2],
  ['2024-03-01', '2024-03-01', 0],
  ['2024-03-03', '2024-03-01', -2],
  ['', '2024-03-01', ''],
  ['2024-03-01', 'soon', ''],
])('counts the days from %j to %j', (start, end, days) => {
  expect(getDays(start, end)).toBe(days)
})

// From 10:00 on the 1st to 09:00 on the 15th is an hour short of 14 days, so 13.
it.each([
  ['2024-03-01 10:00:00', '2024-03-15 09:00:00', 13],
  ['2024-03-01', new Date(2024, 2, 2).getTime(), 1],
  ['2024-03-15', '2024-03-01', 0],
  ['', '2024-03-01', 0],
])('counts the full days from %j to %j', (start, end, days) => {
  expect(getFullDays(start, end)).toBe(days)
})

// February 2024 has 29 days: 30 days before 8 March is 7 February.
it('counts back over the end of a month', () => {
  expect(getSevenDaysAgo()).toBe('2024-03-01')
  expect(getMonthAgo()).toBe('2024-02-07')
})

const [MINUTE, HOUR, DAY] = [60, 3600, 86_400]

// Each limit belongs to the next unit: exactly 7 days already gives the date, one second less
// gives 6 days. A time slightly in the future counts as just now.
it.each([
  [-30, '刚刚', '刚刚'],
  [MINUTE - 1, '刚刚', '刚刚'],
  [90, '1分钟前', '刚刚'],
  [59 * MINUTE, '59分钟前', '刚刚'],
  [HOUR, '1小时前', '1小时前'],
  [23 * HOUR, '23小时前', '23小时前'],
  [DAY, '1天前', '1天前'],
  [7 * DAY - 1, '6天前', '6天前'],
  [7 * DAY, '2024-03-01', '2024-03-01'],
])('tells how long ago %i seconds are', (seconds, text, withoutMinutes) => {
  const time = NOW.getTime() - seconds * 1000
  expect(formatTime(time)).toBe(text)
  expect(formatTimeDifference(time)).toBe(withoutMinutes)
})

it('counts the days for as long as the caller wishes', () => {
  expect([29, 30].map((days) => formatTime(NOW.getTime() - days * DAY * 1000, 30))).toEqual(['29天前', '2024-02-07'])
})

// Month and day need two digits each, so "2024-3-8" gives nothing.
it.each([
  ['2024-03-08 09:30:00', '03月08日'],
  ['2024/12/01', '12月01日'],
  ['2024-3-8', ''],
  [null, ''],
])('takes the opening day out of %j', (text, day) => {
  expect(getPreSaleTime(text)).toBe(day)
})

it('compares two days', () => {
  expect(YMD_daxiao('2024-03-08', '2024-03-07')).toBe(true)
  expect(YMD_daxiao('2024-03-08', '2024-03-08')).toBe(true)
  expect(YMD_daxiao('2024-03-07', '2024-03-08')).toBe(false)
})
