import { toWechat } from '@/components/share/handOver'
import { requirePermission } from '@/composables/askPermission'
import { album } from '@/device/album'
import { isCancelled } from '@/device/errors'
import { type Audience, wechat } from '@/device/wechat'
import { toast } from '@/utils/feedback'

const NOT_YET = '海报生成中...'

/** Puts a finished poster into the phone's album and says how it went. */
export async function savePoster(file: string, success = '保存成功'): Promise<void> {
  if (!file) return toast(NOT_YET)
  if (!(await requirePermission('WRITE_EXTERNAL_STORAGE'))) return
  try {
    await album.save(file)
    toast(success, 'success')
  } catch (error) {
    if (!isCancelled(error)) toast('保存失败')
  }
}

/** Sends a finished poster as a picture. */
export async function sharePoster(file: string, to: Audience): Promise<void> {
  if (!file) return toast(NOT_YET)
  await toWechat(wechat.sharePicture({ picture: file, to }))
}
