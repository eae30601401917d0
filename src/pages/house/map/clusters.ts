import type { Id } from '@/api/types'
import type { VillageInfo } from '@/api/village'
import type { MapMarker, MapPoint, MapRegion } from '@/device/map'
import { formatUserName } from '@/utils/text'

/** What a marker with its label covers, in pixels. */
const ROOM = { width: 150, height: 72 }
/** The closest that maps show. */
const MAX_ZOOM = 18

/** Communities that lie too close together for markers of their own. */
export interface Cluster extends MapPoint {
  id: Id
  /** The one with the most houses comes first, and stands for all. */
  communities: VillageInfo[]
}

/** Where a point lies on the drawn world, in pixels. */
function project({ latitude, longitude }: MapPoint, zoom: number) {
  const size = 256 * 2 ** zoom
  const sine = Math.sin((latitude * Math.PI) / 180)
  return { x: ((longitude + 180) / 360) * size, y: (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * size }
}

const pointOf = ({ villagePosX, villagePosY }: VillageInfo): MapPoint => ({ latitude: Number(villagePosY), longitude: Number(villagePosX) })

/** Joins communities so that no marker covers another. They come with the busiest first. */
export function clusterCommunities(communities: VillageInfo[], zoom: number): Cluster[] {
  const clusters: (Cluster & { x: number; y: number })[] = []
  for (const community of communities) {
    const point = pointOf(community)
    const { x, y } = project(point, zoom)
    const near = clusters.find((cluster) => Math.abs(cluster.x - x) < ROOM.width && Math.abs(cluster.y - y) < ROOM.height)
    if (near) near.communities.push(community)
    else clusters.push({ ...point, x, y, id: community.id, communities: [community] })
  }
  return clusters.map(({ x: _x, y: _y, ...cluster }) => cluster)
}

/** The region that shows the communities of a cluster apart, or nothing when no map does. */
export function regionApart({ communities, latitude, longitude }: Cluster, zoom: number): MapRegion | undefined {
  for (let closer = Math.floor(zoom) + 1; closer <= MAX_ZOOM; closer += 1) {
    if (clusterCommunities(communities, closer).length > 1) return { center: { latitude, longitude }, zoom: closer }
  }
  return undefined
}

export function markerOf({ communities, ...point }: Cluster, chosen: Id | undefined): MapMarker {
  const houses = communities.reduce((sum, { saleHouseNum = 0 }) => sum + saleHouseNum, 0)
  const [first, ...others] = communities
  const name = others.length ? `${communities.length}个小区` : formatUserName(first.villageName, 7)
  return { ...point, label: `${name} ${houses}套`, isChosen: communities.some(({ id }) => id === chosen) }
}

/** The edges of what a map of this size shows, as the community list takes them. */
export function edgesOf({ center, zoom }: MapRegion, { width, height }: { width: number; height: number }) {
  const perPixel = 360 / (256 * 2 ** zoom)
  const [posX, posY] = [(width / 2) * perPixel, (height / 2) * perPixel * Math.cos((center.latitude * Math.PI) / 180)]
  return { minPosX: center.longitude - posX, maxPosX: center.longitude + posX, minPosY: center.latitude - posY, maxPosY: center.latitude + posY }
}
