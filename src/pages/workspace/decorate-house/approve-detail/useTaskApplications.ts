import { onShow } from '@dcloudio/uni-app'
import { computed } from 'vue'
import { type FitmentTaskApply, getFitmentProjectApplyDetail, toggleFitmentPublicStatus, updateFitmentProjectApplyStatus } from '@/api/renovation'
import { callPlatform } from '@/composables/platformCall'
import { useRecord } from '@/composables/useRecord'
import { showConfirm } from '@/utils/feedback'
import type { ApiResponse } from '@/utils/request'
import { readTask } from '../readTask'

interface TaskApplications {
  applications: FitmentTaskApply[]
  /** Whether more workers may apply. */
  isPublic: boolean
}

const messages = { refused: '操作失败', failed: '网络错误，请重试' }

/** Who wants to take a task, and whether others may ask for it, too. */
export function useTaskApplications(taskId: string, projectId: string) {
  const { record, status, reason, reload, refresh } = useRecord(async (): Promise<ApiResponse<TaskApplications>> => {
    const [{ data, ...reply }, task] = await Promise.all([getFitmentProjectApplyDetail({ fitmentInfoId: taskId }), readTask(projectId, taskId)])
    const isPublic = task && Number(task.fitmentPublicFlag) === 1
    return { ...reply, data: { applications: data ?? [], isPublic: isPublic ?? record.value?.isPublic ?? true } }
  })

  const counts = computed(() => {
    const { applications = [] } = record.value ?? {}
    const count = (wanted: string) => applications.filter(({ approvalStatus }) => approvalStatus === wanted).length
    return [{ caption: '总申请', value: applications.length }, { caption: '已通过', value: count('PASS') }, { caption: '待审批', value: count('INIT') }]
  })

  async function pass({ id, applyUserName }: FitmentTaskApply) {
    const { confirm } = await showConfirm(`确定要通过 ${applyUserName ?? ''} 的申请吗？`, { title: '确认审批' })
    if (!confirm) return
    await callPlatform(updateFitmentProjectApplyStatus({ id, approvalStatus: 'PASS' }), { loading: '审批中...', success: '操作成功', ...messages })
    // After a refusal, too: somebody else may have decided meanwhile.
    await refresh()
  }

  async function togglePublic() {
    const { isPublic } = record.value!
    const action = isPublic ? '关闭公开' : '开启公开'
    const { confirm } = await showConfirm(`确定要${action}吗？${action}后${isPublic ? '将不再接受新的抢单申请' : '将重新接受抢单申请'}`, { title: '确认操作' })
    if (!confirm) return
    const call = toggleFitmentPublicStatus({ fitmentInfoId: taskId, fitmentPublicFlag: isPublic ? 0 : 1 })
    const reply = await callPlatform(call, { loading: '更新中...', success: isPublic ? '已关闭公开' : '已开启公开', ...messages, renew: refresh })
    if (reply) record.value = { ...record.value!, isPublic: !isPublic }
  }

  if (taskId) onShow(refresh)
  return { record, status, reason, reload, counts, pass, togglePublic }
}
