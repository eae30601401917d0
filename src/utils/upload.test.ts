import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { provideToken } from './credentials'
import upload, { type UploadDescription } from './upload'

type Options = Required<UniApp.UploadFileOption>
type Progress = (update: { progress: number }) => void

let sent: Options[]
let progress: Progress
const abort = vi.fn()
const toasts: string[] = []
const dialogs: string[] = []

const send = (options: Partial<UploadDescription> = {}) => upload({ url: '/api/upload', filePath: 'a.jpg', ...options })
const answer = (data: string, statusCode = 200) => sent[sent.length - 1].success({ data, statusCode })

beforeEach(() => {
  vi.useFakeTimers()
  sent = []
  toasts.length = 0
  dialogs.length = 0
  abort.mockClear()
  provideToken(() => 'token-1')
  vi.stubGlobal('uni', {
    uploadFile: (options: Options) => {
      sent.push(options)
      return { abort, onProgressUpdate: (listener: Progress) => (progress = listener) }
    },
    showToast: ({ title }: { title: string }) => toasts.push(title),
    showModal: ({ content }: { content: string }) => dialogs.push(content),
  })
})
afterEach(() => void vi.useRealTimers())

describe('an upload', () => {
  it('names the app as uploads do', async () => {
    const reply = send()
    answer('{"code":200,"data":{"fileId":"7"}}')
    expect((await reply).data).toEqual({ fileId: '7' })
    expect(sent[0]).toMatchObject({ url: '/prod-api/api/upload', name: 'file', header: { Authorization: 'Bearer token-1', cid: '100005' } })
  })

  it.each([
    ['{"code":500,"msg":"文件过大"}', 200, 'resolves', ['文件过大']],
    ['<html>', 200, 'rejects', ['上传失败，请重试']],
    ['<html>', 413, 'rejects', ['系统接口413异常']],
    ['{"error":"Bad Gateway"}', 502, 'rejects', ['系统接口502异常']],
  ])('answered with %s (%i) %s', async (data, statusCode, outcome, messages) => {
    const settled = send().then(() => 'resolves', () => 'rejects')
    answer(data, statusCode)
    expect(await settled).toBe(outcome)
    expect(toasts).toEqual(messages)
  })

  it('says once that the session has expired, however quiet and however many', async () => {
    const replies = [send({ quiet: true }), send({ quiet: true })]
    sent.forEach(({ success }) => success({ data: '{"code":401}', statusCode: 200 }))
    await Promise.all(replies)
    expect(dialogs).toHaveLength(1)
    expect(toasts).toEqual([])
  })

  it('waits for as long as something moves', async () => {
    const outcome = send({ timeout: 1000 }).catch((error: Error) => error.message)
    for (const percent of [10, 20, 30]) {
      vi.advanceTimersByTime(900)
      progress({ progress: percent })
    }
    expect(abort).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1000)
    expect(await outcome).toBe('系统接口请求超时')
    expect(abort).toHaveBeenCalledOnce()
  })

  it('ends without a message when it is cancelled', async () => {
    const reply = send()
    reply.cancel()
    sent[0].fail({ errMsg: 'uploadFile:fail abort' })
    await expect(reply).rejects.toThrow()
    expect(toasts).toEqual([])
  })
})
