import { expect, it, vi } from 'vitest'
import { usePickerPage } from './usePickerPage'

vi.mock('@dcloudio/uni-app', () => ({ onShow: vi.fn() }))
vi.mock('vue', () => ({ onUnmounted: vi.fn() }))
vi.mock('@/utils/navigation', () => ({ openPage: vi.fn() }))

it('hands a choice to the page below the picker, once, however quickly was tapped', () => {
  const listeners: ((choice: string) => void)[] = []
  vi.stubGlobal('uni', { $on: (_: string, listener: (choice: string) => void) => listeners.push(listener) })
  const pages: object[] = []
  vi.stubGlobal('getCurrentPages', () => [...pages])
  const chosen: string[] = []
  const [ask, askAbove] = ['first', 'above'].map((page) => usePickerPage('picker', 'chosen', (choice) => chosen.push(`${page}: ${choice}`)))
  const answer = (choice: string) => listeners.forEach((hear) => hear(choice))

  pages.push({})
  ask()
  pages.push({})
  // While the picker slides in, the page below it can still be tapped.
  ask()
  // A tapped push leads to another page.
  pages.push({})
  askAbove()
  pages.push({})
  answer('A')
  answer('A')
  pages.length = 2
  answer('B')
  expect(chosen).toEqual(['above: A', 'first: B'])
})
