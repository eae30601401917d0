import { config } from './config'
import { currentToken, platformHeaders, type Road } from './credentials'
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
  /** By which the app names itself to the platform, where it isn't "request". */
  road?: Road
  /** Refuses a repeat within 2000 ms, or within the given milliseconds. */
  throttle?: boolean | number
  timeout?: number
  /** For what the app only ever sends by itself; see `quietly`. */
  quiet?: boolean
  /** Rejects unless both the HTTP status and the code are those of a success, and leaves every word about it to the caller. */
  strict?: boolean
  /** A whole address, in place of base URL and path. */
  baseUrl?: string
}

export interface ApiResponse<T = unknown> {
  /** 200 on success, as a number or as text. */
  code?: number | string
  msg?: string
  data: T
}

const THROTTLE_MESSAGE = '请求过于频繁，请稍后再试'
const THROTTLE_WINDOW = 2000
const TIMEOUT = 10_000
const LOGIN_PAGE = '/pages/login/index'

export const NO_MESSAGE = '系统未知错误，请反馈给管理员'
export const TIMED_OUT = '系统接口请求超时'

const lastAccepted = new Map<string, number>()
/** The questions on the screen. */
const openQuestions = new Set<string>()
let isQuiet = false
const quietCalls = new WeakSet<Promise<unknown>>()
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
 * It covers what `call` sends at once, not what it sends after waiting for something.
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

/** Whether the user hasn't asked for a call. */
export const isQuietCall = (call: Promise<unknown>): boolean => quietCalls.has(call)

/**
 * Accepts a call, unless the same one was accepted a moment ago. Answers with what takes the mark of it away again: a
 * call that has changed nothing on the platform must not hold up the next try.
 */
function accept(method: string, fullUrl: string, throttle: RequestDescription['throttle']): (() => void) | undefined {
  const window = throttle === true ? THROTTLE_WINDOW : Number(throttle) || 0
  if (window <= 0) return () => undefined
  const key = `${method.toLowerCase()}-${fullUrl}`
  const now = Date.now()
  // Absolute, because a phone's clock may be set back.
  if (Math.abs(now - (lastAccepted.get(key) ?? 0)) < window) return undefined
  lastAccepted.set(key, now)
  return () => void (lastAccepted.get(key) === now && lastAccepted.delete(key))
}

/** Whether a call was rejected because it came too soon after the same one. */
export const isThrottled = (error: unknown): boolean => Object(error).message === THROTTLE_MESSAGE

export const statusMessage = (statusCode: number): string => `系统接口${statusCode}异常`

/** Why a call got no answer. Each system words a time-out in its own way. */
export const connectionMessage = (errMsg: string): string => (/time(d? )?out|超时/i.test(errMsg) ? TIMED_OUT : '后端接口连接异常')

/** One dialog however many calls failed. */
async function offerLogin(question: string): Promise<void> {
  if (openQuestions.has(question)) return
  openQuestions.add(question)
  const { confirm } = await showConfirm(question)
  openQuestions.delete(question)
  if (!confirm) return
  clearSession()
  uni.reLaunch({ url: LOGIN_PAGE })
}

/** Tells the user what a reply's code calls for, whichever road the reply came. `sentWith` is the token of its call. */
export function reportCode(code: number, message: string, sentWith: string): void {
  if (code === 200) return
  if (code === 400) console.warn('请求频繁')
  else if (code !== 401) toast(message)
  // That an earlier session has ended says nothing about this one.
  else if (sentWith === currentToken()) {
    void offerLogin(message === '用户注销' ? '该用户已注销,请如需登录联系管理员' : '登录状态已过期，您可以继续留在该页面，或者重新登录?')
  }
}

async function send<T>(description: RequestDescription): Promise<ApiResponse<T>> {
  const { method = 'get', params, data, throttle, strict, quiet = strict || isQuiet, road = 'request' } = description
  const path = params ? `${description.url}?${tansParams(params)}` : description.url
  const url = description.baseUrl || config.baseUrl + path
  const unmark = accept(method, url, throttle)
  if (!unmark) {
    // The caller shows its loading indicator first, or that would take the message away.
    await undefined
    if (!quiet) toast(THROTTLE_MESSAGE)
    throw new Error(THROTTLE_MESSAGE)
  }

  const sentWith = currentToken()
  return new Promise((resolve, reject) => {
    const fail = (message: string, error: unknown = new Error(message)) => {
      // The platform may have what it was too slow to answer.
      if (message !== TIMED_OUT) unmark()
      if (!quiet) toast(message)
      reject(error)
    }
    uni.request({
      url,
      method: method.toUpperCase() as 'GET' | 'POST',
      data: data as UniApp.RequestOptions['data'],
      header: { ...description.header, ...platformHeaders(road, url, description) },
      timeout: description.timeout ?? TIMEOUT,
      dataType: 'json',
      success: ({ data: reply, statusCode }) => {
        const body = (reply || {}) as ApiResponse<T>
        if (statusCode !== 200 && (strict || !body.code)) return fail(statusMessage(statusCode))
        const code = Number(body.code || 200)
        if (strict && code !== 200) return fail(body.msg || NO_MESSAGE)
        if (code !== 200) unmark()
        if (!quiet || code === 401) reportCode(code, body.msg || NO_MESSAGE, sentWith)
        resolve(body)
      },
      fail: (error) => fail(connectionMessage(error.errMsg), error),
    })
  })
}

/**
 * The one road of a JSON call to the platform. Resolves with the reply's body whatever its code, after showing
 * what the code calls for; rejects when the throttle refuses the call or the transport fails, which it has shown as well.
 */
export default function request<T = unknown>(description: RequestDescription): Promise<ApiResponse<T>> {
  const call = send<T>(description)
  if (description.quiet ?? isQuiet) quietCalls.add(call)
  return call
}
