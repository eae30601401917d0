/*
 * Vibrates through the browser; where that is missing, the call still resolves.
 */
import type { Vibration } from '../vibration'
import { standIn } from './standIn'

export const vibrationStandIn = standIn<Vibration>('vibration', {
  vibrate: async (milliseconds) => void navigator.vibrate?.(milliseconds),
})
