import { pause } from '@/utils/pause'

/** In milliseconds: the second tap of a double tap has come by then. */
export const DOUBLE_TAP = 300

/**
 * Begins with a tap that leads to another page once the platform has answered. The answer may be there before the second
 * tap of a double tap, which would then hit whatever the next page has in that place: wait for the result before leaving.
 */
export function doubleTap(): () => Promise<void> {
  const end = Date.now() + DOUBLE_TAP
  return () => pause(end - Date.now())
}
