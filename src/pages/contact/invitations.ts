// @unocss-include
import { getWxXcxOriginalId } from '@/api/common'
import { cardPicture } from '@/components/share/cardPicture'
import { toWechat } from '@/components/share/handOver'
import { callPlatform } from '@/composables/platformCall'
import { calls } from '@/device/calls'
import { wechat } from '@/device/wechat'
import { config } from '@/utils/config'
import { quietly } from '@/utils/request'

const HOME = '/pages/index/index'

/** Sends a card of the consumers' mini-program to a friend in WeChat. */
async function shareToFriend(): Promise<void> {
  const reply = await callPlatform(quietly(getWxXcxOriginalId), { loading: '加载中' })
  const picture = await cardPicture({ placeholder: '/static/poster/banner.jpg', always: true })
  if (!picture) return
  await toWechat(wechat.shareMiniProgram({
    title: '邀请您一键登录，快速查找房源信息', picture, id: reply?.data || config.miniProgramId, path: HOME, webUrl: `${config.consumerSiteUrl}/#${HOME}`,
  }))
}

/** Opens a text message in which the user chooses whom to invite. */
async function sendMsg(): Promise<void> {
  try {
    await calls.writeMessage(`诚邀您使用Tessaro，快速查找身边的真实房源：${config.consumerSiteUrl}`)
  } catch (error) {
    console.warn('打开短信失败:', error)
  }
}

/** The ways to bring customers to the mini-program, as rows to tap. */
export const invitations = [
  { title: '邀请微信好友', subtitle: '邀请微信好友一键登录快速查找房源信息', icon: 'i-ri-wechat-fill', color: '#2DB755', act: shareToFriend },
  { title: '邀请手机联系人', subtitle: '邀请通讯录中的客户快速查找房源信息', icon: 'i-ri-smartphone-fill', color: '#00B4E6', act: sendMsg },
]
