import { getEsignContractFile } from '@/api/esign'
import type { Id } from '@/api/types'
import { openFile } from '@/composables/openFile'
import { callPlatform } from '@/composables/platformCall'
import { downloadFile } from '@/device/documents'
import { toast } from '@/utils/feedback'
import { numericId } from '@/utils/ids'

async function findFile(contractId: Id, loading: string) {
  const refused = '获取文件失败'
  const reply = await callPlatform(getEsignContractFile({ contractId: numericId(contractId) }), { loading, refused })
  if (reply && !reply.data?.fileUrl) toast(refused)
  const { fileUrl = '', fileName, contractNo } = reply?.data ?? {}
  return { fileUrl, name: fileName || `${contractNo || '合同'}.pdf` }
}

/** Shows the document that all parties have signed. */
export async function previewSignedFile(contractId: Id): Promise<void> {
  const { fileUrl } = await findFile(contractId, '加载中')
  if (fileUrl) await openFile(fileUrl, { missing: '文件加载失败', unreadable: '无法预览，请尝试下载' })
}

/** Keeps it on the phone and offers it to other apps, which says itself how it went. */
export async function downloadSignedFile(contractId: Id): Promise<void> {
  const { fileUrl, name } = await findFile(contractId, '准备下载')
  if (fileUrl) await downloadFile(fileUrl, name).catch(() => undefined)
}
