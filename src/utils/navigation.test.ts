import { expect, it, vi } from 'vitest'
import { openPage } from './navigation'

it('opens a page once while it slides in, and again after that', () => {
  vi.useFakeTimers()
  const navigateTo = vi.fn()
  vi.stubGlobal('uni', { navigateTo })

  openPage('/pages/my/index')
  openPage('/pages/my/index')
  expect(navigateTo).toHaveBeenCalledTimes(1)
  navigateTo.mock.lastCall![0].complete()
  openPage('/pages/my/index')
  expect(navigateTo).toHaveBeenCalledTimes(2)

  // A phone that never answers doesn't close the way for good.
  vi.advanceTimersByTime(1000)
  openPage('/pages/my/index')
  expect(navigateTo).toHaveBeenCalledTimes(3)
})
