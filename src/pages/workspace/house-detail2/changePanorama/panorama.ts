import type { Picture } from '@/api/types'

/** The rooms that a point may stand in, by its `type`, which begins at 1. */
export const ROOMS = ['客厅', '餐厅', '主卧', '次卧', '书房', '厨房', '卫生间', '阳台', '院子', '露台', '阁楼', '其他'] as const

/** Where a panorama was shot. */
export interface PanoramaPoint {
  type?: number
  /** Per cent of the width and the height of a frame of 2:3 that holds the whole floor plan. */
  position?: number[]
  /** One picture. */
  img: Picture[]
}

export interface Panorama {
  points: PanoramaPoint[]
  /** A panorama that was made elsewhere. */
  link: string
}

/** Reads a house's `panoramaInfo`. What can't be read holds nothing. */
export function readPanorama(text: string | null | undefined): Panorama {
  try {
    const { plat, link } = JSON.parse(text || '{}') as { plat?: PanoramaPoint[]; link?: string }
    return { points: Array.isArray(plat) ? plat : [], link: link || '' }
  } catch {
    return { points: [], link: '' }
  }
}

export function panoramaText({ points, link }: Panorama): string {
  if (!points.length && !link) return ''
  const plat = points.map(({ type, position, img }) => ({ type, position, img }))
  return JSON.stringify({ ...(plat.length && { plat }), ...(link && { link }) })
}

/** What the first incomplete point lacks. A picture on its way has no address yet, and counts. */
export function findFault(points: PanoramaPoint[]): string | undefined {
  for (const [index, { type, img: [picture] }] of points.entries()) {
    if (!type) return `请选择点位${index + 1}的类型！`
    if (!picture || (picture.fileUrl && !picture.fileId)) return `请上传点位${index + 1}的全景图！`
  }
  return undefined
}
