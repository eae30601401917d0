import { nextTick, shallowRef } from 'vue'
import { expect, it, vi } from 'vitest'
import type { ChatMessage } from '@/api/message'
import { measureWindow } from '@/device/window'
import { useMessageWindow } from './useMessageWindow'

const history = (length: number): ChatMessage[] => Array.from({ length }, (_, index) => ({ id: index + 1 }))

it.each([
  ['from its end, upwards below zero', -1200, 0],
  ['from its top', 1000, 2200],
])('draws more of a long history on the way up, and keeps it while others write: a list that counts %s', async (_, above, end) => {
  vi.stubGlobal('uni', { getWindowInfo: () => ({ windowHeight: 800 }) })
  measureWindow()
  const messages = shallowRef(history(100))
  const reachBottom = vi.fn()
  const { rows, hasNews, follow } = useMessageWindow(messages, { isOwn: () => false, reachBottom })
  const drawn = () => `${rows.value[0].message.id}-${rows.value[rows.value.length - 1].message.id}`
  expect(drawn()).toBe('81-100')

  follow({ detail: { scrollTop: above, scrollHeight: 3000 } })
  expect(drawn()).toBe('76-100')
  await vi.waitFor(() => expect(drawn()).toBe('61-100'))
  messages.value = history(101)
  await nextTick()
  expect([drawn(), hasNews.value]).toEqual(['61-101', true])

  follow({ detail: { scrollTop: end, scrollHeight: 3000 } })
  expect([drawn(), hasNews.value]).toEqual(['82-101', false])
  expect(reachBottom).toHaveBeenCalledOnce()
})
