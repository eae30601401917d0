import type { ShallowRef } from 'vue'
import { type Courseware, increaseDownloadCount, increaseViewCount } from '@/api/courseware'
import { copyText } from '@/composables/copyText'
import { openFile } from '@/composables/openFile'
import { callPlatform } from '@/composables/platformCall'
import { documents } from '@/device/documents'
import { hideLoading, showConfirm, showLoading, toast } from '@/utils/feedback'

type Counter = 'viewCount' | 'downloadCount'

/** The PDF of a study material: read at once, or kept on the phone. The platform counts both. */
export function useAttachment(courseware: ShallowRef<Courseware | undefined>) {
  async function count(counter: Counter, { id }: Courseware): Promise<void> {
    const increase = { viewCount: increaseViewCount, downloadCount: increaseDownloadCount }[counter]
    if (!(await callPlatform(increase(id))) || !courseware.value) return
    courseware.value = { ...courseware.value, [counter]: (courseware.value[counter] ?? 0) + 1 }
  }

  async function handlePreviewPDF(): Promise<void> {
    const material = courseware.value
    if (!material?.attachmentUrl) return toast('暂无附件')
    await count('viewCount', material)
    await openFile(material.attachmentUrl, { missing: '加载失败，请稍后重试', unreadable: '无法预览PDF，请确保已安装PDF阅读器', type: 'pdf' })
  }

  async function fetchFile(address: string): Promise<string | undefined> {
    showLoading('下载中...')
    try {
      const { statusCode, tempFilePath } = await uni.downloadFile({ url: address })
      if (statusCode !== 200) throw new Error(`file answered ${statusCode}`)
      hideLoading()
      return tempFilePath
    } catch (error) {
      console.warn('下载失败:', address, error)
      toast('下载失败，请稍后重试')
    }
  }

  /** Offers to read the file; who doesn't want to gets its path. */
  async function offer(path: string, content: string, choice: { title: string; cancelText: string }, unreadable: string): Promise<void> {
    const { confirm } = await showConfirm(content, { ...choice, confirmText: '立即打开' })
    if (!confirm) return copyText(path, '文件路径已复制')
    await documents.open(path, 'pdf').catch(() => toast(unreadable))
  }

  async function handleDownloadPDF(): Promise<void> {
    const material = courseware.value
    if (!material?.attachmentUrl) return toast('暂无附件')
    await count('downloadCount', material)
    const temporary = await fetchFile(material.attachmentUrl)
    if (!temporary) return
    const kept = await documents.keep(temporary).catch(() => '')
    if (kept) {
      const content = `文件已保存至：\n${kept}\n\n是否立即打开查看？`
      return offer(kept, content, { title: '下载成功', cancelText: '稍后查看' }, '打开失败，请在文件管理器中查看')
    }
    const content = `文件已下载到临时目录：\n${temporary}\n\n是否立即打开？（临时文件可能会被系统清理）`
    await offer(temporary, content, { title: '下载完成', cancelText: '取消' }, '打开失败')
  }

  return { handlePreviewPDF, handleDownloadPDF }
}
