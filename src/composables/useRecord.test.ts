import { beforeEach, expect, it, vi } from 'vitest'
import type { ApiResponse } from '@/utils/request'
import { useRecord } from './useRecord'

vi.mock('vue', async (original) => ({ ...(await original<typeof import('vue')>()), onUnmounted: vi.fn() }))

const showToast = vi.fn()
beforeEach(() => void vi.stubGlobal('uni', { showToast, hideLoading: vi.fn(), $on: vi.fn(), $off: vi.fn() }))

it('shows the latest record that arrived, whatever fails or comes late', async () => {
  const answers: ((reply: ApiResponse<string>) => void)[] = []
  const failures: (() => void)[] = []
  const { record, status, reason, reload } = useRecord(() => new Promise<ApiResponse<string>>((resolve, reject) => {
    answers.push(resolve)
    failures.push(() => reject(new Error('timeout')))
  }))

  const [early, late] = [reload(), reload()]
  answers[1]({ code: '200', data: 'new' })
  await late
  answers[0]({ code: 200, data: 'old' })
  await early
  expect([record.value, status.value]).toEqual(['new', 'ready'])

  const refused = reload()
  answers[2]({ code: 500, msg: '房源不存在', data: 'wrong' })
  await refused
  expect([record.value, status.value, reason.value]).toEqual(['new', 'failed', '房源不存在'])

  const lost = reload()
  failures[3]()
  await lost
  expect([record.value, status.value, reason.value]).toEqual(['new', 'failed', ''])

  const empty = reload()
  answers[4]({ code: 200, data: null as never })
  await empty
  expect([record.value, status.value]).toEqual(['new', 'failed'])
})

it('loads again until the platform has answered, and tells only a refusal', async () => {
  vi.useFakeTimers()
  const replies: (ApiResponse<string> | undefined)[] = [
    { code: 200, data: 'old' }, undefined, { code: 200, data: 'new' }, undefined, { code: 500, msg: '房源不存在', data: '' },
  ]
  const { record, refresh } = useRecord(async () => replies.shift() ?? Promise.reject(new Error('timeout')))
  await refresh()
  void refresh()
  await vi.advanceTimersByTimeAsync(0)
  expect(record.value).toBe('old')
  await vi.advanceTimersByTimeAsync(1000)
  expect(record.value).toBe('new')
  expect(showToast).not.toHaveBeenCalled()
  void refresh()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(showToast.mock.calls).toMatchObject([[{ title: '房源不存在' }]])
  expect([record.value, replies]).toEqual(['new', []])
  vi.useRealTimers()
})
