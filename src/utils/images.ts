import { config } from './config'
import { toast } from './feedback'

export const NO_HOUSE_IMAGE = '/static/house/house-no-img.png'

/**
 * The addresses of an image field: a list, or a text that joins them by ",". A stored file's path gets the upload
 * address in front, a picture of the app has none; an empty field shows the placeholder.
 */
export function getImageList(field: string | readonly string[] | null | undefined): string[] {
  const entries = (typeof field === 'string' ? field.split(',') : (field ?? [])).filter(Boolean)
  if (!entries.length) return [NO_HOUSE_IMAGE]
  return entries.map((entry) => (/http|^\/static\//i.test(entry) ? entry : config.uploadUrl + entry))
}

/** As `getImageList`, for a list that may hold more than texts. */
export function getSafeImageList(field: string | readonly unknown[] | null | undefined): string[] {
  return getImageList(typeof field === 'string' ? field : field?.filter((entry): entry is string => typeof entry === 'string'))
}

interface StoredPicture {
  fileId?: string | null
  fileUrl?: string | null
}

/** Pictures that nobody uploaded: the app brings them, or the platform has them for everybody. */
const isBuiltIn = ({ fileUrl }: StoredPicture): boolean => /(^|\/)static\//.test(fileUrl ?? '')

/** The id that a picture came with, else the one that its file is named by. */
export const fileIdOf = (picture: StoredPicture): string | undefined =>
  picture.fileId || (isBuiltIn(picture) ? undefined : /(\d+)\.[a-z][a-z\d]{2,3}$/i.exec(picture.fileUrl ?? '')?.[1])

/**
 * What a form sends for its pictures, given as records or as addresses. Built-in ones have no id and are left out. Where
 * any other has none, the user is told which, and the error keeps the form from being saved without it.
 */
export function fileIds(pictures: readonly (StoredPicture | string)[]): string[] {
  return pictures.flatMap((given, index) => {
    const picture = typeof given === 'string' ? { fileUrl: given } : given
    const id = fileIdOf(picture)
    if (id) return id
    if (isBuiltIn(picture)) return []
    const message = `第${index + 1}张图片无法保存，请删除后重新上传`
    toast(message)
    throw new Error(message)
  })
}
