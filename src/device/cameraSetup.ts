import { config } from '@/utils/config'
import { answered, attempt } from './errors'
import { service } from './host'
import { callPlugin } from './nativePlugins'

interface CameraAccess {
  appKey?: string
  accessToken?: string
}

/** By its label, and the network that it is to join. */
interface NewCamera {
  deviceSerial: string
  validateCode: string
  wifiName: string
  wifiPassword: string
}

/** Brings a new camera into a wireless network, with the plug-in of its maker. */
export interface CameraSetup {
  /** Has to come first. */
  begin(access: CameraAccess): Promise<void>
  /** Whether the camera is in a network already. If not, `prefix` begins the name of the network that it opens itself. */
  probe(deviceSerial: string): Promise<{ isOnline: boolean; prefix: string }>
  /** Answers with what went wrong; with nothing when the camera has joined. */
  join(camera: NewCamera, prefix: string): Promise<string | undefined>
}

const PLUGIN = 'super_ezviz'
/** The maker's numbers for a camera that is known but in no network. */
const NOT_CONNECTED = [120023, 120002, 120029]

interface Probe {
  success?: boolean
  code?: number
  data?: { supportWifi?: string }
}

export const cameraSetup: CameraSetup = service('cameraSetup', {
  begin: ({ appKey = '', accessToken = '' }) => attempt(() => void callPlugin(PLUGIN, 'initUniOpenSDK', {
    openApiServer: config.cameraApiServer, openAuthApiServer: config.cameraAuthServer, appKey, accessToken,
  })),
  async probe(deviceSerial) {
    const { success, code, data } = Object(await answered<unknown>((done, failed) => callPlugin(PLUGIN, 'probeDeviceInfo', deviceSerial, '', done, failed))) as Probe
    const prefix = data?.supportWifi?.includes('wificonfig') ? 'WIRELESS' : 'EZVIZ'
    return { isOnline: Boolean(success) && !NOT_CONNECTED.includes(Number(code)), prefix }
  },
  async join({ deviceSerial, validateCode, wifiName, wifiPassword }, prefix) {
    const network = [`${prefix}_${deviceSerial}`, `${prefix}_${validateCode}`]
    const { success, msg } = Object(await answered<unknown>((done) =>
      callPlugin(PLUGIN, 'startAPConfigWifiWithSsid', wifiName, wifiPassword, deviceSerial, validateCode, ...network, true, done))) as { success?: boolean; msg?: string }
    return success ? undefined : msg || '配网失败'
  },
})
