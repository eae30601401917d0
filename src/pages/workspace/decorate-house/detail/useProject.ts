import { onShow } from '@dcloudio/uni-app'
import { computed, ref } from 'vue'
import { getHouseFitment, type HouseFitment, revokeFitmentFinish, startFitment } from '@/api/renovation'
import { callPlatform } from '@/composables/platformCall'
import { useRecord } from '@/composables/useRecord'
import { showConfirm } from '@/utils/feedback'
import type { ApiResponse } from '@/utils/request'

interface Step {
  loading?: string
  success: string
  /** Said when the platform gives no reason. */
  refused: string
  /** What is different from now on. */
  changes?: Partial<HouseFitment>
}

/** The renovation project on the screen, known by its own id or by that of its house, and how it goes on. */
export function useProject(known: { id?: string; houseId?: string }) {
  const { record: project, status, reason, reload, refresh } = useRecord(() => getHouseFitment({ id: known.id || undefined, houseId: known.houseId || undefined }))
  onShow(refresh)
  const id = computed(() => known.id || (project.value?.id ?? ''))

  const busy = ref(false)
  /** One step at a time. Answers whether the platform has accepted it; either way the page shows what holds now. */
  async function take(send: () => Promise<ApiResponse<unknown>>, { loading = '处理中...', success, refused, changes }: Step): Promise<boolean> {
    if (busy.value) return false
    busy.value = true
    const reply = await callPlatform(send(), { loading, success, refused, failed: '网络错误，请重试' })
    busy.value = false
    if (reply && project.value) project.value = { ...project.value, ...changes }
    void refresh()
    return Boolean(reply)
  }

  const start = (startTime: string, expectEndTime: string) =>
    take(() => startFitment({ id: id.value, fitmentStatus: 'PENDING', startTime, expectEndTime }), { success: '项目开始成功', refused: '操作失败', changes: { status: 'PENDING' } })

  async function finish(): Promise<void> {
    const { confirm } = await showConfirm('完成后将无法修改，是否确认完成项目？', { title: '确认完成项目', confirmText: '确认' })
    if (confirm) await take(() => startFitment({ id: id.value, fitmentStatus: 'FINISH' }), { success: '项目已完成', refused: '操作失败', changes: { status: 'FINISH' } })
  }

  async function revoke(): Promise<void> {
    const { confirm } = await showConfirm('撤回后项目将恢复为进行中状态，是否继续？', { title: '确认撤回完工', confirmText: '确认撤回', confirmColor: '#FF8800' })
    if (confirm) await take(() => revokeFitmentFinish({ fitmentId: id.value }), { success: '已撤回完工', refused: '撤回失败', changes: { status: 'PENDING' } })
  }

  return { project, id, status, reason, reload, busy, take, start, finish, revoke }
}

export type ProjectPage = ReturnType<typeof useProject>
