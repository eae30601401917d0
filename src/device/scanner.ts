import { attempt } from './errors'
import { service } from './host'

export interface Scanner {
  /** Reads a bar or QR code, seen by the camera or chosen from the album. */
  scan(): Promise<string>
}

export const scanner: Scanner = service('scanner', {
  scan: () => attempt(async () => (await uni.scanCode({})).result),
})
