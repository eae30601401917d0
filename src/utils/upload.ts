import { config } from './config'
import { currentToken, platformHeaders, type Road } from './credentials'
import { toast } from './feedback'
import { type ApiResponse, connectionMessage, reportCode, statusMessage, TIMED_OUT } from './request'

export interface UploadOptions {
  /** Per cent of the file that have left the phone. */
  onProgress?: (percent: number) => void
  /** Leaves the messages to the caller, who shows which file failed. That the session has expired is always said. */
  quiet?: boolean
  /** Milliseconds without any progress after which the upload is given up: a long video may take its time. */
  timeout?: number
}

export interface UploadDescription extends UploadOptions {
  /** The path below the upload address. */
  url: string
  /** A file on this phone. */
  filePath: string
  formData?: Record<string, string>
  /** How the app names itself, where that isn't the usual way. */
  road?: Road
}

/** Settles as `request` does. `cancel` ends it at once and without a message. */
export interface Upload<T> extends Promise<ApiResponse<T>> {
  cancel(): void
}

const PATIENCE = 60_000
const LONGEST = 30 * 60_000
const FAILED = '上传失败，请重试'

function readReply<T>(text: string): ApiResponse<T> | undefined {
  try {
    const body: unknown = JSON.parse(text)
    return body && typeof body === 'object' ? (body as ApiResponse<T>) : undefined
  } catch {
    return undefined
  }
}

/** The one road of a file to the platform. */
export default function upload<T>(description: UploadDescription): Upload<T> {
  const { filePath, formData, road = 'upload', onProgress, quiet = false, timeout = PATIENCE } = description
  const url = config.uploadUrl + description.url
  const sentWith = currentToken()
  let cancel = () => {}

  const reply = new Promise<ApiResponse<T>>((resolve, reject) => {
    let watchdog: ReturnType<typeof setTimeout>
    let settled = false
    const settle = (end: () => void) => {
      if (settled) return
      settled = true
      clearTimeout(watchdog)
      end()
    }
    const fail = (message: string, silent = quiet) => settle(() => {
      if (!silent) toast(message)
      reject(new Error(message))
    })

    const task = uni.uploadFile({
      url,
      filePath,
      name: 'file',
      formData,
      header: platformHeaders(road, url),
      timeout: LONGEST,
      success: ({ data, statusCode }) => {
        const body = readReply<T>(data)
        if (!body?.code && statusCode !== 200) return fail(statusMessage(statusCode))
        if (!body) return fail(FAILED)
        settle(() => {
          const code = Number(body.code || 200)
          if (!quiet || code === 401) reportCode(code, body.msg || FAILED, sentWith)
          resolve(body)
        })
      },
      fail: ({ errMsg }) => fail(connectionMessage(errMsg)),
    })

    const waitOn = () => {
      clearTimeout(watchdog)
      watchdog = setTimeout(() => {
        fail(TIMED_OUT)
        task.abort()
      }, timeout)
    }
    waitOn()
    task.onProgressUpdate(({ progress }) => {
      if (settled) return
      waitOn()
      onProgress?.(progress)
    })
    cancel = () => {
      fail('cancelled', true)
      task.abort()
    }
  })
  return Object.assign(reply, { cancel: () => cancel() })
}
