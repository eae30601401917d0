import { type StoredFile, uploadAnonFile } from '@/api/uploads'
import { album } from '@/device/album'
import { isCancelled } from '@/device/errors'
import { toast } from '@/utils/feedback'
import { askPermission } from './askPermission'
import { callPlatform } from './platformCall'

/** A picture that the user takes or picks, once the platform holds it. Without one they know why. */
export async function uploadPicture(): Promise<StoredFile | undefined> {
  await askPermission('WRITE_EXTERNAL_STORAGE')
  const from = (await askPermission('CAMERA')) ? undefined : 'album'
  try {
    const [file] = await album.choose({ from })
    return (await callPlatform(uploadAnonFile(file), { loading: '上传中...' }))?.data
  } catch (error) {
    if (!isCancelled(error)) toast('选择图片失败')
    return undefined
  }
}
