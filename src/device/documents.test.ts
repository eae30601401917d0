/*
 * Tests `downloadFile` first with the document services replaced by spies, then the services
 * themselves against a stubbed phone runtime. What the user would see is collected in `messages`,
 * in order, with "…" for the indicator going away. Time is faked throughout, so the pauses between
 * messages cost nothing and the clock stands at a known moment.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { documents, downloadFile, fileType } from './documents'
import { DeviceError } from './errors'

const messages: string[] = []
/**
 * Works because `downloadFile` calls the services through this same object.
 */
const download = vi.spyOn(documents, 'download')
const share = vi.spyOn(documents, 'share')
const open = vi.spyOn(documents, 'open')

beforeEach(() => {
  vi.useFakeTimers()
  vi.setSystemTime(1_700_000_000_000)
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  messages.length = 0
  download.mockImplementation(async (_, name) => `/files/${name}`)
  share.mockResolvedValue()
  open.mockResolvedValue()
  vi.stubGlobal('uni', {
    showLoading: ({ title }: { title: string }) => messages.push(title),
    hideLoading: () => messages.push('…'),
    showToast: ({ title }: { title: string }) => messages.push(title),
    getSystemInfoSync: () => ({ platform: 'android' }),
  })
})

async function downloaded(fileName?: string): Promise<string> {
  const file = downloadFile('https://files.example/1', fileName)
  // A rejection may come while the timers run, before the caller awaits the file. This keeps it
  // from counting as unhandled; the caller still gets it from the returned promise.
  file.catch(() => undefined)
  await vi.runAllTimersAsync()
  return file
}

describe('a downloaded file', () => {
  it('is kept under a name that every phone takes, and offered to other apps', async () => {
    expect(await downloaded('购房 合同/2024:1.pdf')).toBe('/files/购房_合同_2024_1.pdf')
    expect(share).toHaveBeenCalledWith('/files/购房_合同_2024_1.pdf')
    expect(messages).toEqual(['下载中', '…', '下载成功'])
  })

  it('without a name is a contract of this moment', async () => {
    expect(await downloaded()).toBe('/files/合同_1700000000000.pdf')
  })

  it('that no app takes is opened, and that can fail too', async () => {
    // The first download stops at `open`, which succeeds; only when both fail does the user hear
    // of it.
    share.mockRejectedValue(new DeviceError('failed'))
    await downloaded('a.pdf')
    expect(open).toHaveBeenCalledWith('/files/a.pdf')
    expect(messages).not.toContain('无法打开文件')

    open.mockRejectedValue(new DeviceError('failed'))
    await downloaded('a.pdf')
    expect(messages).toContain('无法打开文件')
  })

  it('that never came rejects, and is offered to nobody', async () => {
    // Drops the calls of earlier tests, which would spoil the check below that nothing was shared.
    share.mockClear()
    download.mockRejectedValue(new DeviceError('failed', '请求失败，状态码：404', 404))
    await expect(downloaded('a.pdf')).rejects.toThrow('请求失败，状态码：404')
    expect(messages).toEqual(['下载中', '…', '下载失败'])
    expect(share).not.toHaveBeenCalled()
  })
})

describe('on a phone', () => {
  const invoke = vi.fn()
  let status = 200

  beforeEach(() => {
    // The outer `beforeEach` has just given the spies their answers again; this brings the real
    // services back.
    vi.restoreAllMocks()
    vi.stubGlobal('plus', {
      io: { convertLocalFileSystemURL: (path: string) => `file:///storage/${path}` },
      android: { invoke, runtimeMainActivity: () => 'activity', newObject: (name: string) => name },
      downloader: {
        // Reads `status` when the download starts, so a test can change it between two downloads.
        createDownload: (_: string, { filename }: { filename: string }, done: (file: object, status: number) => void) =>
          ({ start: () => done({ filename }, status) }),
      },
    })
  })

  it.each([['ios', '_doc/contracts/a.pdf'], ['android', '_downloads/a.pdf']])('an %s keeps files in %s', async (platform, path) => {
    vi.stubGlobal('uni', { getSystemInfoSync: () => ({ platform }) })
    status = 200
    expect(await documents.download('https://files.example/1', 'a.pdf')).toBe(path)
    status = 0
    await expect(documents.download('https://files.example/1', 'a.pdf')).rejects.toThrow('请求失败，状态码：0')
  })

  it('a spreadsheet is offered as one', async () => {
    // `newObject` answers with the class name, so the intent shows up in `invoke` as that string.
    // The outer stub makes the phone an Android again.
    await documents.share('_downloads/数据.xls')
    expect(invoke).toHaveBeenCalledWith('android.content.Intent', 'setType', 'application/vnd.ms-excel')
  })
})

// Only the text after the last dot counts, in either case; without an ending the type is left
// open.
it.each([
  ['合同.pdf', 'application/pdf'],
  ['数据.v2.XLSX', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  ['照片.jpeg', 'image/jpeg'],
  ['合同', '*/*'],
])('knows what %s is', (name, type) => {
  expect(fileType(name)).toBe(type)
})
