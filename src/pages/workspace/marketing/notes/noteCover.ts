import { uploadNoteCover } from '@/api/uploads'
import { uploadPicture } from '@/composables/uploadPicture'
import { getImageList } from '@/utils/images'

/** Lets the user choose a cover; answers with its address once the platform has it. */
export async function chooseCover(): Promise<string | undefined> {
  const cover = await uploadPicture(uploadNoteCover)
  return cover && getImageList(cover.fileUrl)[0]
}
