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
    const place = places.get(to) ?? 0
    places.set(from, current)
    // The page reports its new place a moment later, when the user may be on a third tab.
    current = place
    await nextTick()
    uni.pageScrollTo({ scrollTop: place, duration: 0 })
  }

  return { switchScrollTrack }
}
