import { DeviceError } from '@/device/errors'
import { toast } from '@/utils/feedback'

/** WeChat itself tells the user how a share went; that there is no WeChat the app has to say. */
export async function toWechat(share: Promise<void>): Promise<void> {
  try {
    await share
  } catch (error) {
    console.warn('分享失败:', error)
    if (error instanceof DeviceError && error.fault === 'unavailable') toast('未安装微信')
  }
}
