import { documents } from '@/device/documents'
import { hideLoading, showLoading, toast } from '@/utils/feedback'

/** Fetches a document and shows it with the phone's own viewer. */
export async function openFile(address: string): Promise<void> {
  showLoading('加载中')
  try {
    const { statusCode, tempFilePath } = await uni.downloadFile({ url: address })
    if (statusCode !== 200) throw new Error(`file answered ${statusCode}`)
    await documents.open(tempFilePath)
    hideLoading()
  } catch (error) {
    console.warn('打开文件失败:', address, error)
    toast('文件无法打开')
  }
}
