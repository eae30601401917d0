import type { Documents } from '../documents'
import { attempt, DeviceError } from '../errors'
import { standIn } from './standIn'

export const documentsStandIn = standIn<Documents>('documents', {
  download: (url, name) =>
    attempt(async () => {
      const reply = await fetch(url)
      if (!reply.ok) throw new DeviceError('failed', `请求失败，状态码：${reply.status}`, reply.status)
      const link = document.createElement('a')
      link.href = URL.createObjectURL(await reply.blob())
      link.download = name
      link.click()
      return link.href
    }),
  // It stays for as long as the page.
  keep: async (path) => path,
  // The browser has put the file where its user finds it.
  share: async () => undefined,
  open: async (path) => void window.open(path),
})
