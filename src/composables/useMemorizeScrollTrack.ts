import { onPageScroll } from '@dcloudio/uni-app'
import { nextTick } from 'vue'

/** Tabs that share one page keep their place: each comes back scrolled to where it was left. */
export function useMemorizeScrollTrack() {
  let current = 0
  const places = new Map<string | number, number>()

  onPageScroll(({ scrollTop }) => {
    current = scrollTop
  })

  /** Call it as the tab changes. */
  async function switchScrollTrack(from: string | number, to: string | number): Promise<void> {
    places.set(from, current)
    await nextTick()
    uni.pageScrollTo({ scrollTop: places.get(to) ?? 0, duration: 0 })
  }

  return { switchScrollTrack }
}
