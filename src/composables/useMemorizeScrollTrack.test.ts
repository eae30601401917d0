import { expect, it, vi } from 'vitest'
import { useMemorizeScrollTrack } from './useMemorizeScrollTrack'

let scroll: (event: { scrollTop: number }) => void
vi.mock('@dcloudio/uni-app', () => ({ onPageScroll: (listener: typeof scroll) => (scroll = listener) }))

it('brings each tab back to where it was left', async () => {
  const pageScrollTo = vi.fn()
  vi.stubGlobal('uni', { pageScrollTo })
  const { switchScrollTrack } = useMemorizeScrollTrack()

  scroll({ scrollTop: 640 })
  await switchScrollTrack(1, 2)
  expect(pageScrollTo).toHaveBeenLastCalledWith({ scrollTop: 0, duration: 0 })

  scroll({ scrollTop: 90 })
  await switchScrollTrack(2, 1)
  expect(pageScrollTo).toHaveBeenLastCalledWith({ scrollTop: 640, duration: 0 })

  // Faster than the page scrolls.
  await switchScrollTrack(1, 3)
  await switchScrollTrack(3, 2)
  await switchScrollTrack(2, 3)
  expect(pageScrollTo).toHaveBeenLastCalledWith({ scrollTop: 0, duration: 0 })
})
