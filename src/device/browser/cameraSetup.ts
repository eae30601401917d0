import type { CameraSetup } from '../cameraSetup'
import { standIn } from './standIn'

/** A camera that waits for its network; it refuses the password "wrong". */
export const cameraSetupStandIn = standIn<CameraSetup>('cameraSetup', {
  begin: async () => undefined,
  probe: async () => ({ isOnline: false, prefix: 'EZVIZ' }),
  join: async ({ wifiPassword }) => (wifiPassword === 'wrong' ? 'WiFi密码错误' : undefined),
}, { secret: true })
