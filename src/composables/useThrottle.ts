import type { App, DirectiveBinding } from 'vue'

/** The first call runs at once; the rest within `wait` milliseconds of it are dropped. */
export function useThrottle<Arguments extends unknown[]>(run: (...args: Arguments) => void, wait = 300) {
  let last = -Infinity
  return (...args: Arguments) => {
    const now = Date.now()
    if (now - last < wait) return
    last = now
    run(...args)
  }
}

type Clickable = HTMLElement & { throttledClick?: () => void }

/** `v-throttle:500="save"`: clicks within the window (3000 ms unless given) after the first do nothing. */
export function installDirectives(app: App): void {
  app.directive('throttle', {
    mounted(element: Clickable, { value, arg }: DirectiveBinding) {
      if (typeof value !== 'function') return
      element.throttledClick = useThrottle(value as () => void, Number(arg) || 3000)
      element.addEventListener('click', element.throttledClick)
    },
    unmounted(element: Clickable) {
      if (element.throttledClick) element.removeEventListener('click', element.throttledClick)
      delete element.throttledClick
    },
  })
}
