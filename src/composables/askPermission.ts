import { type AndroidPermission, permissions, type Purpose } from '@/device/permissions'
import { readStored } from '@/utils/storage'

export const purposes = {
  ACCESS_FINE_LOCATION: { title: '位置权限使用说明', text: '用于获取城市定位，查找附近房源，附近门店等' },
  CALL_PHONE: { title: '电话权限使用说明', text: '用于直接拨打客户、房东和同事的电话' },
  CAMERA: { title: '相机权限使用说明', text: '用于拍摄照片和视频，扫描二维码等' },
  RECORD_AUDIO: { title: '麦克风权限使用说明', text: '用于发送语音消息，进行语音通话等' },
  WRITE_EXTERNAL_STORAGE: { title: '读写手机存储权限使用说明', text: '用于发送图片，保存图片到系统相册等' },
} satisfies Partial<Record<AndroidPermission, Purpose>>

/**
 * Gets the phone ready for what the user has just tapped: `if (await askPermission('CAMERA')) …`.
 * Android shows what the permission is for while it asks; elsewhere the feature itself asks. Keeps no memory of its own:
 * the user may change the answer in the settings at any time.
 */
export async function askPermission(permission: keyof typeof purposes): Promise<boolean> {
  if (readStored<string>('platform', '') !== 'android') return true
  try {
    if (await permissions.check(permission)) return true
    return (await permissions.request(permission, purposes[permission])) === 'granted'
  } catch (error) {
    console.warn('申请权限失败:', permission, error)
    return false
  }
}
