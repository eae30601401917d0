import { clipboard } from '@/device/clipboard'
import { DeviceError } from '@/device/errors'
import { toast } from '@/utils/feedback'

export async function copyText(text: string): Promise<void> {
  try {
    await clipboard.copy(text)
    toast('复制成功', 'success')
  } catch (error) {
    console.warn('复制失败:', error)
    toast('复制失败')
  }
}

/** WeChat itself tells the user how a share went; that there is no WeChat the app has to say. */
export async function toWechat(share: Promise<void>): Promise<void> {
  try {
    await share
  } catch (error) {
    console.warn('分享失败:', error)
    if (error instanceof DeviceError && error.fault === 'unavailable') toast('未安装微信')
  }
}
