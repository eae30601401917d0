import type { Badge } from '../badge'
import { standIn } from './standIn'

export const badgeStandIn = standIn<Badge>('badge', {
  // Only an installed web app has an icon with a number.
  set: async (count) => navigator.setAppBadge?.(count).catch(() => undefined),
})
