import { attempt, DeviceError } from './errors'
import { service } from './host'

export interface AppleIdentity {
  openId: string
  /** Proves to the platform who signed in. Never stored. */
  identityToken: string
}

export interface Apple {
  /** Sign in with Apple; on iPhones only. */
  signIn(): Promise<AppleIdentity>
}

export const apple: Apple = service('apple', {
  async signIn() {
    await attempt(() => uni.login({ provider: 'apple' }))
    const { userInfo } = await attempt(() => uni.getUserInfo({ provider: 'apple' }))
    const { openId, identityToken } = userInfo as Partial<AppleIdentity>
    if (!openId || !identityToken) throw new DeviceError('failed', 'Apple gave no identity')
    return { openId, identityToken }
  },
})
