import type { Picture } from '@/api/types'
import { commaList } from '@/utils/text'

/** The pictures of a field that joins their addresses by ",". Such an address is all that is known, and stands for the id, too. */
export const picturesOf = (field: string | null | undefined): Picture[] => commaList(field).map((fileUrl) => ({ fileId: fileUrl, fileUrl }))

/** The field, with the pictures that the form now holds. */
export const addressesOf = (pictures: Picture[]): string => pictures.map(({ fileUrl }) => fileUrl).join()
