import { beforeEach, describe, expect, it, vi } from 'vitest'

type Options = UniApp.RequestOptions & { url: string; header: Record<string, string> }

let sent: Options[]
let answer: (options: Options) => void
let dialogs: { content: string; choose: (confirm: boolean) => void }[]
const toasts: string[] = []
const settled = () => new Promise<void>((resolve) => setTimeout(resolve))
const reply = (data: unknown, statusCode = 200) => (options: Options) =>
  options.success?.({ data, statusCode } as UniApp.RequestSuccessCallbackResult)

/** A fresh wrapper with a session: what it keeps between calls belongs to one run of the app. */
async function start(token = 'token-1') {
  const session = { token, clear: vi.fn(() => void (session.token = '')) }
  const { default: request, onSessionExpired, quietly } = await import('./request')
  const { provideToken } = await import('./credentials')
  provideToken(() => session.token)
  onSessionExpired(session.clear)
  return { request, quietly, session }
}

beforeEach(() => {
  vi.resetModules()
  sent = []
  dialogs = []
  toasts.length = 0
  answer = reply({ code: 200, data: 1 })
  vi.stubGlobal('uni', {
    request: (options: Options) => void (sent.push(options), answer(options)),
    showToast: ({ title }: { title: string }) => toasts.push(title),
    showModal: ({ content, success }: { content: string; success: (choice: { confirm: boolean }) => void }) =>
      dialogs.push({ content, choose: (confirm) => success({ confirm }) }),
    reLaunch: vi.fn(),
    hideLoading: vi.fn(),
  })
})

describe('a call to the platform', () => {
  it('carries the bare token and the client number, and the token nowhere else', async () => {
    const { request } = await start()
    await request({ url: '/api/a', params: { name: 'a b', range: { min: 1, max: '' }, none: null, zero: 0 } })
    expect(sent[0].url).toBe('/prod-api/api/a?name=a%20b&range%5Bmin%5D=1&zero=0')
    expect(sent[0].header).toMatchObject({ Authorization: 'token-1', cid: '776229' })
    await request({ url: '', baseUrl: 'https://elsewhere.example/prod-api/x' })
    await request({ url: '/api/a', noToken: true })
    expect(sent.slice(1).map(({ header }) => header.Authorization)).toEqual([undefined, undefined])
  })

  it('refuses a repeated write, whatever its body, and lets another address through', async () => {
    const { request } = await start()
    const save = (id: number, url = '/api/save') => request({ url, method: 'POST', data: { id }, throttle: true })
    await save(1)
    await expect(save(2)).rejects.toThrow('请求过于频繁，请稍后再试')
    await save(1, '/api/other')
    expect(sent).toHaveLength(2)
    expect(toasts).toEqual(['请求过于频繁，请稍后再试'])
  })

  it.each<[string, typeof answer, number]>([
    ['accepted', reply({ code: 200 }), 1],
    ['refused', reply({ code: 500, msg: '名称重复' }), 2],
    ['met by an error', reply('Bad Gateway', 502), 2],
    ['never sent', (options) => options.fail?.({ errMsg: 'request:fail' }), 2],
    ['not answered in time, and may have arrived', (options) => options.fail?.({ errMsg: 'request:fail timeout' }), 1],
  ])('sends a write again at once unless the first was accepted: %s', async (_, first, times) => {
    const { request } = await start()
    const save = () => request({ url: '/api/save', method: 'POST', throttle: true }).catch(() => undefined)
    answer = first
    await save()
    await save()
    expect(sent).toHaveLength(times)
  })

  it('holds a write back by the latest of its kind, whatever becomes of an earlier one', async () => {
    vi.useFakeTimers()
    const { request } = await start()
    const save = () => request({ url: '/api/save', method: 'POST', throttle: true })
    let refuse = () => {}
    answer = (options) => void (refuse = () => reply({ code: 500 })(options))
    const first = save()
    vi.advanceTimersByTime(2000)
    answer = reply({ code: 200 })
    await save()
    refuse()
    await first
    await expect(save()).rejects.toThrow('请求过于频繁')
    vi.useRealTimers()
  })

  it('says nothing of what the app asked by itself, unless the session has expired', async () => {
    const { request, quietly } = await start()
    const ask = () => request({ url: '/api/news', throttle: true })
    await quietly(ask)
    await expect(quietly(ask)).rejects.toBeTruthy()
    answer = reply({ code: 500, msg: '失败' })
    await quietly(() => request({ url: '/api/refused' }))
    answer = (options) => options.fail?.({ errMsg: 'request:fail' })
    await expect(quietly(() => request({ url: '/api/other' }))).rejects.toBeTruthy()
    expect(toasts).toEqual([])

    answer = reply({ code: 401 })
    await quietly(() => request({ url: '/api/third' }))
    expect(dialogs).toHaveLength(1)
    await expect(ask()).rejects.toBeTruthy()
    expect(toasts).toHaveLength(1)
  })

  it.each([
    [{ code: 500, msg: '保存失败' }, 200, ['保存失败']],
    [{ code: '403', msg: '没有权限' }, 200, ['没有权限']],
    [{ code: 400, msg: '频繁' }, 200, []],
    [{ code: '200', msg: '好' }, 200, []],
    ['<p>协议</p>', 200, []],
  ])('answers with the body and says what it calls for: %j', async (body, status, shown) => {
    const { request } = await start()
    answer = reply(body, status)
    expect(await request({ url: '/api/a' })).toEqual(body)
    expect(toasts).toEqual(shown)
  })

  it.each([
    [reply('Bad Gateway', 502), '系统接口502异常'],
    [(options: Options) => options.fail?.({ errMsg: 'request:fail timeout' }), '系统接口请求超时'],
    [(options: Options) => options.fail?.({ errMsg: 'request:fail abort statusCode:-1 connect timed out' }), '系统接口请求超时'],
    [(options: Options) => options.fail?.({ errMsg: 'request:fail' }), '后端接口连接异常'],
  ])('rejects with one message when the transport fails', async (failure, message) => {
    const { request } = await start()
    answer = failure
    await expect(request({ url: '/api/a' })).rejects.toBeTruthy()
    expect(toasts).toEqual([message])
  })
})

describe('a strict call', () => {
  it.each([reply({ code: 401 }), reply({ code: '500', msg: '失败' }), reply({ code: 200, data: 1 }, 502)])('rejects without a word', async (refusal) => {
    const { request } = await start()
    answer = refusal
    await expect(request({ url: '/api/ask', strict: true })).rejects.toBeTruthy()
    expect([...toasts, ...dialogs]).toEqual([])
  })

  it('takes a reply without a code', async () => {
    const { request } = await start()
    answer = reply('你好')
    expect(await request({ url: '/api/ask', strict: true })).toBe('你好')
  })
})

describe('an expired session', () => {
  it('asks once for all calls, leads to the login page, and asks again after the next sign-in', async () => {
    const { request, session } = await start()
    answer = reply({ code: 401, msg: '过期' })
    await Promise.all([request({ url: '/a' }), request({ url: '/b' }), request({ url: '/c' })])
    expect(dialogs).toHaveLength(1)
    dialogs[0].choose(true)
    await settled()
    expect(session.clear).toHaveBeenCalledOnce()
    expect(uni.reLaunch).toHaveBeenCalledWith({ url: '/pages/login/index' })

    session.token = 'token-2'
    await request({ url: '/a' })
    expect(dialogs).toHaveLength(2)
  })

  it('opens no dialog for a call that an earlier session sent', async () => {
    const { request, session } = await start()
    let late = () => {}
    answer = (options) => void (late = () => reply({ code: 401 })(options))
    const call = request({ url: '/a' })
    session.token = 'token-2'
    late()
    await call
    expect(dialogs).toHaveLength(0)
  })

  it('tells a closed account so once, even while the other dialog is open', async () => {
    const { request } = await start()
    answer = reply({ code: 401, msg: '过期' })
    await request({ url: '/a' })
    answer = reply({ code: 401, msg: '用户注销' })
    await Promise.all([request({ url: '/a' }), request({ url: '/b' })])
    expect(dialogs.map(({ content }) => content)).toEqual([
      '登录状态已过期，您可以继续留在该页面，或者重新登录?',
      '该用户已注销,请如需登录联系管理员',
    ])
  })
})
