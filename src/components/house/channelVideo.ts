import { getWxXcxOriginalId } from '@/api/common'
import type { Id } from '@/api/types'
import { HOUSE_PAGE } from '@/components/share/shareRecord'
import { callPlatform } from '@/composables/platformCall'
import { deviceError } from '@/device/errors'
import { wechat } from '@/device/wechat'
import { config } from '@/utils/config'
import { showConfirm, toast } from '@/utils/feedback'
import { quietly } from '@/utils/request'

/** Opens a house, or the `page` of a community or school, in the agents' mini program: only WeChat plays the videos of its channels. */
export async function openInMiniProgram(id: Id | undefined, page = HOUSE_PAGE): Promise<void> {
  const reply = await callPlatform(quietly(getWxXcxOriginalId))
  const path = `${page}?from=app&id=${encodeURIComponent(id ?? '')}`
  try {
    await wechat.openMiniProgram({ id: reply?.data || config.miniProgramId, path })
  } catch (error) {
    toast(deviceError(error).fault === 'unavailable' ? '未安装微信' : '打开失败')
  }
}

export async function playChannelVideo(id: Id | undefined): Promise<void> {
  const question = '视频号不支持第三方应用播放视频内容，请通过经纪人端小程序打开查看。'
  const { confirm } = await showConfirm(question, { confirmText: '查看视频' })
  if (confirm) await openInMiniProgram(id)
}
