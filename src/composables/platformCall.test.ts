import { beforeEach, expect, it, vi } from 'vitest'
import request, { quietly } from '@/utils/request'
import { callPlatform } from './platformCall'

/** On a phone the loading indicator and the short message are one window. */
let shown = ''
let answer: object | string | undefined

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const show = ({ title }: { title: string }) => (shown = title)
  vi.stubGlobal('uni', {
    showLoading: show,
    showToast: show,
    hideLoading: () => (shown = ''),
    request: ({ success, fail }: UniApp.RequestOptions) =>
      setTimeout(() => (answer ? success?.({ data: answer, statusCode: 200 } as never) : fail?.({ errMsg: 'request:fail' }))),
  })
})

it.each([
  [{ code: 200 }, '保存成功', true],
  [{ code: 500, msg: '名称已存在' }, '名称已存在', false],
  ['<html>', '系统未知错误，请反馈给管理员', false],
  [{ code: 200 }, '请求过于频繁，请稍后再试', false],
])('ends with the message on the screen: %o "%s"', async (reply, message, isAccepted) => {
  answer = reply
  const isRepeat = message.startsWith('请求')
  const save = () => callPlatform(request({ url: `/api/${isRepeat || message}`, throttle: true }), { loading: '保存中', success: '保存成功' })
  if (isRepeat) await save()
  const call = save()
  expect(shown).toBe('保存中')
  expect(Boolean(await call)).toBe(isAccepted)
  expect(shown).toBe(message)
})

it.each([
  ['the platform\'s own reason', { code: 500, msg: '项目已完工' }, '项目已完工'],
  ['the page\'s text for a refusal without one', { code: 500 }, '启动失败'],
  ['the page\'s text for a broken line', undefined, '网络错误，请重试'],
])('says %s', async (_, reply, message) => {
  answer = reply
  const start = () => callPlatform(request({ url: `/api/start/${message}`, throttle: true }), { loading: '启动中', refused: '启动失败', failed: '网络错误，请重试' })
  expect(await start()).toBeUndefined()
  expect(shown).toBe(message)
  answer = { code: 200 }
  expect(await start()).toBeTruthy()
  await start()
  expect(shown).toBe('请求过于频繁，请稍后再试')
})

it.each([
  ['a success', { code: 200 }, 1],
  ['a refusal', { code: 500, msg: '该成员已不在团队中' }, 1],
  ['a lost answer, when another row would come under the finger', undefined, 0],
  ['a stranger\'s answer', '<html>', 0],
  ['a call that came too soon', { code: 400 }, 0],
])('loads the page again only after an answer of the platform: %s', async (when, reply, times) => {
  answer = reply
  const renew = vi.fn()
  await callPlatform(request({ url: `/api/remove/${when}` }), { renew })
  expect(renew).toHaveBeenCalledTimes(times)
})

it('leaves what the user reads alone when a call that they have not asked for goes wrong', async () => {
  answer = '<html>'
  shown = '提交成功'
  await callPlatform(request({ url: '/api/look', quiet: true }))
  await callPlatform(quietly(() => request({ url: '/api/nearest' })))
  await quietly(() => callPlatform(request({ url: '/api/code' })))
  expect(shown).toBe('提交成功')
})
