import type { UserManualEntry } from '@/api/common'
import { getImageList } from '@/utils/images'

/** An article with the addresses of its pictures and the name of its kind. */
export type Article = Omit<UserManualEntry, 'avatar'> & { imgStr: string[]; avatar: string[]; newsTypeName?: string }

const addresses = (pictures?: string) => (pictures ? getImageList(pictures) : [])

export const readArticle = (entry: UserManualEntry, kinds: Record<string, string>): Article => ({
  ...entry, imgStr: addresses(entry.summaryImg), avatar: addresses(entry.avatar), newsTypeName: kinds[entry.newsType ?? ''],
})
