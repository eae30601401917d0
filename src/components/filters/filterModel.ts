import type { Id } from '@/api/types'
import type { FilterConfig, OptionValue, RangeFilter } from '@/datas/types'

type Bound = string | number | null | undefined

/** The bounds of a range, typed (text) or taken from a preset (numbers). */
export interface RangeChoice {
  lowest?: Bound
  /** Missing for a preset that is open upwards. */
  highest?: Bound
  /** The value of the preset they were taken from. */
  checked: OptionValue
}

/**
 * What was chosen in a "more" panel, by the sections' `prop`. Once applied it holds the request keys of every range too,
 * so that it can be spread into a list request.
 */
export type FilterChoice = Record<string, RangeChoice | OptionValue | OptionValue[] | null | undefined>

/** A chip: one choice, by its name. */
export interface FilterLabel {
  prop: string
  type: FilterConfig['type']
  label: string
  /** The option, or the preset of a range. */
  value?: OptionValue
  multiple?: boolean
}

/** The request keys of a range's lower and upper bound, by its `prop`. */
export type RangeKeys = Readonly<Record<string, readonly [lower: string, upper: string]>>

const projectPrices: RangeKeys = {
  unitPrice: ['minAvgPrice', 'maxAvgPrice'],
  totalPrice: ['minPrice', 'maxPrice'],
}

export const houseRangeKeys: RangeKeys = {
  ...projectPrices,
  price: ['minPriceTotal', 'maxPriceTotal'],
  area: ['minHouseArea', 'maxHouseArea'],
  floor: ['minFloorOn', 'maxFloorOn'],
  villageBuiltYear: ['minVillageBuiltYear', 'maxVillageBuiltYear'],
  villageAvgPrice: ['minVillageAvgPrice', 'maxVillageAvgPrice'],
  housePropertyYear: ['minHousePropertyYear', 'maxHousePropertyYear'],
}

/** For lists of people who look for a house, or offer one. */
export const customerRangeKeys: RangeKeys = {
  ...projectPrices,
  price: ['minPrice', 'maxPrice'],
  area: ['areaMin', 'areaMax'],
  floor: ['floorMin', 'floorMax'],
}

/** Years are counted from today: without a lower bound they begin at 0. */
const COUNTED_FROM_ZERO = ['villageBuiltYear', 'housePropertyYear']

const EMPTY_RANGE: Readonly<RangeChoice> = { lowest: '', highest: '', checked: '' }

/** The lower bound 0 of a preset says nothing; a typed "0" does. */
const isGiven = (value: unknown): value is string | number =>
  typeof value === 'string' ? value !== '' : typeof value === 'number' && value !== 0

export const rangeOf = (choice: FilterChoice, { prop }: FilterConfig): RangeChoice => (choice[prop] as RangeChoice | undefined) ?? EMPTY_RANGE

function rangeLabel({ lowest, highest }: RangeChoice, unit: string): string {
  if (isGiven(lowest)) return isGiven(highest) ? `${lowest}-${highest}${unit}` : `${lowest}${unit}以上`
  return isGiven(highest) ? `${highest}${unit}以下` : ''
}

/** A choice that comes from an address or a saved one may be a text where the option has a number. */
const labelOf = ({ options }: FilterConfig, value: OptionValue): string =>
  options.find((option) => String(option.value) === String(value))?.label ?? ''

/** The chips of a choice, in the order of the panel. */
export function getFilterLabels(filters: FilterChoice = {}, configs: readonly FilterConfig[] = []): FilterLabel[] {
  return configs.flatMap((config): FilterLabel[] => {
    const { prop, type } = config
    if (type === 'range') {
      const range = rangeOf(filters, config)
      if (isGiven(range.checked)) return [{ prop, type, value: range.checked, label: labelOf(config, range.checked) }]
      const label = rangeLabel(range, config.unit)
      return label ? [{ prop, type, label }] : []
    }
    const multiple = Boolean(config.multiple)
    const values = multiple ? ((filters[prop] as OptionValue[] | undefined) ?? []) : [filters[prop]].filter(isGiven)
    return values.map((value) => ({ prop, type, value, label: labelOf(config, value), multiple }))
  })
}

/** A typed bound ends the preset: the chip names what is applied. */
export function typeBound(range: RangeChoice, side: 'lowest' | 'highest', text: string): RangeChoice {
  return String(range[side] ?? '') === text ? range : { ...range, [side]: text, checked: '' }
}

export function choosePreset({ options }: RangeFilter, value: OptionValue): RangeChoice {
  const preset = options.find((option) => option.value === value)
  return { lowest: preset?.lowest, highest: preset?.highest, checked: value }
}

/** Bounds typed the wrong way round change places; a text that is no number goes. */
export function orderBounds(range: RangeChoice): RangeChoice {
  const [lowest, highest] = [range.lowest, range.highest].map((bound) => (Number.isNaN(Number(bound ?? '')) ? '' : bound))
  const isReversed = isGiven(lowest) && isGiven(highest) && Number(lowest) > Number(highest)
  return isReversed ? { ...range, lowest: highest, highest: lowest } : { ...range, lowest, highest }
}

function keysOf({ prop, minProp, maxProp }: RangeFilter, keys: RangeKeys): readonly [string, string] | undefined {
  return minProp && maxProp ? [minProp, maxProp] : keys[prop]
}

function queryBounds({ prop, minProp, maxProp }: RangeFilter, { lowest, highest }: RangeChoice): [Bound, Bound] {
  let lower = lowest
  let upper = highest
  if (isGiven(lowest) && isGiven(highest)) [lower, upper] = [Number(lowest), Number(highest)]
  else if (isGiven(highest)) lower = COUNTED_FROM_ZERO.includes(prop) ? 0 : ''
  else upper = ''
  return minProp && maxProp ? [isGiven(lower) ? lower : null, isGiven(upper) ? upper : null] : [lower, upper]
}

/** The choice as a list request takes it: with the bounds of every range of the panel under their request keys. */
export function applyFilters(choice: FilterChoice, configs: readonly FilterConfig[], keys: RangeKeys = houseRangeKeys): FilterChoice {
  const applied = { ...choice }
  for (const config of configs) {
    const boundKeys = config.type === 'range' && keysOf(config, keys)
    if (!boundKeys) continue
    const range = orderBounds(rangeOf(choice, config))
    if (choice[config.prop]) applied[config.prop] = range
    ;[applied[boundKeys[0]], applied[boundKeys[1]]] = queryBounds(config, range)
  }
  return applied
}

/** The applied choice without one chip. */
export function removeFilter(
  choice: FilterChoice,
  chip: FilterLabel,
  configs: readonly FilterConfig[],
  keys: RangeKeys = houseRangeKeys,
): FilterChoice {
  const { prop, value, multiple } = chip
  if (chip.type === 'checkbox') {
    const left = multiple ? ((choice[prop] as OptionValue[] | undefined) ?? []).filter((each) => each !== value) : null
    return { ...choice, [prop]: left }
  }
  const config = configs.find((each) => each.prop === prop)
  const boundKeys = config?.type === 'range' ? keysOf(config, keys) : undefined
  return { ...choice, [prop]: { ...EMPTY_RANGE }, ...Object.fromEntries((boundKeys ?? []).map((key) => [key, null])) }
}

/** Districts chosen as a whole, and single trade areas. */
export interface RegionChoice {
  areaIds: Id[]
  tradeIds: Id[]
}

/** Days, in milliseconds at their local midnight. */
export interface DateRange {
  startTime: number | null
  endTime: number | null
}

/** What the filter bars of the house lists report. */
export interface HouseFilters extends RegionChoice {
  /** The scope, where the bar has one. */
  type?: OptionValue
  sort?: OptionValue
  filters: FilterChoice
  /** Price and area, where they have menus of their own. */
  price?: FilterChoice
  area?: FilterChoice
  filterLabels: FilterLabel[]
}

/** The filters as the house lists' requests take them. */
export const houseFilterQuery = ({ type, sort, areaIds, tradeIds, filters, price, area }: Omit<HouseFilters, 'filterLabels'> & { filterLabels?: unknown }): object => ({
  scopeType: type, orderBy: sort, areaId: areaIds, tradeId: tradeIds, ...filters, ...price, ...area,
})
