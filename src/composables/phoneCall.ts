import { calls } from '@/device/calls'
import { permissions } from '@/device/permissions'
import { showConfirm, toast } from '@/utils/feedback'
import { openPage } from '@/utils/navigation'
import { readStored } from '@/utils/storage'
import { purposes } from './askPermission'

async function dial(number: string, shown: string): Promise<boolean> {
  try {
    await calls.dial(number)
    return true
  } catch (error) {
    console.warn('拨打电话失败:', error)
    await showConfirm(`无法拨打电话，请手动拨打：${shown}`, { showCancel: false })
    return false
  }
}

/** Only Android asks before an app may call. */
async function mayCall(): Promise<boolean> {
  return (await permissions.check('CALL_PHONE')) || (await permissions.request('CALL_PHONE', purposes.CALL_PHONE)) === 'granted'
}

/** Calls a number, after asking for the permission where one is needed. Answers whether the phone calls; else the user has heard why not. */
export async function requestMakePhoneCall(number: string | undefined, missing = '暂无电话'): Promise<boolean> {
  if (!number) {
    toast(missing)
    return false
  }
  if (readStored<string>('platform', '') !== 'android') return dial(number.replace(/\D/g, ''), number)
  try {
    if (await mayCall()) return dial(number, number)
  } catch (error) {
    console.warn('申请电话权限失败:', error)
    toast('申请权限失败', 'error')
    return false
  }
  const { confirm } = await showConfirm('您尚未打开权限,是否需要查看如何打开手机通话权限', { confirmText: '查看' })
  if (confirm) openPage('/pages/other/authorize')
  return false
}
