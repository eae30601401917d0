import { toast } from '@/utils/feedback'
import { answered, attempt } from './errors'
import { service } from './host'

/** Android's names, without "android.permission.". */
export type AndroidPermission =
  | 'ACCESS_FINE_LOCATION' | 'CALL_PHONE' | 'CAMERA' | 'POST_NOTIFICATIONS' | 'READ_CONTACTS' | 'READ_EXTERNAL_STORAGE'
  | 'RECORD_AUDIO' | 'WRITE_CALENDAR' | 'WRITE_EXTERNAL_STORAGE'

export type IosPermission = 'push' | 'record' | 'camera' | 'location' | 'album' | 'contacts' | 'calendar'

/** Refused for good: the system doesn't ask any more, only the app's page in the settings helps. */
export type PermissionAnswer = 'granted' | 'refused' | 'refusedForGood' | 'unknown'

/** What the user reads while the system asks. */
export interface Purpose {
  /** What the settings call the permission. */
  name: string
  text: string
}

export interface Permissions {
  /** Android: lets the system ask the user, unless it has the answer. */
  request(permission: AndroidPermission, purpose?: Purpose): Promise<PermissionAnswer>
  /** Android: whether the app holds the permission. Asks nobody. */
  check(permission: AndroidPermission): Promise<boolean>
  /** iOS: whether the user has granted it. Asks nobody. */
  test(kind: IosPermission): Promise<boolean>
  /** Opens the app's page in the system settings. */
  openSettings(): Promise<void>
}

interface AndroidAnswer {
  granted: string[]
  deniedPresent: string[]
  deniedAlways: string[]
}

/** From Android 13 on, albums need no storage permission, and asking for one is always refused. */
const isRetired = (permission: AndroidPermission): boolean =>
  permission.endsWith('_EXTERNAL_STORAGE') && parseInt(plus.os.version ?? '') >= 13

/** A card over the top of the screen: the system's own question leaves that place free. */
function showPurpose({ name, text }: Purpose): { close(): void } {
  const { statusBarHeight = 0 } = uni.getSystemInfoSync()
  const top = (offset: number) => `${statusBarHeight + offset}px`
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- its types know neither constructor nor drawing
  const View = plus.nativeObj.View as any
  const card = new View('permission-purpose', { top: '0px', left: '0px', width: '100%', height: top(124), backgroundColor: 'rgba(0,0,0,0)' })
  card.drawRect({ color: '#FFFFFF', radius: '8px' }, { top: top(8), left: '4%', width: '92%', height: '108px' })
  card.drawText(`${name}权限使用说明`, { top: top(20), left: '8%', width: '84%', height: '24px' }, { size: '16px', weight: 'bold', align: 'left', color: '#222222' })
  card.drawText(text, { top: top(48), left: '8%', width: '84%', height: '56px' }, {
    size: '14px', align: 'left', verticalAlign: 'top', whiteSpace: 'normal', color: '#5A5A5A',
  })
  card.show()
  return card
}

/** The system asks nobody who has refused for good, but answers at once: a card would only flash. Answers with how to take it away. */
function explain(purpose: Purpose): () => void {
  let card: ReturnType<typeof showPurpose> | undefined
  const asking = setTimeout(() => (card = showPurpose(purpose)), 300)
  return () => {
    clearTimeout(asking)
    card?.close()
  }
}

const iosTests: Record<IosPermission, () => boolean> = {
  push: () => uni.getAppAuthorizeSetting().notificationAuthorized === 'authorized',
  record: () => uni.getAppAuthorizeSetting().microphoneAuthorized === 'authorized',
  camera: () => uni.getAppAuthorizeSetting().cameraAuthorized === 'authorized',
  album: () => uni.getAppAuthorizeSetting().albumAuthorized === 'authorized',
  // Not asked yet counts as allowed: the system asks when the position is read.
  location: () => uni.getSystemSetting().locationEnabled && uni.getAppAuthorizeSetting().locationAuthorized !== 'denied',
  contacts: () => plus.ios.invoke('CNContactStore', 'authorizationStatusForEntityType:', 0) === 3,
  calendar: () => plus.ios.invoke('EKEventStore', 'authorizationStatusForEntityType:', 0) === 3,
}

export const permissions: Permissions = service('permissions', {
  async request(permission, purpose) {
    if (isRetired(permission)) return 'granted'
    const name = `android.permission.${permission}`
    const finish = purpose && explain(purpose)
    try {
      const answer = await answered<AndroidAnswer>((done, failed) => plus.android.requestPermissions([name], done, failed))
      if (answer.granted.includes(name)) return 'granted'
      if (answer.deniedAlways.includes(name)) return 'refusedForGood'
      return answer.deniedPresent.includes(name) ? 'refused' : 'unknown'
    } finally {
      finish?.()
    }
  },
  check: (permission) =>
    attempt(() =>
      isRetired(permission)
      || Number(plus.android.invoke(plus.android.runtimeMainActivity(), 'checkSelfPermission', `android.permission.${permission}`)) === 0),
  test: (kind) => attempt(iosTests[kind]),
  openSettings: () => attempt(async () => void (await uni.openAppAuthorizeSetting({}))),
})

async function report(failure: string, ask: () => Promise<string>): Promise<void> {
  try {
    toast(await ask())
  } catch (error) {
    console.warn(failure, error)
    toast(failure)
  }
}

const iosRefusal = async (kind: IosPermission, name: string): Promise<string> =>
  (await permissions.test(kind)) ? '' : `您拒绝了${name}授权，请在应用设置中手动打开`

/** What the user reads about an Android phone's answer; nothing when the permission is there. */
export function refusalText(answer: PermissionAnswer, name: string): string {
  const messages: Record<PermissionAnswer, string> = {
    granted: '',
    refused: `您拒绝了${name}授权`,
    refusedForGood: `您已经永久拒绝${name}权限，请在应用设置中手动打开`,
    unknown: '授权返回值错误',
  }
  return messages[answer]
}

const androidRefusal = async (permission: AndroidPermission, name: string): Promise<string> =>
  refusalText(await permissions.request(permission), name)

/** Camera and album, one after the other. */
async function androidCameraRefusal(): Promise<string> {
  const answers = [await permissions.request('CAMERA'), await permissions.request('READ_EXTERNAL_STORAGE')]
  return answers.includes('refusedForGood') ? '请同时开启相机和相册的使用权限' : ''
}

/** These three ask for a permission and say why it is missing. They never reject; another platform has nothing to ask. */
export async function requestNotificationPermission(platform: string): Promise<void> {
  if (platform === 'android') await report('拉起通知授权失败', () => androidRefusal('POST_NOTIFICATIONS', '通知'))
  if (platform === 'ios') await report('拉起通知授权失败', () => iosRefusal('push', '通知'))
}

export async function requestRecordAudioPermission(platform: string): Promise<void> {
  if (platform === 'android') await report('拉起录音授权失败', () => androidRefusal('RECORD_AUDIO', '录音'))
  if (platform === 'ios') await report('拉起录音授权失败', () => iosRefusal('record', '录音'))
}

export async function requestCameraPermission(platform: string): Promise<void> {
  if (platform === 'android') await report('拉起相机和相册授权失败', androidCameraRefusal)
  if (platform === 'ios') await report('拉起相机和相册授权失败', () => iosRefusal('camera', '摄像'))
}
