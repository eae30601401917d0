import { album } from '@/device/album'
import { getImageList } from '@/utils/images'

const inHand = new Set<string>()
let last: Promise<void> = Promise.resolve()

export const removePicture = (copy: string) => void album.release(copy).catch(() => undefined)

/**
 * Brings a picture to the phone in a file that outlives the run. One at a time, so that nothing the user waits for
 * queues behind them; a picture that nobody wants any more when its turn or its file comes is let go.
 */
export function keepPicture(url: string, isWanted: () => boolean, put: (filePath: string) => void): void {
  if (inHand.has(url)) return
  inHand.add(url)
  last = last
    .then(async () => {
      if (!isWanted()) return
      const filePath = await album.keep(await album.file(getImageList([url])[0]))
      if (isWanted()) put(filePath)
      else removePicture(filePath)
    })
    .catch((error) => console.error('图片下载失败', error))
    .finally(() => inHand.delete(url))
}
