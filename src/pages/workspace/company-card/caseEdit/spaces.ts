import type { CompanyCaseLayout } from '@/api/companyCard'
import type { Picture } from '@/api/types'
import { fileIds } from '@/utils/images'

/** The picture of a space while it is edited. The key keeps a picture that is on its way with its space. */
export type EditedSpace = Omit<CompanyCaseLayout, 'imgStr'> & { key: number; picture: Picture[] }

let lastKey = 0

/** Without a record, a new one. */
export function editedSpace({ imgStr, ...space }: CompanyCaseLayout = { id: null, imgType: null, remark: '' }): EditedSpace {
  return { ...space, key: ++lastKey, picture: imgStr ? [imgStr] : [] }
}

export const sentSpace = ({ id, picture, imgType, remark }: EditedSpace) => ({ id, imgStr: fileIds(picture)[0], imgType, remark })
