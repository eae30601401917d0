/*
 * Both calls succeed at once, so a caller never meets a switched-off adapter.
 */
import type { Bluetooth } from '../bluetooth'
import { standIn } from './standIn'

export const bluetoothStandIn = standIn<Bluetooth>('bluetooth', {
  open: async () => undefined,
  openSettings: async () => undefined,
})
