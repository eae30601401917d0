import { config } from '@/utils/config'
import { toast } from '@/utils/feedback'
import { openPage } from '@/utils/navigation'
import { attempt, DeviceError } from './errors'
import { service } from './host'

/** A version of the app that phones can install. */
export interface Release {
  version: string
  /** What is new, for the user. */
  notes?: string
  /** The store's page, or the file for Android. */
  url: string
}

export interface Upgrade {
  /** The version that the operator offers for this phone; undefined when this is it. */
  newer(): Promise<Release | undefined>
  /** Hands the release to the system, which opens the store or downloads the file. */
  install(release: Release): Promise<void>
}

/** Compares "1.10.0" and "1.9" by their numbers. */
function isNewer(version: string, installed: string): boolean {
  const parts = [version, installed].map((text) => text.split('.').map(Number))
  for (let place = 0; place < Math.max(parts[0].length, parts[1].length); place++) {
    const difference = (parts[0][place] || 0) - (parts[1][place] || 0)
    if (difference) return difference > 0
  }
  return false
}

export const upgrade: Upgrade = service('upgrade', {
  async newer() {
    if (!config.upgradeUrl) return undefined
    const { platform, appVersion } = uni.getSystemInfoSync()
    const { data } = await attempt(() => uni.request({ url: config.upgradeUrl }))
    const release = (Object(data) as Record<string, Release | undefined>)[platform]
    return release && isNewer(release.version, appVersion) ? release : undefined
  },
  install: ({ url }) =>
    attempt(() => {
      if (!/^https:\/\//.test(url)) throw new DeviceError('failed', 'a release comes over https only')
      plus.runtime.openURL(url)
    }),
})

let offered = ''

/**
 * Offers a newer version of the app, once in a run. A user who asks for it (`asked`) gets the offer again, and hears
 * when there is none.
 */
export async function checkUpgrade(asked = false): Promise<void> {
  try {
    const release = await upgrade.newer()
    if (!release) {
      if (asked) toast('已是最新版本')
    } else if (asked || release.version !== offered) {
      offered = release.version
      openPage('pages/upgrade/index', { data: release })
    }
  } catch (error) {
    console.warn('检查新版本失败:', error)
    if (asked) toast('检查新版本失败，请稍后再试')
  }
}
