import type { CompanyStore } from '@/api/store'

const DEFAULT_PICTURE = '/static/poster/store.png'

/** The addresses of a store's pictures, or the one that stands for a store without any. */
export function storePictures({ storeIntroPicList }: CompanyStore): string[] {
  const pictures = (storeIntroPicList ?? []).map(({ fileUrl }) => fileUrl).filter(Boolean)
  return pictures.length ? pictures : [DEFAULT_PICTURE]
}
