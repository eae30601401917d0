/** What every area does with its records: ids, times, and lists that are searched, sorted and paged. */
import type { Input } from './api'

let lastId = 100_000
export const nextId = (): string => String(++lastId)

/** "YYYY-MM-DD HH:mm:ss", local time. */
export function timeText(time: Date | number = Date.now()): string {
  const date = new Date(time)
  const two = (value: number) => String(value).padStart(2, '0')
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-')
  return `${day} ${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`
}

export const daysAgo = (days: number): string => timeText(Date.now() - days * 86_400_000)

/** One page of rows, as every paged list answers. `record` makes what the app reads of a row, for the rows of this page only. */
export function page<Row, Shown = Row>(
  rows: Row[], input: Input, record: (row: Row) => Shown = (row) => row as unknown as Shown,
): { dataList: Shown[]; totalSize: number } {
  const size = Math.max(1, Number(input.pageSize ?? input.size) || 10)
  const number = Math.max(1, Number(input.pageNo ?? input.pageNum ?? input.page) || 1)
  return { dataList: rows.slice((number - 1) * size, number * size).map((row) => record(row)), totalSize: rows.length }
}

/** A yes or no that the app sends as a number, as text or not at all. */
export const flag = (value: unknown): 0 | 1 => (Number(value) ? 1 : 0)

/** Whether a filter is set: the app sends an unused one as nothing, null, an empty text or an empty list. */
export const isSet = (filter: unknown): boolean =>
  filter !== undefined && filter !== null && filter !== '' && !(Array.isArray(filter) && !filter.length)

/** Whether one of the texts contains the keyword; no keyword finds everything. */
export function mentions(keyword: unknown, ...texts: (string | undefined)[]): boolean {
  const wanted = String(keyword ?? '').trim().toLowerCase()
  return !wanted || texts.some((text) => text?.toLowerCase().includes(wanted))
}

/** Whether a value is the wanted one, or one of the wanted ones. Ids and codes come as numbers or as text. */
export const matches = (filter: unknown, value: unknown): boolean =>
  !isSet(filter) || (Array.isArray(filter) ? filter : [filter]).some((wanted) => String(wanted) === String(value))

/** Whether a list asks to leave this row out. */
export const isExcluded = (ids: unknown, id: unknown): boolean => isSet(ids) && matches(ids, id)

export const within = (value: number, lowest: unknown, highest: unknown): boolean =>
  (!isSet(lowest) || value >= Number(lowest)) && (!isSet(highest) || value <= Number(highest))

/** The fields of a record that a form sends, each as `read` takes it. What it leaves out stays as it is. */
export const sent = (input: Input, fields: readonly string[], read: (value: unknown) => unknown = (value) => value ?? ''): Record<string, unknown> =>
  Object.fromEntries(fields.filter((field) => input[field] !== undefined).map((field) => [field, read(input[field])]))

/** Sorts by a code such as "PRICE_DESC"; `keys` gives the value that each code's stem stands for. An unknown code keeps the order. */
export function sorted<Row>(rows: Row[], orderBy: unknown, keys: Record<string, (row: Row) => number | string>): Row[] {
  const [, stem, direction] = /^(.+)_(ASC|DESC)$/.exec(String(orderBy ?? '')) ?? []
  const key = keys[stem]
  if (!key) return rows
  const sign = direction === 'ASC' ? 1 : -1
  return [...rows].sort((one, other) => (key(one) < key(other) ? -sign : key(one) > key(other) ? sign : 0))
}
