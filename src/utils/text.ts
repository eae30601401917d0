type Text = string | null | undefined

/** Cuts between characters: an emoji in a nickname stays whole. */
function cut(text: Text, length: number, ellipsis: string): string {
  const characters = Array.from(text ?? '')
  return characters.length > length ? characters.slice(0, length).join('') + ellipsis : (text ?? '')
}

export const formatUserName = (text: Text, length = 8): string => cut(text, length, '...')

export const formatName = (text: Text, length = 4): string => cut(text, length, '')

/** "（已签约）" behind a title; nothing without a text. */
export const bracketed = (text: Text): string => (text ? `（${text}）` : '')

/** Keeps letters, digits, Chinese characters and Chinese punctuation; blanks and emoji go. */
export const filterEmoji = (text: string): string =>
  text.replace(/[^\w\u4E00-\u9FA5，。！？、；：“”‘’（）《》【】·—-]/g, '')

/** The entries of a field that joins them by ",". */
export const commaList = (text: Text): string[] => (text ?? '').split(',').filter(Boolean)
