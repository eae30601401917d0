import { deviceError } from '@/device/errors'
import { wechat } from '@/device/wechat'
import { config } from '@/utils/config'
import { toast } from '@/utils/feedback'

/** Opens the operator's customer-service chat. What happens inside WeChat, WeChat tells the user. */
export async function openCustomerService(withoutWechat = '获取服务失败，不支持该操作。'): Promise<void> {
  const { enterpriseId, url } = config.customerService
  try {
    await wechat.openCustomerService({ enterpriseId, url })
  } catch (error) {
    console.warn('打开客服失败:', error)
    if (deviceError(error).fault === 'unavailable') toast(withoutWechat)
  }
}
