/*
 * Signs in without asking, with the openId kept for this browser.
 */
import type { Apple } from '../apple'
import { ownAccount } from './account'
import { standIn } from './standIn'

export const appleStandIn = standIn<Apple>('apple', {
  signIn: async () => ({ openId: ownAccount('apple'), identityToken: 'browser' }),
})
