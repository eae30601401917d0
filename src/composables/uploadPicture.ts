import { type StoredFile, uploadAnonFile } from '@/api/uploads'
import { album } from '@/device/album'
import { isCancelled } from '@/device/errors'
import { toast } from '@/utils/feedback'
import type { ApiResponse } from '@/utils/request'
import { askPermission } from './askPermission'
import { insist } from './insist'
import { callPlatform } from './platformCall'

type Upload = (file: string) => Promise<ApiResponse<StoredFile>>

/** A picture that the user takes or picks, once the platform holds it. Without one they know why. */
export async function uploadPicture(upload: Upload = uploadAnonFile): Promise<StoredFile | undefined> {
  await askPermission('WRITE_EXTERNAL_STORAGE')
  const from = (await askPermission('CAMERA')) ? undefined : 'album'
  try {
    const [file] = await album.choose({ from })
    return await insist(async () => (await callPlatform(upload(file), { loading: '上传中...' }))?.data, '图片未上传成功，是否重试？')
  } catch (error) {
    if (!isCancelled(error)) toast('选择图片失败')
    return undefined
  }
}
