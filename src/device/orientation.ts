/*
 * Locks the screen's orientation through plus.screen, with attempt wrapping the call in a promise.
 */
import { attempt } from './errors'
import { service } from './host'

export interface Orientation {
  lock(to: 'portrait-primary' | 'landscape-primary'): Promise<void>
}

export const orientation: Orientation = service('orientation', {
  lock: (to) => attempt(() => plus.screen.lockOrientation(to)),
})
