import { ref } from 'vue'
import { createUnlimit, generateShortLink, generateUrlLink, getWxXcxOriginalId } from '@/api/common'
import { copyText } from './copyText'
import { callPlatform } from './platformCall'
import { wechat } from '@/device/wechat'
import { config } from '@/utils/config'
import { hideLoading, showLoading } from '@/utils/feedback'
import { quietly } from '@/utils/request'
import { type CardPicture, cardPicture } from '@/components/share/cardPicture'
import { toWechat } from '@/components/share/handOver'

/** A page of the mini-program that shows what is shared, and how WeChat announces it. */
export interface Share extends CardPicture {
  page: string
  /** Makes the page show this record. */
  query: string
  /** Of the links. */
  title: string
  /** Of the card, where it says more. */
  cardTitle?: string
}

const DAYS = 30
let miniProgramId = config.miniProgramId

async function askMiniProgramId(): Promise<void> {
  const reply = await callPlatform(quietly(getWxXcxOriginalId))
  if (reply?.data) miniProgramId = reply.data
}

async function askShortLink({ title, page, query }: Share): Promise<string> {
  if (!page) return ''
  const reply = await callPlatform(
    quietly(() => generateShortLink({ pageTitle: title, pageUrl: `${page}?${query}`, isPermanent: true })),
  )
  return reply?.data ?? ''
}

/** The address of the code picture that opens a page of the mini-program. */
export async function askCode(page: string, scene: string): Promise<string | undefined> {
  const reply = await callPlatform(createUnlimit({ page, scene }))
  return reply?.data?.fileUrl
}

/** Sends a page of the mini-program to a friend. */
export async function sendCard({ page, query, title, cardTitle = title, ...card }: Share, summary: string): Promise<void> {
  const asked = askMiniProgramId()
  const picture = await cardPicture(card)
  if (!picture) return
  if (!miniProgramId) await asked
  await toWechat(wechat.shareMiniProgram({
    title: cardTitle, summary, picture, id: miniProgramId, path: `${page}?${query}`, webUrl: config.consumerSiteUrl,
  }))
}

/**
 * The ways out that every share sheet has: the copied text, the card for a friend, the link for the timeline.
 * `linkInText`: the short link belongs to the text that the user sees, and not only to the copy.
 */
export function useSharing({ linkInText = false } = {}) {
  const text = ref('')
  let share: Promise<Share>
  let shortLink: Promise<string>
  let isBusy = false

  /** Each opening begins with the original text: what was written for one customer is not for the next. */
  function start(next: Share | Promise<Share>, words: string): void {
    text.value = words
    share = Promise.resolve(next)
    const asked = share.then(askShortLink).then((link) => {
      if (link && linkInText && asked === shortLink) text.value += `\n 点击查看→${link}`
      return link
    })
    shortLink = asked
  }

  /** One thing at a time, with a sign that something happens. */
  async function run(work: () => Promise<void>): Promise<void> {
    if (isBusy) return
    isBusy = true
    showLoading('加载中')
    try {
      await work()
    } finally {
      isBusy = false
      hideLoading()
    }
  }

  const copy = (title: string) => run(async () => {
    const link = await shortLink
    await copyText([title, text.value, link && !linkInText && `点击查看→${link}`].filter(Boolean).join('\n'))
  })

  const shareToFriend = () => run(async () => sendCard(await share, text.value))

  const shareToTimeline = () => run(async () => {
    const { page, query, title, cardTitle = title, ...card } = await share
    const reply = await callPlatform(generateUrlLink({ pageTitle: title, path: page, query, expireType: 1, expireInterval: DAYS }))
    const picture = reply?.data && (await cardPicture(card))
    if (!picture) return
    await toWechat(wechat.shareWebPage({ title: cardTitle, summary: text.value, url: reply.data, picture, to: 'timeline' }))
  })

  return { text, start, run, copy, shareToFriend, shareToTimeline }
}

export type Sharing = ReturnType<typeof useSharing>
