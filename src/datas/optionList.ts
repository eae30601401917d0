import type { OptionItem, OptionList, OptionValue } from './types'

const frozen = <Value extends OptionValue>(rows: OptionItem<Value>[]): OptionList<Value> =>
  Object.freeze(rows.map((row) => Object.freeze(row)))

/** An option list from its rows, value and label, in display order. */
export const options = <Value extends OptionValue>(...rows: [value: Value, label: string][]): OptionList<Value> =>
  frozen(rows.map(([value, label]) => ({ value, label })))

/** As `options`; the first row stands for no particular choice. */
export const optionsWithDefault = <Value extends OptionValue>(...rows: [value: Value, label: string][]): OptionList<Value> =>
  frozen(rows.map(([value, label], position) => (position ? { value, label } : { value, label, isDefault: true })))

/** Preset ranges, numbered from 1. Without its last bound a row is open upwards. */
export const ranges = (...rows: [label: string, lowest: number, highest?: number][]): OptionList<number> =>
  frozen(rows.map(([label, lowest, highest], position) => ({ value: position + 1, label, lowest, highest })))

/** The rows 1 to `count`, labelled by their number. */
export const counted = (count: number, label: (number: number) => string): OptionList<number> =>
  frozen(Array.from({ length: count }, (_, position) => ({ value: position + 1, label: label(position + 1) })))
