import { onPullDownRefresh } from '@dcloudio/uni-app'
import { onMounted } from 'vue'
import { lastPosition } from '@/composables/lastPosition'
import { askPermission } from '@/composables/askPermission'
import { getCurrentCoords } from '@/device/location'

const PATIENCE = 3000

const coordsSoon = () => Promise.race([
  getCurrentCoords().catch(() => undefined),
  new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE)),
])

/**
 * Where the distances of a list are measured from. The first rows don't wait for the phone to be located: they are
 * measured from where it last was, and again when it turns out to be elsewhere.
 */
export function useListPosition(onMove: () => void) {
  let position = lastPosition()
  let isLocating = false

  async function locate(): Promise<void> {
    if (isLocating) return
    isLocating = true
    const coords = (await askPermission('ACCESS_FINE_LOCATION')) && (await coordsSoon())
    isLocating = false
    if (!coords || (coords.houseLng === position.posX && coords.houseLat === position.posY)) return
    position = { posX: coords.houseLng, posY: coords.houseLat }
    onMove()
  }

  onMounted(locate)
  onPullDownRefresh(() => {
    position = lastPosition()
    void locate()
  })

  return () => position
}
