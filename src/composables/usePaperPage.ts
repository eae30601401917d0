import { onPullDownRefresh, onShow } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { showConfirm } from '@/utils/feedback'
import type { ApiResponse } from '@/utils/request'
import { callPlatform } from './platformCall'
import { useRecord } from './useRecord'

/** Lets only those act who may, or says who that is. */
type Guard = (action: () => void) => void

interface Step {
  title?: string
  /** What the user is asked first. */
  question: string
  confirmText?: string
  /** Said when the platform has accepted. */
  success: string
  /** App-wide events that tell other pages. */
  events: string[]
}

/** The page of a contract, a deal or an expense sheet: the paper is loaded whenever it shows, and after each step. */
export function usePaperPage<Paper>(load: () => Promise<ApiResponse<Paper>>) {
  const { record: paper, status, reason, reload, refresh } = useRecord(load)
  /** The notes on the page load again when it changes. */
  const refreshStr = ref(0)

  function renew(): void {
    refreshStr.value = Date.now()
    void refresh()
  }
  onShow(renew)
  onPullDownRefresh(() => {
    refreshStr.value = Date.now()
    void reload().finally(() => uni.stopPullDownRefresh())
  })

  /** Asks, sends and tells; answers whether the step was taken. */
  async function take(guard: Guard, send: () => Promise<ApiResponse<unknown>>, { title = '提示', question, confirmText = '确定', success, events }: Step): Promise<boolean> {
    const { confirm } = await showConfirm(question, { title, confirmText })
    let call: ReturnType<typeof send> | undefined
    if (confirm) guard(() => (call = send()))
    if (!call) return false
    if (!(await callPlatform(call, { loading: '处理中', success }))) {
      // A colleague was faster, or the platform has taken the step and only its answer was lost.
      renew()
      return false
    }
    events.forEach((event) => uni.$emit(event))
    return true
  }

  return { paper, status, reason, reload, refreshStr, renew, take }
}
