import { computed, shallowReactive } from 'vue'
import type { FilterConfig } from '@/datas/types'
import { type FilterChoice, type FilterLabel, getFilterLabels, houseRangeKeys, type RangeKeys, type RegionChoice, removeFilter } from '@/components/filters/filterModel'

/** What the menus of a bar have chosen. Each choice reports all of them, as a copy for the page to keep. */
export function useFilterBar<Choices extends object>(initial: Choices, report: (choices: Choices) => void) {
  const choices = shallowReactive(initial)
  function choose(change: Partial<Choices>): void {
    Object.assign(choices, change)
    report(JSON.parse(JSON.stringify(choices)))
  }
  return { choices, choose }
}

interface ListChoices extends RegionChoice {
  filters: FilterChoice
}

interface ListFilterBar<Menus> {
  /** The bar's menus besides region and "more", as they stand at first. */
  menus: Menus
  /** The sections of the "more" panel. */
  configs: () => readonly FilterConfig[]
  rangeKeys?: RangeKeys
  report: (choices: Menus & ListChoices & { filterLabels: FilterLabel[] }) => void
}

/** As `useFilterBar`, for a bar with a region panel and a "more" panel, whose choices can stand below the bar as chips. */
export function useListFilterBar<Menus extends object>({ menus, configs, rangeKeys = houseRangeKeys, report }: ListFilterBar<Menus>) {
  type Choices = Menus & ListChoices
  const { choices, choose } = useFilterBar<Choices>(
    { ...menus, areaIds: [], tradeIds: [], filters: {} },
    (chosen) => report({ ...chosen, filterLabels: filterLabels.value }),
  )
  const filterLabels = computed(() => getFilterLabels(choices.filters, configs()))
  const regionCount = computed(() => choices.areaIds.length + choices.tradeIds.length)

  const filter = (filters: FilterChoice) => choose({ filters } as Partial<Choices>)
  const resetFilter = () => filter({})
  const removeChip = (chip: FilterLabel) => filter(removeFilter(choices.filters, chip, configs(), rangeKeys))

  return { choices, choose, filterLabels, regionCount, resetFilter, removeChip }
}
