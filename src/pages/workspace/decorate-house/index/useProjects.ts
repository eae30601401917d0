import { onShow } from '@dcloudio/uni-app'
import { computed, ref, shallowRef } from 'vue'
import { listHouseFitment } from '@/api/renovation'
import type { Id } from '@/api/types'
import { usePagedList } from '@/composables/usePagedList'
import { useHistoriesStore } from '@/store/histories'
import { filterText, type ProjectFilter, takeHandedFilter } from '../statisticsFilter'

const ALL = 'ALL'
const tabs = [{ id: ALL, name: '全部' }, { id: 'PENDING', name: '进行中' }, { id: 'OVERDUE', name: '已逾期' }, { id: 'FINISH', name: '已完工' }]
const HISTORY_LENGTH = 10

/** The company's renovation projects, by what the tabs, the menus, the search and a figure of the statistics ask for. */
export function useProjects() {
  const histories = useHistoriesStore()
  const tab = ref<Id>(ALL)
  /** By tab and menus. */
  const chosen = shallowRef<ProjectFilter>({})
  /** From the statistics, as far as nothing else was chosen since. */
  const handed = shallowRef<ProjectFilter>({})
  /** The menus begin anew when a figure of the statistics comes in their place. */
  const menusKey = ref(0)

  const list = usePagedList({
    query: () => ({ ...chosen.value, ...handed.value, villageName: histories.currentSearchText }),
    load: listHouseFitment,
    immediate: false,
  })

  /** What is chosen here takes the place of what the statistics asked for in the same field. */
  function choose(filter: ProjectFilter) {
    chosen.value = { ...chosen.value, ...filter }
    handed.value = Object.fromEntries(Object.entries(handed.value).filter(([field]) => !(field in filter)))
    void list.restart()
  }

  const statusList = () => (tab.value === ALL ? undefined : [String(tab.value)])
  const chooseTab = () => choose({ statusList: statusList() })

  function takeOver(filter: ProjectFilter) {
    const status = filter.statusList?.[0]
    tab.value = tabs.some(({ id }) => id === status) ? status! : ALL
    chosen.value = { statusList: statusList() }
    handed.value = filter
    menusKey.value += 1
    void list.restart()
  }

  function forgetStatistics() {
    handed.value = {}
    void list.restart()
  }

  function search(typed: string) {
    const text = typed.trim()
    const { searchHistory } = histories
    if (text && !searchHistory.includes(text)) histories.update({ key: 'searchHistory', value: [text, ...searchHistory].slice(0, HISTORY_LENGTH) })
    histories.setCurrentSearchText(text)
    void list.restart()
  }

  /** What narrows the list down without being seen in the tabs and menus, each with the way to end it. */
  const inForce = computed(() => [
    { icon: 'i-ri-checkbox-circle-fill', text: filterText(handed.value), end: forgetStatistics },
    { icon: 'i-ri-search-line', text: histories.currentSearchText, end: () => search('') },
  ].filter(({ text }) => text))

  onShow(() => {
    const filter = takeHandedFilter()
    if (filter) takeOver(filter)
    else void list.refresh()
  })

  return { list, tabs, tab, chooseTab, menusKey, choose, search, inForce }
}
