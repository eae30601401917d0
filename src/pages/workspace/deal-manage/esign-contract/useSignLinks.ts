import { type EsignSigner, getEsignSignUrl } from '@/api/esign'
import type { Id } from '@/api/types'
import { copyText } from '@/composables/copyText'
import { callPlatform } from '@/composables/platformCall'
import { isCancelled } from '@/device/errors'
import { wechat } from '@/device/wechat'
import { showActions, showConfirm, toast } from '@/utils/feedback'
import { openWebPage } from '@/utils/webPage'

/** The ways to a party's signature. Each use asks for a new link, and none is kept. */
export function useSignLinks(contractId: Id, subject: () => string) {
  async function fetchSignUrl({ id }: EsignSigner, loading: string): Promise<string> {
    const failed = '获取签署链接失败'
    const reply = await callPlatform(getEsignSignUrl({ contractId, signerId: id }), { loading, refused: failed, failed, hurried: '请求过于频繁，请稍后再试' })
    const { signH5Url, signPCUrl } = reply?.data ?? {}
    const url = signH5Url || signPCUrl || ''
    if (reply && !url) toast(reply.data ? '暂无签署链接' : failed)
    return url
  }

  const copySignLink = (url: string) => copyText(url, '链接已复制')

  async function shareToWechat(url: string, { roleLabel, name }: EsignSigner): Promise<void> {
    const person = [roleLabel || '签署方', name].filter(Boolean).join(' ')
    try {
      await wechat.shareWebPage({ url, title: `请签署${subject()}`, summary: `${person}，请点击链接完成电子签署`, picture: '/static/share/logo2.png' })
      toast('已打开微信')
    } catch (error) {
      if (isCancelled(error)) return
      console.error('微信分享失败:', error)
      const { confirm } = await showConfirm('是否改为复制签署链接，手动发给对方？', { title: '微信分享失败', confirmText: '复制链接' })
      if (confirm) await copySignLink(url)
    }
  }

  /** Signs on this phone. */
  async function openSign(signer: EsignSigner): Promise<void> {
    const url = await fetchSignUrl(signer, '获取签署链接')
    if (url) openWebPage(url, '电子签署')
  }

  /** Sends the link to who signs elsewhere. */
  async function shareSign(signer: EsignSigner): Promise<void> {
    const way = await showActions('分享签署链接', ['微信发给对方', '复制签署链接'])
    const url = way === undefined ? '' : await fetchSignUrl(signer, '获取链接')
    if (url) await (way === 0 ? shareToWechat(url, signer) : copySignLink(url))
  }

  return { openSign, shareSign }
}
