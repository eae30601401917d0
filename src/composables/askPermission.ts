import { type AndroidPermission, type PermissionAnswer, permissions, type Purpose, refusalText } from '@/device/permissions'
import { toast } from '@/utils/feedback'
import { readStored } from '@/utils/storage'

export const purposes = {
  ACCESS_FINE_LOCATION: { name: '位置', text: '用于获取城市定位，查找附近房源，附近门店等' },
  CALL_PHONE: { name: '电话', text: '用于直接拨打客户、房东和同事的电话' },
  CAMERA: { name: '相机', text: '用于拍摄照片和视频，扫描二维码等' },
  RECORD_AUDIO: { name: '麦克风', text: '用于发送语音消息，进行语音通话等' },
  WRITE_EXTERNAL_STORAGE: { name: '读写手机存储', text: '用于发送图片，保存图片到系统相册等' },
} satisfies Partial<Record<AndroidPermission, Purpose>>

async function answerTo(permission: keyof typeof purposes): Promise<PermissionAnswer> {
  if (readStored<string>('platform', '') !== 'android') return 'granted'
  try {
    return (await permissions.check(permission)) ? 'granted' : await permissions.request(permission, purposes[permission])
  } catch (error) {
    console.warn('申请权限失败:', permission, error)
    return 'unknown'
  }
}

/**
 * Gets the phone ready for what is to come: `if (await askPermission('CAMERA')) …`.
 * Android shows what the permission is for while it asks; elsewhere the feature itself asks. Keeps no memory of its own:
 * the user may change the answer in the settings at any time.
 */
export const askPermission = async (permission: keyof typeof purposes): Promise<boolean> => (await answerTo(permission)) === 'granted'

/** The same for a tap that is in vain without it: the user hears which permission is missing, and where it is granted. */
export async function requirePermission(permission: keyof typeof purposes): Promise<boolean> {
  const answer = await answerTo(permission)
  toast(refusalText(answer, purposes[permission].name))
  return answer === 'granted'
}
