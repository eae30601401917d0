import { nextTick, shallowRef } from 'vue'
import { expect, it, vi } from 'vitest'
import type { ChatMessage } from '@/api/message'
import { measureWindow } from '@/device/window'
import { useMessageWindow } from './useMessageWindow'

const message = (id: number, createTime = '2024-05-01 10:00:00'): ChatMessage => ({ id, createTime })
const history = (length: number) => Array.from({ length }, (_, index) => message(index + 1))

it('shows the time where the talk began anew', () => {
  const times = ['10:00:00', '10:00:00', '10:09:59', '10:19:59', '10:20:00'].map((time) => `2024-05-01 ${time}`)
  const { rows } = useMessageWindow(shallowRef(times.map((time, id) => message(id + 1, time))), { isOwn: () => false, reachBottom: vi.fn() })
  expect(rows.value.map(({ time }) => time)).toEqual([times[0], undefined, undefined, times[3], undefined])
})

it('draws more of a long history on the way up, and keeps it while others write', async () => {
  vi.stubGlobal('uni', { getWindowInfo: () => ({ windowHeight: 800 }) })
  measureWindow()
  const messages = shallowRef(history(100))
  const reachBottom = vi.fn()
  const { rows, hasNews, follow } = useMessageWindow(messages, { isOwn: () => false, reachBottom })
  const drawn = () => `${rows.value[0].message.id}-${rows.value[rows.value.length - 1].message.id}`
  expect(drawn()).toBe('71-100')

  follow({ detail: { scrollTop: -1000, scrollHeight: 1500 } })
  expect(drawn()).toBe('41-100')
  messages.value = history(101)
  await nextTick()
  expect([drawn(), hasNews.value]).toEqual(['41-101', true])

  follow({ detail: { scrollTop: 0, scrollHeight: 3000 } })
  expect([drawn(), hasNews.value]).toEqual(['72-101', false])
  expect(reachBottom).toHaveBeenCalledOnce()
})
