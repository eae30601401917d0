import { within } from '@/utils/within'
import type { Picture, PosterItem } from './board'
import { isBox, isPicture } from './layOut'

export interface LoadedPicture {
  path: string
  /** 0 when unknown. */
  width: number
  height: number
}

const PATIENCE = 15_000

/** A picture that the board can't do without didn't come. */
export class MissingPicture extends Error {}

async function load(address: string): Promise<LoadedPicture> {
  // The phone reads the size of files only.
  if (address.startsWith('data:')) return { path: address, width: 0, height: 0 }
  const { path, width, height } = await within(PATIENCE, address, uni.getImageInfo({ src: address }))
  // A browser's canvas would look for "./…" below the page's own route.
  return { path: path.replace(/^\.\//, '/'), width, height }
}

const picturesOf = (item: PosterItem): Picture[] =>
  isPicture(item) ? [item] : isBox(item) ? item.children.flatMap((child) => (child ? picturesOf(child) : [])) : []

/** Fetches every picture of a board. Fails with the first that neither loads nor has a fallback. */
export async function loadPictures(board: PosterItem): Promise<Map<Picture, LoadedPicture>> {
  const loads = new Map<string, Promise<LoadedPicture>>()
  const loadOnce = (address: string) => {
    const known = loads.get(address) ?? (address ? load(address) : Promise.reject(new Error('no picture')))
    loads.set(address, known)
    return known
  }
  return new Map(await Promise.all(picturesOf(board).map(async (item) => {
    const { picture, fallback } = item
    const loaded = loadOnce(picture).catch(() => {
      if (fallback) return loadOnce(fallback)
      throw new MissingPicture(picture)
    })
    return [item, await loaded] as const
  })))
}
