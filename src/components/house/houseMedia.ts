import type { ZxdmHouse } from '@/api/consignmentHouse'
import type { HouseFitment } from '@/api/renovation'
import type { Picture } from '@/api/types'
import { checkPanoTag } from '@/utils/houses'
import { NO_HOUSE_IMAGE } from '@/utils/images'

/** The kinds of media, by the value of their tab. */
export const VR = 0
export const PANORAMA = 1
export const PICTURES = 2
export const FLOOR_PLANS = 3
export const VIDEO = 4
export const CHANNEL_VIDEO = 5
const RENDERINGS = 6
const SURVEYS = 7

/** One kind of media: its tab, and its slides in the strip. */
export interface MediaGroup {
  name: string
  value: number
  images: string[]
  /** The place of its first slide in the strip. */
  start: number
}

const addresses = (pictures: Picture[] | undefined): string[] => (pictures ?? []).map(({ fileUrl }) => fileUrl).filter(Boolean)

/** The addresses of a record's pictures, or the placeholder's. */
export function pictureAddresses(pictures: Picture[] | undefined): string[] {
  const images = addresses(pictures)
  return images.length ? images : [NO_HOUSE_IMAGE]
}

/** A kind without slides has no tab either. */
function strip(kinds: Omit<MediaGroup, 'start'>[]): MediaGroup[] {
  let end = 0
  return kinds.filter(({ images }) => images.length).map((group) => {
    const start = end
    end += group.images.length
    return { ...group, start }
  })
}

/** What a house has to show, in the order of the strip. */
export function getMediaGroups(house: Partial<ZxdmHouse>, showVideo: boolean): MediaGroup[] {
  const pictures = pictureAddresses(house.imgStr?.length ? house.imgStr : house.imgStrList)
  const cover = pictures.slice(0, 1)
  const videoCover = house.introVideo?.fileUrl ? house.introVideoCoverImg?.fileUrl : ''
  return strip([
    { name: 'VR', value: VR, images: house.vrUrl ? cover : [] },
    { name: '全景', value: PANORAMA, images: checkPanoTag(house.panoramaInfo) ? cover : [] },
    { name: '图片', value: PICTURES, images: pictures },
    { name: '户型', value: FLOOR_PLANS, images: addresses(house.houseLayout) },
    { name: '视频', value: VIDEO, images: showVideo && videoCover ? [videoCover] : [] },
    { name: '视频号', value: CHANNEL_VIDEO, images: showVideo && house.finderUserName && house.feedId ? cover : [] },
  ])
}

interface PlaceMedia {
  vrUrl?: string
  finderUserName?: string
  feedId?: string
}

/** What a community or a school has to show. */
export function getPlaceMediaGroups(place: PlaceMedia, pictures: string[], panoramas?: string[] | null): MediaGroup[] {
  const cover = pictures.slice(0, 1)
  return strip([
    { name: 'VR', value: VR, images: place.vrUrl ? cover : [] },
    { name: '全景', value: PANORAMA, images: panoramas?.length ? cover : [] },
    { name: '图片', value: PICTURES, images: pictures },
    { name: '视频', value: VIDEO, images: place.finderUserName && place.feedId ? cover : [] },
  ])
}

/** One without an address shows the placeholder: it keeps its place among the others. */
const projectPictures = (pictures?: (string | { fileUrl?: string; url?: string })[] | null): string[] =>
  (pictures ?? []).map((picture) => (typeof picture === 'string' ? picture : picture.fileUrl || picture.url) || NO_HOUSE_IMAGE)

/** What a renovation project has to show: the house, and what is planned there. */
export function getProjectMediaGroups({ kjlUrl, imgStr, effectImgStrList, layoutImgStrList, mappingImgStrList }: Partial<HouseFitment>): MediaGroup[] {
  const pictures = imgStr?.length ? projectPictures(imgStr) : [NO_HOUSE_IMAGE]
  return strip([
    { name: 'VR', value: VR, images: kjlUrl ? pictures.slice(0, 1) : [] },
    { name: '图片', value: PICTURES, images: pictures },
    { name: '效果图', value: RENDERINGS, images: projectPictures(effectImgStrList) },
    { name: '户型图', value: FLOOR_PLANS, images: projectPictures(layoutImgStrList) },
    { name: '测绘图', value: SURVEYS, images: projectPictures(mappingImgStrList) },
  ])
}

/** The group that a slide of the strip belongs to. */
export const groupOfSlide = (groups: MediaGroup[], slide: number): MediaGroup =>
  groups.reduce((found, group) => (group.start <= slide ? group : found))

/** The first picture of a house's own panorama. */
export function getPanoramaPicture(panoramaInfo: string | undefined): string | undefined {
  if (!checkPanoTag(panoramaInfo)) return undefined
  const { plat } = JSON.parse(panoramaInfo ?? '') as { plat?: { img?: Picture[] }[] }
  return plat?.[0]?.img?.[0]?.fileUrl
}
