import type { App, DirectiveBinding } from 'vue'

/** The first call runs at once; the rest within `wait` milliseconds of it are dropped. */
export function useThrottle<Arguments extends unknown[]>(run: (...args: Arguments) => void, wait = 300) {
  let last = -Infinity
  return (...args: Arguments) => {
    const now = Date.now()
    // Absolute, because a phone's clock may be set back.
    if (Math.abs(now - last) < wait) return
    last = now
    run(...args)
  }
}

type Clickable = HTMLElement & { run?: unknown; throttledClick?: () => void }

/** `v-throttle:500="save"`: clicks within the window (3000 ms unless given) after the first do nothing. */
export function installDirectives(app: App): void {
  app.directive('throttle', {
    mounted(element: Clickable, { value, arg }: DirectiveBinding) {
      element.run = value
      element.throttledClick = useThrottle(() => typeof element.run === 'function' && element.run(), Number(arg) || 3000)
      element.addEventListener('click', element.throttledClick)
    },
    // A row of a list may show another record by now, and its function be another one.
    updated(element: Clickable, { value }: DirectiveBinding) {
      element.run = value
    },
  })
}
