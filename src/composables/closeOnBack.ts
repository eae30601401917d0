import { onBackPress } from '@dcloudio/uni-app'
import { onUnmounted, watch } from 'vue'

/** What lies over the pages, the topmost last. */
const layers: symbol[] = []

/**
 * The phone's back button closes what lies over a page before it leaves the page: nobody loses a form under an open
 * menu. Pop-ups do so by themselves; this is for what a component draws over the page on its own.
 */
export function closeOnBack(isOpen: () => unknown, close: () => void): void {
  const layer = Symbol('layer')
  function forget() {
    const position = layers.indexOf(layer)
    if (position >= 0) layers.splice(position, 1)
  }
  // This runs after the press that closes a layer: the one below hears that press, too, and must stay.
  watch(() => Boolean(isOpen()), (isNow) => {
    forget()
    if (isNow) layers.push(layer)
  }, { immediate: true })
  onUnmounted(forget)

  onBackPress(({ from }) => {
    if (from !== 'backbutton' || layers[layers.length - 1] !== layer) return false
    close()
    return true
  })
}
