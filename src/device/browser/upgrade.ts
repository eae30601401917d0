import type { Upgrade } from '../upgrade'
import { standIn } from './standIn'

/** A browser always runs the newest version. */
export const upgradeStandIn = standIn<Upgrade>('upgrade', {
  newer: async () => undefined,
  install: async () => window.location.reload(),
})
