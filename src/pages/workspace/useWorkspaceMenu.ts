import { computed, watch } from 'vue'
import { getUserMenu, setUserMenu } from '@/api/companyVideo'
import { callPlatform } from '@/composables/platformCall'
import { useRecord } from '@/composables/useRecord'
import { approvalCounters, getNormalMenus, workspaceGroups, type WorkspaceMenuList } from '@/datas/workspaceApps'
import { useCountersStore } from '@/store/counters'
import { showConfirm } from '@/utils/feedback'
import { pageUrl } from '@/utils/navigation'
import { readStored, writeStored } from '@/utils/storage'
import type { GridEntry } from './components/GridCard.vue'

const STORAGE_KEY = 'workspaceMenuList'

type Menu = Partial<WorkspaceMenuList>

function parseMenu(text: string): Menu {
  const menu: unknown = JSON.parse(text)
  if (!menu || typeof menu !== 'object') throw new TypeError(`Not a menu: ${text}`)
  return menu
}

/** The groups of apps as the user has arranged them. The last ones known are there at once. */
export function useWorkspaceMenu() {
  const { record: menuList, status, refresh: loadMenu } = useRecord<Menu>(async () => {
    const { data, ...reply } = await getUserMenu()
    return { ...reply, data: data ? parseMenu(data) : getNormalMenus() }
  }, readStored<Menu | undefined>(STORAGE_KEY, undefined))
  watch(menuList, (menu) => writeStored(STORAGE_KEY, menu))
  const isMissing = computed(() => status.value === 'failed' && !menuList.value)

  async function resetMenu(): Promise<boolean> {
    const { confirm } = await showConfirm('确认重置配置吗？', { confirmColor: '#FF4D4F' })
    return confirm && Boolean(await callPlatform(setUserMenu({ payload: '' }), { success: '重置成功' }))
  }

  const counters = useCountersStore()
  const countOf = (name: string) => Number(counters.ApprovalNumber[approvalCounters[name] ?? '']) || 0

  /** A group that the menu lacks has no apps, and none to add to. */
  const groups = computed(() =>
    workspaceGroups.map((group) => {
      const apps = menuList.value?.[group.key]
      const more: GridEntry = { name: '更多', link: pageUrl('pages/workspace/index-more', { type: group.type }), iconName: 'more', color: '#F8F8F8' }
      return { ...group, items: apps ? [...apps.map((app) => ({ ...app, count: countOf(app.name) })), more] : [] }
    }))

  return { groups, isMissing, loadMenu, resetMenu }
}
