export type OptionValue = string | number

/** One row of an option list. Values are compared exactly: the text "1" is not the number 1. */
export interface OptionItem<Value extends OptionValue = OptionValue> {
  /** What travels to the platform. */
  value: Value
  /** What the user reads. */
  label: string
  /** Stands for no particular choice: while it is chosen, a menu shows its own title. */
  isDefault?: boolean
  /** Bounds of a preset range. Without `highest` it is open upwards. */
  lowest?: number
  highest?: number
}

export type OptionList<Value extends OptionValue = OptionValue> = readonly Readonly<OptionItem<Value>>[]

interface FilterSection {
  /** The section's title. */
  label: string
  /** The key of the choice in the panel's record, and of a checkbox section in the list request. */
  prop: string
  options: OptionList
}

/** Choose among the options: one, or several with `multiple`. */
export interface CheckboxFilter extends FilterSection {
  type: 'checkbox'
  multiple?: boolean
}

/** A lower and an upper bound, typed or taken from a preset. */
export interface RangeFilter extends FilterSection {
  type: 'range'
  leftPlaceholder: string
  rightPlaceholder: string
  /** Follows typed bounds in a chip. */
  unit: string
  /** Stands between the two inputs; "至" when absent. */
  delimiter?: string
  /** Presets only. */
  noInput?: boolean
  /** Request keys of the bounds, for a `prop` that has none of its own. */
  minProp?: string
  maxProp?: string
}

/** One section of a "more" panel. */
export type FilterConfig = Readonly<CheckboxFilter> | Readonly<RangeFilter>
