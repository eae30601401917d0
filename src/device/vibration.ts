import { attempt } from './errors'
import { service } from './host'

export interface Vibration {
  vibrate(milliseconds: number): Promise<void>
}

export const vibration: Vibration = service('vibration', {
  vibrate: (milliseconds) => attempt(() => plus.device.vibrate(milliseconds)),
})
