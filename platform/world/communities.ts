import { nextId } from '../records'
import type { Files } from './files'
import { towers } from './pictures'
import type { Places } from './places'

/** A residential community, tied to a district and a trade area. */
export interface Community {
  id: string
  villageName: string
  villageAddress: string
  villagePosX: string
  villagePosY: string
  cityId: string
  areaId: string
  tradeId: string
  /** File ids. */
  villageIntroImgList: string[]
}

const names = ['星湖花园', '金色家园', '翠苑新村', '湖畔佳苑', '锦绣江南', '明珠公寓', '枫丹雅居', '香樟园', '东方花园', '水岸名邸', '清风华苑', '桂花新村']
const cities = ['320500', '330100', '120000', '320100']

export function createCommunities(files: Files, places: Places) {
  const communities: Community[] = places.tradeAreas.flatMap((area, index) => {
    const district = places.district(area.areaId)!
    if (!cities.includes(district.cityId)) return []
    return [0, 1].map((half) => ({
      id: nextId(),
      villageName: area.areaName + names[(index * 2 + half) % names.length],
      villageAddress: `${district.cityName}${district.name}${area.areaName}路${18 + index * 7 + half * 60}号`,
      villagePosX: (area.posX + half * 0.006).toFixed(6),
      villagePosY: (area.posY - half * 0.004).toFixed(6),
      cityId: district.cityId,
      areaId: area.areaId,
      tradeId: area.id,
      villageIntroImgList: [files.add('image/svg+xml', towers(index * 2 + half)).fileId],
    }))
  })

  return {
    all: communities,
    find: (id: unknown) => communities.find((each) => each.id === String(id)),
    record: (community: Community) => ({
      ...community,
      cityName: places.city(community.cityId)?.name,
      areaName: places.district(community.areaId)?.name,
      tradeName: places.tradeArea(community.tradeId)?.areaName,
      villageIntroImgList: files.records(community.villageIntroImgList),
    }),
  }
}

export type Communities = ReturnType<typeof createCommunities>
