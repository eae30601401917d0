import type { CompanyUser, UserInfo } from '@/api/account'
import { uploadAnonFile } from '@/api/uploads'
import { bindWechatByWxOAuth2, type ProfileChange, updateAgentInfo } from '@/api/userCentre'
import { album } from '@/device/album'
import { deviceError, isCancelled } from '@/device/errors'
import { wechat } from '@/device/wechat'
import { useSessionStore } from '@/store/session'
import { toast } from '@/utils/feedback'
import { writeStored } from '@/utils/storage'
import { callPlatform } from './platformCall'
import { askPermission } from './askPermission'

/** Keeps the signed-in user's record where pages read it and where it outlives a restart. */
export function keepUser(user: Partial<UserInfo>): void {
  useSessionStore().SET_USER_INFO(user)
  writeStored('userInfo', user)
}

/** The user's record repeats itself where it tells of their company. */
export function changeUser(change: Partial<Omit<UserInfo, 'id' | 'companyUser'> & Pick<CompanyUser, 'workPhone'>>): void {
  const { userInfo } = useSessionStore()
  keepUser({ ...userInfo, ...change, companyUser: userInfo?.companyUser && { ...userInfo.companyUser, ...change } })
}

/** Lets the user sign in with their WeChat from now on. */
export async function bindWechat(): Promise<void> {
  try {
    const code = await wechat.signIn()
    if (await callPlatform(bindWechatByWxOAuth2({ code }))) changeUser({ isBindWechat: true })
  } catch (error) {
    console.warn('微信授权失败:', error)
    if (deviceError(error).fault === 'unavailable') toast('未安装微信')
  }
}

/** Saves what the user has just confirmed of their profile. The app names and shows them by it from then on. */
export async function saveProfile(change: ProfileChange): Promise<boolean> {
  if (!(await callPlatform(updateAgentInfo(change)))) return false
  const { avatarUrl, ...texts } = change
  changeUser(avatarUrl ? { ...texts, avatar: avatarUrl } : texts)
  uni.$emit('update-user-info')
  return true
}

/** The user takes or picks a picture of themselves. */
export async function changeAvatar(): Promise<void> {
  await askPermission('WRITE_EXTERNAL_STORAGE')
  const from = (await askPermission('CAMERA')) ? undefined : 'album'
  try {
    const [file] = await album.choose({ from })
    const uploaded = await callPlatform(uploadAnonFile(file), { loading: '上传中...' })
    if (!uploaded) return
    const { fileId, fileUrl } = uploaded.data
    await saveProfile({ avatar: fileId, avatarUrl: fileUrl })
  } catch (error) {
    if (!isCancelled(error)) toast('选择图片失败')
  }
}
