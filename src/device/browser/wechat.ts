import type { Wechat } from '../wechat'
import { ownAccount } from './account'
import { standIn } from './standIn'

const done = async () => undefined

export const wechatStandIn = standIn<Wechat>('wechat', {
  isInstalled: async () => true,
  // The platform for development takes the code for the account.
  signIn: async () => ownAccount('wechat'),
  shareText: done,
  sharePicture: done,
  shareWebPage: done,
  shareMiniProgram: done,
  openMiniProgram: done,
  openCustomerService: done,
})
