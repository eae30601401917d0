import type { OptionItem, OptionList, OptionValue } from './types'

// For lists that a component makes up as it opens. Tables of a module are written out: they cost nothing while the app starts.

/** An option list from its rows, value and label, in display order. */
export const options = <Value extends OptionValue>(...rows: [value: Value, label: string][]): OptionList<Value> =>
  rows.map(([value, label]) => ({ value, label }))

/** As `options`; the first row stands for no particular choice. */
export const optionsWithDefault = <Value extends OptionValue>(...rows: [value: Value, label: string][]): OptionList<Value> =>
  rows.map(([value, label], position): OptionItem<Value> => (position ? { value, label } : { value, label, isDefault: true }))
