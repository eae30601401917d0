export interface AttachedFile {
  /** An address or a stored file's path. */
  url: string
  name?: string
  /** In bytes. */
  size?: number
}

const kinds = {
  picture: /^(jpe?g|png|gif|webp|bmp|heic)$/,
  pdf: /^pdf$/,
  text: /^(docx?|txt|pages|wps)$/,
  sheet: /^(xlsx?|csv|numbers|et)$/,
  slides: /^(pptx?|key|dps)$/,
  video: /^(mp4|mov|m4v|avi)$/,
  sound: /^(mp3|m4a|wav|aac)$/,
  archive: /^(zip|rar|7z)$/,
}
export type FileKind = keyof typeof kinds | 'other'

export const fileName = ({ name, url }: AttachedFile): string => {
  if (name) return name
  const last = url.replace(/[?#].*$/, '').split('/').pop() ?? ''
  try {
    return decodeURIComponent(last)
  } catch {
    return last
  }
}

export function fileKind(file: AttachedFile): FileKind {
  const endings = [file.name, fileName({ url: file.url })].map((name) => /\.(\w+)$/.exec(name ?? '')?.[1].toLowerCase() ?? '')
  const names = Object.keys(kinds) as (keyof typeof kinds)[]
  return names.find((kind) => endings.some((ending) => kinds[kind].test(ending))) ?? 'other'
}

/** "812 B", "1.2 MB". */
export function fileSize(bytes: number | undefined): string {
  if (!bytes) return ''
  const power = Math.min(3, Math.floor(Math.log(bytes) / Math.log(1024)))
  const amount = bytes / 1024 ** power
  return `${power && amount < 100 ? Number(amount.toFixed(1)) : Math.round(amount)} ${['B', 'KB', 'MB', 'GB'][power]}`
}
