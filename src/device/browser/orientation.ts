import type { Orientation } from '../orientation'
import { standIn } from './standIn'

export const orientationStandIn = standIn<Orientation>('orientation', {
  lock: async () => undefined,
})
