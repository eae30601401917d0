import { config } from './config'
import { currentToken, platformHeaders } from './credentials'
import { showConfirm, toast } from './feedback'
import { tansParams } from './query'

export interface RequestDescription {
  /** The path below the base URL, without query. */
  url: string
  method?: 'GET' | 'POST' | 'get' | 'post'
  /** Sent as the query string. */
  params?: object
  /** The JSON body; on a GET the HTTP client makes the query of it. */
  data?: object
  header?: Record<string, string>
  noToken?: boolean
  /** Refuses a repeat within 2000 ms, or within the given milliseconds. */
  throttle?: boolean | number
  timeout?: number
  /** For what the app only ever sends by itself; see `quietly`. */
  quiet?: boolean
  /** A whole address, in place of base URL and path. */
  baseUrl?: string
}

export interface ApiResponse<T = unknown> {
  /** 200 on success, as a number or as text. */
  code?: number | string
  msg?: string
  data: T
}

export const THROTTLE_MESSAGE = '请求过于频繁，请稍后再试'
const THROTTLE_WINDOW = 2000
const TIMEOUT = 10_000
const LOGIN_PAGE = '/pages/login/index'

/** Texts that stand in for the platform's own message. Only "default": an entry for a code would hide what it says. */
const codeMessages: Record<string, string> = { default: '系统未知错误，请反馈给管理员' }

const lastAccepted = new Map<string, number>()
let expiryDialogOpen = false
let isQuiet = false
let clearSession: () => void = () => undefined

/** The session store says here how a session ends, so that the wrapper need not know the store. */
export function onSessionExpired(clear: () => void): void {
  clearSession = clear
}

export function isSuccess(response: { code?: number | string } | undefined): boolean {
  return Number(response?.code) === 200
}

/**
 * Makes a call that the user hasn't asked for: nothing is said of its failure, but that the session has expired.
 *
 *     callPlatform(quietly(() => listTradeArea({ areaId })))
 */
export function quietly<Reply>(call: () => Promise<Reply>): Promise<Reply> {
  isQuiet = true
  try {
    return call()
  } finally {
    isQuiet = false
  }
}

/** Whether the same call was accepted a moment ago; otherwise it is accepted now. */
function isRepeated(method: string, fullUrl: string, throttle: RequestDescription['throttle']): boolean {
  const window = throttle === true ? THROTTLE_WINDOW : Number(throttle) || 0
  if (window <= 0) return false
  const key = `${method.toLowerCase()}-${fullUrl}`
  const now = Date.now()
  if (now - (lastAccepted.get(key) ?? 0) < window) return true
  lastAccepted.set(key, now)
  return false
}

export function transportMessage(message: string): string {
  if (message === 'Network Error' || /request:fail(?!.*time)/.test(message)) return '后端接口连接异常'
  if (/time ?out/i.test(message)) return '系统接口请求超时'
  if (message.includes('Request failed with status code')) return `系统接口${message.slice(-3)}异常`
  return message
}

async function returnToLogin(question: string): Promise<void> {
  const { confirm } = await showConfirm(question)
  if (!confirm) return
  clearSession()
  uni.reLaunch({ url: LOGIN_PAGE })
}

/** One dialog however many calls failed, and none for a call that an earlier session sent. */
async function handleExpiry(message: string, sentWith: string): Promise<void> {
  if (sentWith !== currentToken()) return
  if (message === '用户注销') return returnToLogin('该用户已注销,请如需登录联系管理员')
  if (expiryDialogOpen) return
  expiryDialogOpen = true
  try {
    await returnToLogin('登录状态已过期，您可以继续留在该页面，或者重新登录?')
  } finally {
    expiryDialogOpen = false
  }
}

/** What the user sees of a reply's code, whichever road the reply came. */
export function react(code: number, message: string, sentWith: string): void {
  if (code === 200) return
  if (code === 401) void handleExpiry(message, sentWith)
  else if (code === 400) console.warn('请求频繁')
  else toast(message)
}

function transportFailure(error: { errMsg?: string }, quiet: boolean): { errMsg?: string } {
  if (!quiet) toast(transportMessage(error.errMsg ?? ''))
  return error
}

/**
 * The one road of a JSON call to the platform. Resolves with the reply's body whatever its code, after showing
 * what the code calls for; rejects when the throttle refuses the call or the transport fails, which it has shown as well.
 */
export default async function request<T = unknown>(description: RequestDescription): Promise<ApiResponse<T>> {
  const { method = 'get', params, data, throttle, quiet = isQuiet } = description
  const path = params ? `${description.url}?${tansParams(params)}` : description.url
  const url = description.baseUrl || config.baseUrl + path
  if (isRepeated(method, url, throttle)) {
    // The caller shows its loading indicator first, or that would take the message away.
    await undefined
    if (!quiet) toast(THROTTLE_MESSAGE)
    throw new Error(THROTTLE_MESSAGE)
  }

  const sentWith = currentToken()
  return new Promise((resolve, reject) => {
    uni.request({
      url,
      method: method.toUpperCase() as 'GET' | 'POST',
      data: data as UniApp.RequestOptions['data'],
      header: { ...description.header, ...platformHeaders('request', url, description) },
      timeout: description.timeout ?? TIMEOUT,
      dataType: 'json',
      success: ({ data: reply, statusCode }) => {
        const body = (reply || {}) as ApiResponse<T>
        const hasCode = typeof body === 'object' && Boolean(body.code)
        if (!hasCode && statusCode !== 200) {
          reject(transportFailure({ errMsg: `Request failed with status code ${statusCode}` }, quiet))
          return
        }
        const code = hasCode ? Number(body.code) : 200
        if (!quiet || code === 401) react(code, codeMessages[code] || body.msg || codeMessages.default, sentWith)
        resolve(body)
      },
      fail: (error) => reject(transportFailure(error, quiet)),
    })
  })
}
