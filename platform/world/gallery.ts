import { readFileSync } from 'node:fs'
import type { Files } from './files'
import { channelGuides } from './channelGuides'
import { floorPlan, room, towers } from './pictures'

const STYLES = [0, 1, 2, 3, 4]
const kinds = ['living', 'bedroom', 'kitchen', 'bathroom', 'balcony'] as const

const tourPage = (pictures: string[]) => `<!doctype html><html lang="zh"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>VR看房</title>
<style>body{margin:0;display:flex;height:100vh;overflow-x:auto;background:#222}img{height:100%}p{position:fixed;bottom:24px;width:100%;text-align:center;color:#fff;font-family:sans-serif}</style>
${pictures.map((path) => `<img src="${path.split('/').at(-1)}" alt="">`).join('')}<p>左右滑动查看每个房间</p></html>`

/** What photographers would bring home from the houses: drawn once, shared by all of them. */
export function createGallery(files: Files) {
  const draw = (svg: string) => files.add('image/svg+xml', svg)
  const homes = STYLES.map((style) => kinds.map((kind) => draw(room(kind, style))))

  // What the app shows on a company's invitation until it has pictures of its own.
  for (let number = 1; number <= 7; number++) {
    files.addStatic(`/profile/static/vod_static_20250730_${number}.png`, 'image/svg+xml', room(kinds[number % kinds.length], number % STYLES.length))
  }

  // On the card that announces a company which has no cover.
  files.addStatic('/profile/static/2025/vod_static_20251014_2.png', 'image/svg+xml', towers(2))

  // How to find the ids of a WeChat channel and of a video in it.
  for (const [number, guide] of channelGuides().entries()) files.addStatic(`/profile/static/vod_static_20250519_${number + 1}.png`, 'image/svg+xml', guide)

  return {
    /** The rooms of a home in each style, living room first: file ids. */
    homes: homes.map((pictures) => pictures.map((each) => each.fileId)),
    /** A picture taken at the owner's, as the path of the stored file. */
    visit: homes[1][0].path,
    /** Floor plans with one to five bedrooms. */
    plans: [1, 2, 3, 4, 5].map((bedrooms) => draw(floorPlan(bedrooms, Math.ceil(bedrooms / 2)))),
    /** A page to look around in. */
    tour: files.add('text/html', tourPage(homes[0].map((each) => each.path))).fileId,
    video: files.add('video/webm', readFileSync(new URL('./house-tour.webm', import.meta.url))).fileId,
  }
}

export type Gallery = ReturnType<typeof createGallery>
