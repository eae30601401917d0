import { config } from './config'

export const NO_HOUSE_IMAGE = '/static/house/house-no-img.png'

/**
 * The addresses of an image field: a list, or a text that joins them by ",". A stored file's path gets the upload
 * address in front; an empty field shows the placeholder.
 */
export function getImageList(field: string | readonly string[] | null | undefined): string[] {
  const entries = (typeof field === 'string' ? field.split(',') : (field ?? [])).filter(Boolean)
  if (!entries.length) return [NO_HOUSE_IMAGE]
  return entries.map((entry) => (/http/i.test(entry) ? entry : config.uploadUrl + entry))
}

/** As `getImageList`, for a list that may hold more than texts. */
export function getSafeImageList(field: string | readonly unknown[] | null | undefined): string[] {
  return getImageList(typeof field === 'string' ? field : field?.filter((entry): entry is string => typeof entry === 'string'))
}
