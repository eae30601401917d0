import { PREFIX, Refusal } from '../api'
import { nextId } from '../records'

export interface StoredFile {
  fileId: string
  /** Below the platform's address. The file is named by its id: some forms keep only addresses. */
  path: string
  type: string
  data: Buffer
}

/** A file as the app reads it. */
export interface FileRecord {
  fileId: string
  fileUrl: string
}

const extensions: Record<string, string> = { 'image/svg+xml': 'svg', 'image/jpeg': 'jpg', 'text/plain': 'txt', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx' }

/** Everything uploaded or drawn. Forms send file ids; records read again give `record(id)`: id and address. */
export function createFiles() {
  const byId = new Map<string, StoredFile>()
  const byPath = new Map<string, StoredFile>()

  const add = (type: string, data: Buffer | string): StoredFile => {
    const extension = extensions[type] ?? (/\/([a-z0-9]+)$/.exec(type)?.[1] || 'bin')
    const fileId = nextId()
    const path = `/profile/upload/${fileId}.${extension}`
    const file: StoredFile = { fileId, path, type, data: Buffer.from(data) }
    byId.set(fileId, file)
    byPath.set(path, file)
    return file
  }

  const files = {
    /** Known once the platform listens. */
    origin: '',
    add,
    /** A file that the platform has for everybody, at an address of its own. Forms can't send it: it has no id. */
    addStatic: (path: string, type: string, data: string) => void byPath.set(path, { fileId: '', path, type, data: Buffer.from(data) }),
    at: (path: string) => byPath.get(path),
    /** The address of a stored file; an address from elsewhere stays as it is, no file gives the empty text. */
    url(fileId: string): string {
      const file = byId.get(fileId)
      return file ? files.origin + PREFIX + file.path : fileId
    },
    /** The address below the platform's own, for texts that outlive where it listens. */
    path: (fileId: string): string => byId.get(fileId)!.path,
    record: (fileId: string): FileRecord => ({ fileId, fileUrl: files.url(fileId) }),
    /** A picture field: file ids joined by "," or in a list. */
    records: (fileIds: string | string[]): FileRecord[] => listOf(fileIds).map(files.record),
    /** The file ids of a form, which may send pictures back as it read them. Refuses one that was never uploaded. */
    take: (sent: unknown): string[] => listOf(sent).map(files.idOf),
    /** The file id behind an id or an address: some forms know one, some the other. */
    idOf(reference: string): string {
      const path = reference.split(PREFIX)[1]
      const file = byId.get(reference) ?? byPath.get(path ?? reference)
      if (!file) throw new Refusal('图片不存在，请重新上传')
      return file.fileId
    },
  }
  return files
}

const listOf = (value: unknown): string[] =>
  (typeof value === 'string' ? value.split(',') : [value ?? []].flat()).map((each) => String((each as FileRecord | null)?.fileId ?? each ?? '')).filter(Boolean)

export type Files = ReturnType<typeof createFiles>
