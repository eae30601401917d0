import type { CheckboxFilter, FilterConfig, OptionList, RangeFilter } from './types'

const labels = (options: OptionList) => Object.freeze(Object.fromEntries(options.map(({ value, label }) => [value, label])))

const checkbox = (label: string, prop: string, options: OptionList, multiple: boolean): Readonly<CheckboxFilter> =>
  Object.freeze({ type: 'checkbox', label, prop, options, optionLabelMap: labels(options), multiple })

/** A section in which one option may be chosen. */
export const chooseOne = (label: string, prop: string, options: OptionList) => checkbox(label, prop, options, false)

/** A section in which several options may be chosen. */
export const chooseSeveral = (label: string, prop: string, options: OptionList) => checkbox(label, prop, options, true)

/** A section with a lower and an upper bound. */
export const range = (
  label: string,
  prop: string,
  options: OptionList,
  [leftPlaceholder, rightPlaceholder]: [string, string],
  unit: string,
  more: Pick<RangeFilter, 'noInput' | 'minProp' | 'maxProp'> = {},
): Readonly<RangeFilter> =>
  Object.freeze({ type: 'range', label, prop, options, optionLabelMap: labels(options), leftPlaceholder, rightPlaceholder, unit, ...more })

export const panel = (...sections: FilterConfig[]): readonly FilterConfig[] => Object.freeze(sections)
