import { hideLoading, showLoading, toast } from '@/utils/feedback'
import { pause } from '@/utils/pause'
import { answered, attempt, DeviceError } from './errors'
import { service } from './host'
import { isIos } from './system'

export interface Documents {
  /** Downloads a file to where the phone keeps documents; answers with its path there. */
  download(url: string, name: string): Promise<string>
  /** Offers the file to the phone's other apps. */
  share(path: string): Promise<void>
  /** Keeps a file from a temporary path for good; answers with where it is then. */
  keep(path: string): Promise<string>
  /** Shows the file, with the system's menu. A path may not tell the `type`, such as "pdf". */
  open(path: string, type?: string): Promise<void>
}

const OFFICE = 'application/vnd.openxmlformats-officedocument.'
const types: Record<string, string> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: `${OFFICE}wordprocessingml.document`,
  xls: 'application/vnd.ms-excel',
  xlsx: `${OFFICE}spreadsheetml.sheet`,
  ppt: 'application/vnd.ms-powerpoint',
  pptx: `${OFFICE}presentationml.presentation`,
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
}

export const fileType = (name: string): string => types[/\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? ''] ?? '*/*'

/** The systems' own objects. Their types know one argument, the runtime takes as many as the method has. */
type Call = (target: unknown, method: string, ...args: unknown[]) => unknown

function shareOnAndroid(path: string): void {
  const call: Call = (...asked) => (plus.android.invoke as Call)(...asked)
  const activity = plus.android.runtimeMainActivity()
  const provider = `${call(activity, 'getPackageName')}.dc.fileprovider`
  const file = plus.android.newObject('java.io.File', path)
  const address = call('androidx.core.content.FileProvider', 'getUriForFile', activity, provider, file)

  const intent = plus.android.newObject('android.content.Intent', 'android.intent.action.SEND')
  call(intent, 'setType', fileType(path))
  call(intent, 'putExtra', 'android.intent.extra.STREAM', address)
  const mayRead = 1
  call(intent, 'addFlags', mayRead)
  call(activity, 'startActivity', call('android.content.Intent', 'createChooser', intent, '分享合同'))
}

function shareOnIos(path: string): void {
  const call: Call = (...asked) => (plus.ios.invoke as Call)(...asked)
  let screen = call(call(call('UIApplication', 'sharedApplication'), 'keyWindow'), 'rootViewController')
  for (let above = screen; above; above = call(above, 'presentedViewController')) screen = above

  const files = call('NSArray', 'arrayWithObject:', call('NSURL', 'fileURLWithPath:', path))
  const sheet = plus.ios.newObject('UIActivityViewController')
  call(sheet, 'initWithActivityItems:applicationActivities:', files, null)
  // A tablet hangs the sheet on a point and fails without one.
  const anchor = call(sheet, 'popoverPresentationController')
  if (anchor) {
    const { windowWidth, windowHeight } = uni.getWindowInfo()
    call(anchor, 'setSourceView:', call(screen, 'view'))
    call(anchor, 'setSourceRect:', { x: windowWidth / 2, y: windowHeight / 2, width: 1, height: 1 })
  }
  call(screen, 'presentViewController:animated:completion:', sheet, true, null)
}

export const documents: Documents = service('documents', {
  async download(url, name) {
    const filename = (isIos() ? '_doc/contracts/' : '_downloads/') + name
    const [file, status] = await answered<[PlusDownloaderDownload, number]>((done) =>
      plus.downloader.createDownload(url, { filename, retry: 0 }, (...answer) => done(answer)).start())
    if (status !== 200) throw new DeviceError('failed', `请求失败，状态码：${status}`, status)
    return file.filename ?? filename
  },
  share: (path) =>
    attempt(() => {
      const local = plus.io.convertLocalFileSystemURL(path).replace(/^file:\/\//, '')
      if (isIos()) shareOnIos(local)
      else shareOnAndroid(local)
    }),
  keep: (path) => attempt(async () => (await uni.saveFile({ tempFilePath: path })).savedFilePath),
  open: (path, fileType) => attempt(async () => void (await uni.openDocument({ filePath: path, showMenu: true, ...(fileType && { fileType }) }))),
})

async function handOver(path: string): Promise<void> {
  try {
    await documents.share(path)
  } catch (error) {
    console.warn('分享文件失败:', error)
    try {
      await documents.open(path)
      if (isIos()) toast('请点右上角分享并存储到“文件”')
    } catch {
      toast('无法打开文件')
    }
  }
}

/**
 * Downloads a file and offers it to the phone's other apps; answers with its path. Tells the user how it went, and
 * rejects when there is no file.
 */
export async function downloadFile(url: string, fileName = ''): Promise<string> {
  const name = (fileName || `合同_${Date.now()}.pdf`).replace(/[\\/:*?"<>|]/g, '_').replace(/\s+/g, '_')
  showLoading('下载中')
  let path: string
  try {
    path = await documents.download(url, name)
  } catch (error) {
    toast('下载失败')
    throw error
  }
  hideLoading()
  // One after the other, so that each can be seen: the indicator goes, the message shows, the system's sheet covers it.
  await pause(320)
  toast('下载成功', 'success')
  await pause(400)
  await handOver(path)
  return path
}
