/*
 * Does the album's work with what a browser offers: uni's choosers and preview, fetch for a
 * picture's bytes, a canvas for redrawing. Compressing and keeping share the path through fetching
 * and drawing, and part at the end: one answers with a blob address, the other with a data
 * address.
 */
import type { Album } from '../album'
import { attempt, DeviceError } from '../errors'
import { standIn } from './standIn'

async function fetched(picture: string): Promise<Blob> {
  const reply = await fetch(picture)
  // fetch rejects only when no reply comes; a 404 has to be turned into a failure here.
  if (!reply.ok) throw new DeviceError('failed', `picture answered ${reply.status}`)
  return reply.blob()
}

async function drawn(picture: string, width?: number): Promise<HTMLCanvasElement> {
  // An element reads drawings (SVG) as well, which the local platform's pictures are.
  const image = new Image()
  image.src = URL.createObjectURL(await fetched(picture))
  // Until the image is decoded its width may still be 0, and the scale below needs it.
  await image.decode()
  // Only shrinks: a width of 1000 gives 0.25 for a picture 4000 wide and 1 for one 800 wide.
  const scale = width ? Math.min(1, width / image.width) : 1
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(image.width * scale)
  canvas.height = Math.round(image.height * scale)
  canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height)
  return canvas
}

export const albumStandIn = standIn<Album>('album', {
  choose: ({ count = 1, from } = {}) => attempt(async () => [(await uni.chooseImage({ count, sourceType: from && [from] })).tempFilePaths].flat()),
  chooseVideo: ({ from } = {}) => attempt(async () => (await uni.chooseVideo({ sourceType: from && [from] })).tempFilePath),
  save: (picture) =>
    attempt(async () => {
      const link = document.createElement('a')
      link.href = URL.createObjectURL(await fetched(picture))
      link.download = 'picture.jpg'
      link.click()
      // The download may still read the address after the click returns, so it is released later.
      setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
    }),
  preview: (pictures, current = 0) => attempt(async () => void (await uni.previewImage({ urls: pictures, current }))),
  compress: (picture, { quality = 80, width } = {}) =>
    attempt(async () => {
      const canvas = await drawn(picture, width)
      // The canvas counts quality from 0 to 1, so 80 becomes 0.8; it answers null when it can't
      // encode.
      const smaller = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality / 100))
      if (!smaller) throw new DeviceError('failed', 'picture could not be drawn')
      return URL.createObjectURL(smaller)
    }),
  file: (picture) => attempt(async () => (/^https?:/.test(picture) ? URL.createObjectURL(await fetched(picture)) : picture)),
  // A browser gives no files away: the copy is an address that holds the picture, small enough for the storage.
  keep: (file) => attempt(async () => (await drawn(file, 1000)).toDataURL('image/jpeg', 0.7)),
  release: async () => undefined,
})
