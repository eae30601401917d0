import { onHide, onShow } from '@dcloudio/uni-app'

/** Runs each time the user comes back to the page, be it from a page above it, another tab or another app. */
export function onReturn(run: () => unknown): void {
  let wasLeft = false
  onHide(() => (wasLeft = true))
  onShow(() => void (wasLeft && run()))
}
