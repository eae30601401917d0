import { documents } from '@/device/documents'
import { hideLoading, showLoading, toast } from '@/utils/feedback'

/**
 * Fetches a document and shows it with the phone's own viewer, or says why it doesn't. A file whose name may not tell
 * what it is needs its `type`, such as "pdf".
 */
export async function openFile(address: string, { missing = '文件无法打开', unreadable = '文件无法打开', type = '' } = {}): Promise<void> {
  let reason = missing
  showLoading('加载中')
  try {
    const { statusCode, tempFilePath } = await uni.downloadFile({ url: address })
    if (statusCode !== 200) throw new Error(`file answered ${statusCode}`)
    reason = unreadable
    await documents.open(tempFilePath, type)
    hideLoading()
  } catch (error) {
    console.warn('打开文件失败:', address, error)
    toast(reason)
  }
}
