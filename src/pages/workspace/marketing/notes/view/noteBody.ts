import { cleanHtml } from '@/utils/cleanHtml'
import { decodeQuery } from '@/utils/navigation'

/** A note's text, safe and as `rich-text` shows it, which knows no data of its own and takes addresses as they are written. */
export const bodyOf = (html: string | undefined): string =>
  cleanHtml(html ?? '')
    .replace(/<ul data-checked="(true|false)"/g, '<ul class="ticked-$1"')
    .replace(/(<img\b[^>]*?\ssrc=")([^"]*)/g, (_, start: string, address: string) => start + address.replace(/&amp;/g, '&'))

interface PictureLink {
  label: string
  value: string
}

/** Where a picture leads, as its "data-custom" says. A plain picture leads nowhere. */
export function linkOf(custom = ''): PictureLink | undefined {
  const pairs = custom.split(/&(?:amp;)?/)
  if (pairs.length < 2) return undefined
  const { label = '', value = '' } = Object.fromEntries(pairs.map((pair) => pair.split('=').map(decodeQuery))) as Partial<PictureLink>
  return { label, value }
}

/** "latitude,longitude,name,address" */
export function placeOf(value: string) {
  const [latitude, longitude, name, address, ...more] = value.split(',')
  if (address === undefined || more.length) return undefined
  return { latitude: Number(latitude), longitude: Number(longitude), name, address }
}
