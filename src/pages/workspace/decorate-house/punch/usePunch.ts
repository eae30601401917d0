import { ref } from 'vue'
import { abnormalPunchFitment, punchFitment } from '@/api/renovation'
import { callPlatform } from '@/composables/platformCall'
import { showConfirm, toast } from '@/utils/feedback'
import { isSuccess } from '@/utils/request'
import { phonePosition } from './phonePosition'

const OUTSIDE = '未在允许的打卡范围内，无法打卡'

interface PunchOptions {
  projectId: string
  status: string
  /** Whether the project has a punch point; nothing while that can't be found out, of which the user has heard. */
  hasPoint: () => Promise<boolean | undefined>
  /** Shows what the platform has now. */
  refresh: () => void
}

/** Punches in where the phone is. Whether that is near enough, the platform decides. */
export function usePunch({ projectId, status, hasPoint, refresh }: PunchOptions) {
  const isPunching = ref(false)

  async function send() {
    const coords = await phonePosition().catch(() => undefined)
    if (!coords) return toast('定位失败')
    const { houseLng: longitude, houseLat: latitude } = coords
    const punch = { projectId, longitude, latitude, address: `经度${longitude}，纬度${latitude}` }
    // On a bad line a punch may arrive although its answer doesn't.
    const reply = await punchFitment(punch).catch(refresh)
    if (!reply) return
    if (isSuccess(reply)) {
      toast('打卡成功', 'success')
      refresh()
    } else if (Number(reply.code) === 500 && reply.msg === OUTSIDE) {
      const { confirm } = await showConfirm('未在允许的打卡范围内，是否进行异常打卡？', { confirmText: '异常打卡', confirmColor: '#FF8800' })
      if (!confirm) return
      await callPlatform(abnormalPunchFitment(punch), { success: '异常打卡成功', refused: '异常打卡失败' })
      refresh()
    } else if (!reply.msg) toast('打卡失败')
  }

  async function punch() {
    if (status !== 'PENDING') return toast('当前项目状态不可打卡')
    if (isPunching.value) return
    isPunching.value = true
    try {
      const isReady = await hasPoint()
      if (isReady) await send()
      else if (isReady === false) toast('请先设置打卡点')
    } finally {
      isPunching.value = false
    }
  }

  return { isPunching, punch }
}
