import { attempt, DeviceError, deviceError } from './errors'
import { service } from './host'

type Source = 'camera' | 'album'

export interface Album {
  /** Lets the user take or choose pictures; answers with their files. Without `from` they may do either. */
  choose(options?: { count?: number; from?: Source }): Promise<string[]>
  chooseVideo(options?: { from?: Source }): Promise<string>
  /** Puts a picture, a file or an address, into the phone's album. */
  save(picture: string): Promise<void>
  /** Shows pictures over the whole screen. */
  preview(pictures: string[], current?: number): Promise<void>
  /** A smaller copy of a picture, as a file. Quality goes from 0 to 100. */
  compress(picture: string, options?: { quality?: number; width?: number }): Promise<string>
  /** The picture as a file on the phone, fetched when it is an address. */
  file(picture: string): Promise<string>
  /** Copies a file to where it outlives the app: the path of a chosen picture doesn't. */
  keep(file: string): Promise<string>
  /** Lets go of such a copy. */
  release(copy: string): Promise<void>
}

async function picked<Choice>(choose: () => Promise<Choice>): Promise<Choice> {
  try {
    return await choose()
  } catch (error) {
    // Closing the choice between camera and album is reported without a reason.
    throw /:fail\s*$/.test(Object(error).errMsg) ? new DeviceError('cancelled') : deviceError(error)
  }
}

export const album: Album = service('album', {
  choose: async ({ count = 1, from } = {}) =>
    [(await picked(() => uni.chooseImage({ count, sourceType: from && [from] }))).tempFilePaths].flat(),
  chooseVideo: async ({ from } = {}) => (await picked(() => uni.chooseVideo({ sourceType: from && [from] }))).tempFilePath,
  save: (picture) => attempt(async () => void (await uni.saveImageToPhotosAlbum({ filePath: await album.file(picture) }))),
  preview: (pictures, current = 0) => attempt(async () => void (await uni.previewImage({ urls: pictures, current }))),
  compress: (picture, { quality = 80, width } = {}) =>
    attempt(async () => (await uni.compressImage({ src: await album.file(picture), quality, compressedWidth: width })).tempFilePath),
  file: (picture) =>
    attempt(async () => {
      if (!/^https?:/.test(picture)) return picture
      const { statusCode, tempFilePath } = await uni.downloadFile({ url: picture })
      if (statusCode !== 200) throw new DeviceError('failed', `picture answered ${statusCode}`)
      return tempFilePath
    }),
  keep: (file) => attempt(async () => (await uni.saveFile({ tempFilePath: file })).savedFilePath),
  release: (copy) => attempt(async () => void (await uni.removeSavedFile({ filePath: copy }))),
})
