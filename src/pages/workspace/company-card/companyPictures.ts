import type { Picture } from '@/api/types'
import { getImageList } from '@/utils/images'

/** Stands where a company has no picture to show, also on what it shares. */
export const NO_PICTURE = '/static/workspace/company-card/no-head-img.png'

/** The address of a stored picture; nothing while there is none. */
export const pictureAddress = (picture: Picture | null | undefined): string | undefined =>
  picture?.fileUrl ? getImageList([picture.fileUrl])[0] : undefined
