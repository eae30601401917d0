import { clipboard } from '@/device/clipboard'
import { toast } from '@/utils/feedback'

/** Puts a text on the clipboard, and says so. */
export async function copyText(text: string, success = '复制成功'): Promise<void> {
  try {
    await clipboard.copy(text)
    toast(success, 'success')
  } catch (error) {
    console.warn('复制失败:', error)
    toast('复制失败')
  }
}
