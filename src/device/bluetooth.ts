import { showConfirm } from '@/utils/feedback'
import { attempt, DeviceError, deviceError } from './errors'
import { service } from './host'
import { position } from './location'
import { permissions } from './permissions'
import { isAndroid } from './system'

export interface Bluetooth {
  /** Makes the adapter ready; fails as "unavailable" while Bluetooth is switched off. */
  open(): Promise<void>
  /** Leads to the switch in the system settings. */
  openSettings(): Promise<void>
}

const SWITCHED_OFF = 10001

export const bluetooth: Bluetooth = service('bluetooth', {
  async open() {
    try {
      await attempt(() => uni.openBluetoothAdapter({}))
    } catch (error) {
      const { code, message } = deviceError(error)
      const isOff = Number(code) === SWITCHED_OFF || /not available|powered off/.test(message)
      throw new DeviceError(isOff ? 'unavailable' : 'failed', message, code)
    }
  },
  openSettings: () =>
    attempt(() => {
      if (isAndroid()) {
        const settings = plus.android.newObject('android.content.Intent', 'android.settings.BLUETOOTH_SETTINGS')
        plus.android.invoke(plus.android.runtimeMainActivity(), 'startActivity', settings)
        return
      }
      // Only a failure is reported, and at once.
      return new Promise<void>((opened, failed) => {
        plus.runtime.openURL('App-Prefs:root=Bluetooth', failed)
        setTimeout(opened, 1000)
      })
    }),
})

async function leadToSwitch(): Promise<void> {
  const { confirm } = await showConfirm('需要开启蓝牙才能扫描设备', { title: '蓝牙未开启', confirmText: '去开启' })
  if (confirm) await bluetooth.openSettings().catch(() => showConfirm('请前往系统设置中手动开启蓝牙', { showCancel: false }))
}

async function leadToPermission(): Promise<void> {
  const { confirm } = await showConfirm('请开启蓝牙权限', { title: '需要蓝牙权限' })
  if (confirm) await permissions.openSettings().catch((error) => console.warn('打开系统设置失败:', error))
}

async function check(): Promise<void> {
  try {
    // Android lets only apps that may know the position hear Bluetooth devices: reading it lets the system ask.
    if (isAndroid()) await position.current()
  } catch {
    return leadToPermission()
  }
  try {
    await bluetooth.open()
  } catch (error) {
    await (deviceError(error).fault === 'unavailable' ? leadToSwitch() : leadToPermission())
  }
}

/** Starts to get the phone ready for locks, and waits for nothing: what is missing is said over the page that opens next. */
export async function checkBluetoothPermission(): Promise<void> {
  void check()
}
