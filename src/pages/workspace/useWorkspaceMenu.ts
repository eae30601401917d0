import { computed, ref, shallowRef } from 'vue'
import { getUserMenu, setUserMenu } from '@/api/companyVideo'
import { callPlatform } from '@/composables/platformCall'
import { approvalCounters, getNormalMenus, workspaceGroups, type WorkspaceMenuList } from '@/datas/workspaceApps'
import { useCountersStore } from '@/store/counters'
import { showConfirm, toast } from '@/utils/feedback'
import { readStored, writeStored } from '@/utils/storage'
import type { GridEntry } from './components/GridCard.vue'

const STORAGE_KEY = 'workspaceMenuList'

/** Nothing when the text is no menu. */
function parseMenu(text: string): Partial<WorkspaceMenuList> | undefined {
  try {
    const menu: unknown = JSON.parse(text)
    return menu && typeof menu === 'object' ? menu : undefined
  } catch {
    return undefined
  }
}

/** The groups of apps as the user has arranged them. The last ones known are there at once. */
export function useWorkspaceMenu() {
  const counters = useCountersStore()
  const menuList = shallowRef<Partial<WorkspaceMenuList>>(readStored(STORAGE_KEY, {}))
  const isMissing = ref(false)

  async function loadMenu(): Promise<void> {
    const reply = await callPlatform(getUserMenu())
    const loaded = reply && (reply.data ? parseMenu(reply.data) : getNormalMenus())
    if (loaded) {
      menuList.value = loaded
      writeStored(STORAGE_KEY, loaded)
    }
    isMissing.value = !Object.keys(menuList.value).length
  }

  async function resetMenu(): Promise<boolean> {
    const { confirm } = await showConfirm('确认重置配置吗？', { confirmColor: '#FF4D4F' })
    if (!confirm || !(await callPlatform(setUserMenu({ payload: '' })))) return false
    toast('重置成功', 'success')
    return true
  }

  const countOf = (name: string) => Number(counters.ApprovalNumber[approvalCounters[name] ?? '']) || 0

  /** A group that the menu lacks has no apps, and none to add to. */
  const groups = computed(() =>
    workspaceGroups.map((group) => {
      const apps = menuList.value[group.key]
      const more: GridEntry = { name: '更多', link: `/pages/workspace/index-more?type=${group.type}`, iconName: 'more', color: '#F8F8F8' }
      return { ...group, items: apps ? [...apps.map((app) => ({ ...app, count: countOf(app.name) })), more] : [] }
    }))

  return { groups, isMissing, loadMenu, resetMenu }
}
