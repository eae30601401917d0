import type { FilterConfig, OptionValue, RangeFilter } from '@/datas/types'

/** What the user chose in a range section: typed bounds are texts, those of a preset numbers. */
export interface RangeChoice {
  lowest?: OptionValue
  highest?: OptionValue
  /** The preset that the bounds come from. */
  checked?: OptionValue
}

/** A "more" panel's record: the choice of each section under its `prop`, and the bounds under their request keys. */
export type FilterChoice = Record<string, unknown>

/** One chip. */
export interface FilterLabel {
  prop: string
  type: FilterConfig['type']
  label: string
  value?: OptionValue
  multiple?: boolean
}

const boundKeys: Record<string, [lower: string, upper: string]> = {
  price: ['minPriceTotal', 'maxPriceTotal'],
  area: ['minHouseArea', 'maxHouseArea'],
  floor: ['minFloorOn', 'maxFloorOn'],
  unitPrice: ['minAvgPrice', 'maxAvgPrice'],
  totalPrice: ['minPrice', 'maxPrice'],
  villageBuiltYear: ['minVillageBuiltYear', 'maxVillageBuiltYear'],
  villageAvgPrice: ['minVillageAvgPrice', 'maxVillageAvgPrice'],
  housePropertyYear: ['minHousePropertyYear', 'maxHousePropertyYear'],
}

/** The request keys of a range's lower and upper bound. */
export function rangeKeys({ prop, minProp, maxProp }: Pick<RangeFilter, 'prop' | 'minProp' | 'maxProp'>): [lower: string, upper: string] | undefined {
  return minProp && maxProp ? [minProp, maxProp] : boundKeys[prop]
}

/** Puts two bounds in order, as numbers; one alone stays as it is. The number 0 bounds nothing, a typed "0" does. */
export function orderedBounds({ lowest, highest }: RangeChoice): [lower: OptionValue, upper: OptionValue] {
  if (!lowest || !highest) return [lowest || '', highest || '']
  return [Math.min(Number(lowest), Number(highest)), Math.max(Number(lowest), Number(highest))]
}

/** A range as the list request takes it. Empty bounds are named too, so that they replace earlier ones. */
export function rangeQuery(config: RangeFilter, choice: RangeChoice = {}): Record<string, OptionValue | null> {
  const keys = rangeKeys(config)
  if (!keys) return {}
  const [lower, upper] = orderedBounds(choice)
  if (config.minProp) return { [keys[0]]: lower || null, [keys[1]]: upper || null }
  const openBelow = config.prop === 'housePropertyYear' && upper ? 0 : ''
  return { [keys[0]]: lower || openBelow, [keys[1]]: upper }
}

function rangeLabel({ lowest, highest }: RangeChoice, unit: string): string {
  if (lowest && highest) return `${lowest}-${highest}${unit}`
  if (lowest) return `${lowest}${unit}以上`
  return highest ? `${highest}${unit}以下` : ''
}

function sectionLabels(config: FilterConfig, choice: unknown): FilterLabel[] {
  const { prop, type, optionLabelMap } = config
  const labelOf = (value: OptionValue) => optionLabelMap[value] ?? ''
  if (type === 'range') {
    const range = (choice ?? {}) as RangeChoice
    if (range.checked) return [{ prop, type, value: range.checked, label: labelOf(range.checked) }]
    const label = rangeLabel(range, config.unit)
    return label ? [{ prop, type, label }] : []
  }
  const multiple = Boolean(config.multiple)
  const values = (multiple ? (choice ?? []) : [choice].filter(Boolean)) as OptionValue[]
  return values.map((value) => ({ prop, type, value, label: labelOf(value), multiple }))
}

/** The chips of a panel's choice, in the order of its sections. */
export const getFilterLabels = (filters: FilterChoice = {}, configs: readonly FilterConfig[]): FilterLabel[] =>
  configs.flatMap((config) => sectionLabels(config, filters[config.prop]))
