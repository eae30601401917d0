import { album } from '@/device/album'
import { toast } from '@/utils/feedback'
import { NO_HOUSE_IMAGE } from '@/utils/images'

export interface CardPicture {
  /** An address, or one of the app's own pictures. */
  picture?: string
  /** Shared where there is no picture. */
  placeholder?: string
  /** The card's picture lies within these measures: WeChat takes 128 kB. */
  within?: readonly [width: number, height: number]
  /** Shares without the picture, or with a large one, rather than not at all. */
  always?: boolean
}

async function fetched(address: string): Promise<string | undefined> {
  if (!/^https?:/.test(address)) return address
  const { statusCode, tempFilePath } = await uni.downloadFile({ url: address })
  return statusCode === 200 ? tempFilePath : undefined
}

async function reduced(file: string, [width, height]: readonly [number, number]): Promise<string> {
  const size = await uni.getImageInfo({ src: file })
  return album.compress(file, { quality: 100, width: Math.round(Math.min(width, (height * size.width) / size.height)) })
}

/** The small file that WeChat shows on a card; nothing when there is none to share, which the user has been told. */
export async function cardPicture(card: CardPicture): Promise<string | undefined> {
  const { picture = '', placeholder = NO_HOUSE_IMAGE, within = [400, 300], always = false } = card
  let file = placeholder
  try {
    file = (await fetched(picture)) || placeholder
  } catch (error) {
    console.warn('下载图片失败:', error)
    if (!always) return void toast('图片下载失败，请重试')
  }
  try {
    return await reduced(file, within)
  } catch (error) {
    console.warn('压缩图片失败:', error)
    return always ? file : undefined
  }
}
