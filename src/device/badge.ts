import { attempt } from './errors'
import { service } from './host'

export interface Badge {
  /** Shows a number on the app's icon; 0 takes it away. */
  set(count: number): Promise<void>
}

export const badge: Badge = service('badge', {
  set: (count) => attempt(() => plus.runtime.setBadgeNumber(count)),
})
