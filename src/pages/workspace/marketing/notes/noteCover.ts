import { uploadNoteCover } from '@/api/uploads'
import { askPermission } from '@/composables/askPermission'
import { callPlatform } from '@/composables/platformCall'
import { album } from '@/device/album'
import { isCancelled } from '@/device/errors'
import { toast } from '@/utils/feedback'
import { getImageList } from '@/utils/images'
import { insist } from './insist'

async function uploaded(file: string): Promise<string | undefined> {
  const reply = await callPlatform(uploadNoteCover(file), { loading: '上传中...' })
  return reply?.data?.fileUrl && getImageList(reply.data.fileUrl)[0]
}

/** Lets the user choose a cover; answers with its address once the platform has it. */
export async function chooseCover(): Promise<string | undefined> {
  const from = (await askPermission('CAMERA')) ? undefined : 'album'
  await askPermission('WRITE_EXTERNAL_STORAGE')
  try {
    const [file] = await album.choose({ from })
    return await insist(() => uploaded(file), '封面未上传成功，是否重试？')
  } catch (error) {
    if (!isCancelled(error)) toast('选择图片失败')
    return undefined
  }
}
