import { requestCameraPermission } from '@/device/permissions'
import { scanner } from '@/device/scanner'
import { askPermission } from './askPermission'

/** What the app's own QR codes say: a company's code, or a user's id. */
export interface CodeRecord {
  type: 'company' | 'user'
  info: string
}

function readCode(text: string): CodeRecord | undefined {
  try {
    const { type, info } = Object(JSON.parse(text)) as Partial<Record<keyof CodeRecord, unknown>>
    return (type === 'company' || type === 'user') && info ? { type, info: String(info) } : undefined
  } catch {
    return undefined
  }
}

/** The text of a scanned code; nothing when the user turns back. */
export async function scanText(): Promise<string | undefined> {
  await askPermission('WRITE_EXTERNAL_STORAGE')
  if (!(await askPermission('CAMERA'))) {
    // Only Android refuses here: this one says what the user can do about it.
    await requestCameraPermission('android')
    return undefined
  }
  try {
    return await scanner.scan()
  } catch (error) {
    console.warn('扫码失败:', error)
    return undefined
  }
}

/** Scans one of the app's own codes. Any other code gives nothing, and so does a user who turns back. */
export async function scanCode(): Promise<CodeRecord | undefined> {
  return readCode((await scanText()) ?? '')
}
