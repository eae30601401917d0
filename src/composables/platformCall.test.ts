import { beforeEach, expect, it, vi } from 'vitest'
import request from '@/utils/request'
import { callPlatform } from './platformCall'

/** On a phone the loading indicator and the short message are one window. */
let shown = ''
let answer: object

beforeEach(() => {
  const show = ({ title }: { title: string }) => (shown = title)
  vi.stubGlobal('uni', {
    showLoading: show,
    showToast: show,
    hideLoading: () => (shown = ''),
    request: ({ success }: UniApp.RequestOptions) => setTimeout(() => success?.({ data: answer, statusCode: 200 } as never)),
  })
})

it.each([
  [{ code: 200 }, '保存成功', true],
  [{ code: 500, msg: '名称已存在' }, '名称已存在', false],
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
