import type { Permissions } from '../permissions'
import { standIn } from './standIn'

export const permissionsStandIn = standIn<Permissions>('permissions', {
  request: async () => 'granted',
  check: async () => true,
  test: async () => true,
  openSettings: async () => undefined,
})
