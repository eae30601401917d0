import { ref } from 'vue'
import { downloadActivityData } from '@/api/activity'
import type { Id } from '@/api/types'
import { downloadFile } from '@/device/documents'
import { hideLoading, showConfirm, showLoading, toast } from '@/utils/feedback'
import { pause } from '@/utils/pause'
import { isSuccess } from '@/utils/request'

/** The spreadsheet of those who take part in an activity, handed to the phone's other apps. */
export function useDataDownload(id: () => Id) {
  const isDownloading = ref(false)

  /** Answers with why there is no file, if so. */
  async function fetchData(): Promise<string | undefined> {
    showLoading('正在下载数据...')
    try {
      const reply = await downloadActivityData(id())
      if (!isSuccess(reply) || !reply.data?.fileUrl) return reply.msg || '下载失败'
      await downloadFile(reply.data.fileUrl, `活动经纪人数据_${Date.now()}.xlsx`)
      return undefined
    } catch (error) {
      console.warn('下载活动数据失败:', error)
      return '下载失败'
    } finally {
      hideLoading()
    }
  }

  async function download(): Promise<void> {
    if (isDownloading.value) return toast('正在下载中，请稍候')
    isDownloading.value = true
    const fault = await fetchData()
    isDownloading.value = false
    if (!fault || !(await showConfirm(fault, { title: '下载失败', confirmText: '重试', cancelText: '取消' })).confirm) return
    await pause(1000)
    await download()
  }

  return { isDownloading, download }
}
