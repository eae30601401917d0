import { expect, it } from 'vitest'
import { monthBeside, monthCells, weekWith } from './monthCells'

const ends = (dates: { date: string }[]) => [dates[0].date, dates.at(-1)!.date]

it.each([
  ['a month that begins on a Sunday', { year: 2026, month: 2 }, ['2026-02-01', '2026-03-14'], 28],
  ['a month that begins on a Saturday', { year: 2026, month: 8 }, ['2026-07-26', '2026-09-05'], 31],
  ['the end of a year', { year: 2026, month: 12 }, ['2026-11-29', '2027-01-09'], 31],
])('shows six weeks of %s', (_, month, expected, days) => {
  const cells = monthCells(month, [{ day: 1, count: 3 }])
  expect([cells.length, ...ends(cells)]).toEqual([42, ...expected])
  expect(cells.filter((cell) => !cell.isOtherMonth)).toHaveLength(days)
  expect(cells.filter((cell) => cell.count).map((cell) => cell.date)).toEqual([`${month.year}-${String(month.month).padStart(2, '0')}-01`])
})

it('finds the week of a day, also of the month before, and else the first', () => {
  const cells = monthCells({ year: 2027, month: 1 }, [])
  expect(ends(weekWith('2027-01-20', cells))).toEqual(['2027-01-17', '2027-01-23'])
  expect(ends(weekWith('2026-12-31', cells))).toEqual(['2026-12-27', '2027-01-02'])
  expect(ends(weekWith('2026-05-01', cells))).toEqual(['2026-12-27', '2027-01-02'])
})

it('goes from December to January and back', () => {
  expect(monthBeside({ year: 2026, month: 12 }, 1)).toEqual({ year: 2027, month: 1 })
  expect(monthBeside({ year: 2027, month: 1 }, -1)).toEqual({ year: 2026, month: 12 })
})
