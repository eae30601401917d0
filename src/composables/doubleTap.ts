import { pause } from '@/utils/pause'
import { useThrottle } from './useThrottle'

/** In milliseconds: the second tap of a double tap has come by then. */
const DOUBLE_TAP = 300

/**
 * Begins with a tap that leads to another page once the platform has answered. The answer may be there before the second
 * tap of a double tap, which would then hit whatever the next page has in that place: wait for the result before leaving.
 */
export function doubleTap(): () => Promise<void> {
  const end = Date.now() + DOUBLE_TAP
  return () => pause(end - Date.now())
}

/**
 * For the `before-confirm` of the kit's wheels: what they show is taken at once, and they close when the second tap of a
 * double tap has come, which would hit the form below. `closed` runs after that.
 */
export const takeFromWheels = <Choice>(take: (choice: Choice) => void, closed?: () => void) =>
  useThrottle(async (choice: unknown, _: unknown, wheels: { close(): void }) => {
    const isOver = doubleTap()
    take(choice as Choice)
    await isOver()
    wheels.close()
    closed?.()
  }, DOUBLE_TAP)
