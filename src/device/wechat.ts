import { answered, attempt, DeviceError } from './errors'
import { service } from './host'

/** A chat with a friend, or the friends' timeline. */
export type Audience = 'friend' | 'timeline'

export interface MiniProgramCard {
  title: string
  summary?: string
  /** A picture file of at most 128 kB. */
  picture: string
  /** The mini program's original id ("gh_…"). */
  id: string
  /** The page with its query. */
  path: string
  /** Opens where WeChat is too old for mini programs. */
  webUrl: string
}

export interface Wechat {
  isInstalled(): Promise<boolean>
  /** A one-time authorisation code for the platform; reads no profile. */
  signIn(): Promise<string>
  shareText(share: { text: string; to?: Audience }): Promise<void>
  /** A picture file on the phone. */
  sharePicture(share: { picture: string; to?: Audience }): Promise<void>
  shareWebPage(share: { title: string; summary?: string; url: string; picture?: string; to?: Audience }): Promise<void>
  /** Mini-program cards go to friends only. */
  shareMiniProgram(card: MiniProgramCard): Promise<void>
  /** Opens a page of a mini program: its released version (0) unless told otherwise (1 test, 2 preview). */
  openMiniProgram(page: { id: string; path: string; type?: 0 | 1 | 2 }): Promise<void>
  /** Opens a customer-service chat of WeChat Work. */
  openCustomerService(chat: { enterpriseId: string; url: string }): Promise<void>
}

const NOT_INSTALLED = '未安装微信'
const RELEASE = 0
const scenes = { friend: 'WXSceneSession', timeline: 'WXSceneTimeline' } as const

async function shareService(): Promise<PlusShareShareService> {
  const services = await answered<PlusShareShareService[]>((done, failed) => plus.share.getServices(done, failed))
  const wechatService = services.find(({ id }) => String(id) === 'weixin')
  if (!wechatService) throw new DeviceError('unavailable', NOT_INSTALLED)
  return wechatService
}

async function share(message: UniApp.ShareOptions, to: Audience = 'friend'): Promise<void> {
  if (!(await wechat.isInstalled())) throw new DeviceError('unavailable', NOT_INSTALLED)
  await attempt(() => uni.share({ provider: 'weixin', scene: scenes[to], ...message }))
}

export const wechat: Wechat = service('wechat', {
  async isInstalled() {
    try {
      return Boolean((await shareService()).nativeClient)
    } catch {
      return false
    }
  },
  signIn: () => attempt(async () => (await uni.login({ provider: 'weixin', onlyAuthorize: true })).code),
  shareText: ({ text, to }) => share({ type: 1, summary: text }, to),
  sharePicture: ({ picture, to }) => share({ type: 2, imageUrl: picture }, to),
  shareWebPage: ({ title, summary, url, picture, to }) => share({ type: 0, title, summary, href: url, imageUrl: picture }, to),
  shareMiniProgram: ({ title, summary, picture, id, path, webUrl }) =>
    share({ type: 5, title, summary, imageUrl: picture, miniProgram: { id, path, type: RELEASE, webUrl } }),
  openMiniProgram: async ({ id, path, type = RELEASE }) => (await shareService()).launchMiniProgram({ id, path, type }),
  openCustomerService: ({ enterpriseId, url }) => share({ openCustomerServiceChat: true, corpid: enterpriseId, customerUrl: url }),
})
