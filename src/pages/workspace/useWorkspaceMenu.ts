import { computed, watch } from 'vue'
import { setUserMenu } from '@/api/companyVideo'
import { callPlatform } from '@/composables/platformCall'
import { useRecord } from '@/composables/useRecord'
import { approvalCounters, workspaceGroups } from '@/datas/workspaceApps'
import { useCountersStore } from '@/store/counters'
import { showConfirm } from '@/utils/feedback'
import { pageUrl } from '@/utils/navigation'
import type { GridEntry } from './components/GridCard.vue'
import { keepMenu, knownMenu, loadMenu } from './workspaceMenu'

/** The groups of apps as the user has arranged them. The last ones known are there at once. */
export function useWorkspaceMenu() {
  const { record: menuList, status, refresh } = useRecord(loadMenu, knownMenu())
  watch(menuList, keepMenu)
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

  return { groups, isMissing, loadMenu: refresh, resetMenu }
}
