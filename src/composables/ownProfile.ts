import type { UserInfo } from '@/api/account'
import { bindApple as sendAppleIdentity, bindWechatByWxOAuth2, updateAgentInfo } from '@/api/userCentre'
import { apple } from '@/device/apple'
import { deviceError } from '@/device/errors'
import { wechat } from '@/device/wechat'
import { useSessionStore } from '@/store/session'
import { toast } from '@/utils/feedback'
import { writeStored } from '@/utils/storage'
import { callPlatform } from './platformCall'
import { uploadPicture } from './uploadPicture'

/** Keeps the signed-in user's record where pages read it and where it outlives a restart. */
export function keepUser(user: Partial<UserInfo>): void {
  useSessionStore().SET_USER_INFO(user)
  writeStored('userInfo', user)
}

const changeUser = (change: Partial<UserInfo>): void => keepUser({ ...useSessionStore().userInfo, ...change })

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

/** Lets the user sign in with their Apple account from now on. */
export async function bindApple(): Promise<void> {
  try {
    if (await callPlatform(sendAppleIdentity(await apple.signIn()))) changeUser({ isBindApple: true })
  } catch (error) {
    console.warn('Apple授权失败:', error)
  }
}

/** The user takes or picks a picture of themselves. */
export async function changeAvatar(): Promise<void> {
  const uploaded = await uploadPicture()
  if (!uploaded) return
  const { fileId, fileUrl } = uploaded
  if (await callPlatform(updateAgentInfo({ avatar: fileId, avatarUrl: fileUrl }))) changeUser({ avatar: fileUrl })
}
