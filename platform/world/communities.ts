/*
 * Fills the world with invented residential communities and looks them up for the app. On creation
 * it draws a set of shared pictures, then walks the trade areas and adds two communities for each
 * one whose city has a price. The first community gets extra media afterwards, which needs at
 * least two to exist. A list and a map hold the same objects, and file ids, place ids and
 * dictionary codes are resolved only when a record is built.
 */
import { nextId } from '../records'
import { type Code, dictLabel } from './dictionaries'
import type { Files } from './files'
import type { Gallery } from './gallery'
import { towers } from './pictures'
import type { Places } from './places'
import { createRandom } from './random'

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
  villagePropertyRight: Code
  landNature: Code
  /** What its people say a square metre costs, in yuan. */
  villageAvgPrice: number
  /**
   * Generated as the current year minus a drawn age, so it moves with the clock.
   */
  villageBuiltYear: string
  buildingNum: number
  houseNum: number
  parkingNum: number
  parkingFee: number
  propertyPrice: number
  propertyCompany: string
  developerName: string
  /**
   * Text with its percent sign, such as "35%", while the plot rate is a bare "2.1".
   */
  villageGreenRate: string
  villagePlotRate: string
  villageIntroDesc: string
  /** The floor plans as JSON text. */
  houseLayout: string
  /** File ids. */
  villageIntroImgList: string[]
  panoramaVillageImgList: string[]
  vrUrl: string
  finderUserName: string
  feedId: string
  isNearSubway: 0 | 1
  primarySchoolId: string
  middleSchoolId: string
  viewNum: number
  score: number
}

/**
 * Used in turn behind the area's name, two an area: with twelve entries, the area at index 6
 * starts again at the first.
 */
const names = ['星湖花园', '金色家园', '翠苑新村', '湖畔佳苑', '锦绣江南', '明珠公寓', '枫丹雅居', '香樟园', '东方花园', '水岸名邸', '清风华苑', '桂花新村']
/** The cities with communities, and what a square metre costs there. */
const prices: Record<string, number> = { 320500: 26_000, 330100: 34_000, 120000: 25_000, 320100: 31_000 }
const developers = ['新城建设', '中置地产', '绿洲置业', '恒基房产', '万和开发']

export function createCommunities(files: Files, places: Places, gallery: Gallery) {
  const random = createRandom(11)
  const communities: Community[] = []
  const byId = new Map<string, Community>()

  // Fills whatever the caller leaves out with empty values. The id comes after the spread, so one
  // passed in is replaced by a new one. List and map must both get the object: one pushed only to
  // the list would not be found by id.
  const add = (fields: Partial<Community> & Pick<Community, 'villageName' | 'cityId' | 'areaId' | 'tradeId'>): Community => {
    const community: Community = {
      villageAddress: '', villagePosX: '', villagePosY: '', villagePropertyRight: 1, landNature: '', villageAvgPrice: 0, villageBuiltYear: '',
      buildingNum: 0, houseNum: 0, parkingNum: 0, parkingFee: 0, propertyPrice: 0, propertyCompany: '', developerName: '', villageGreenRate: '',
      villagePlotRate: '', villageIntroDesc: '', houseLayout: '', villageIntroImgList: [], panoramaVillageImgList: [], vrUrl: '', finderUserName: '',
      feedId: '', isNearSubway: 0, primarySchoolId: '', middleSchoolId: '', viewNum: 0, score: 0, ...fields, id: nextId(),
    }
    communities.push(community)
    byId.set(community.id, community)
    return community
  }

  // Offers two to four rooms, or three and four if the slice starts at 1. Three rooms with a draw
  // of 25 give 28 + 75 = 103 for the area, two halls and two toilets. The gallery needs a plan for
  // each room count up to four.
  const layout = () => JSON.stringify([2, 3, 4].slice(random.between(0, 1)).map((rooms, index) => ({
    id: index + 1, imageUrl: gallery.plans[rooms - 1].path, houseRoom: rooms, houseHall: rooms > 2 ? 2 : 1, houseToilet: Math.ceil(rooms / 2),
    houseArea: 28 + rooms * random.between(24, 29),
  })))

  // Stored once and shared: the communities keep only file ids and start over after 24.
  const views = Array.from({ length: 24 }, (_, seed) => files.add('image/svg+xml', towers(seed)).fileId)
  places.tradeAreas.forEach((area, index) => {
    const district = places.district(area.areaId)!
    // Skips this area alone. Its index still counts, so names and house numbers depend on the
    // position among all areas.
    if (!prices[district.cityId]) return
    // The second of the pair is moved slightly on the map and 60 house numbers on: index 3 gives
    // 39 and 99.
    for (const half of [0, 1]) {
      const age = random.between(2, 32)
      const buildingNum = random.between(6, 32)
      const houseNum = buildingNum * random.between(36, 96)
      const villageName = area.areaName + names[(index * 2 + half) % names.length]
      // The price varies by a drawn percentage, falls with age and is rounded to hundreds: 26,000
      // at 100 percent and 16 years gives 23,400. Areas whose index leaves 5 when divided by 7 get
      // neither description nor floor plans, so empty ones occur too.
      add({
        villageName, cityId: district.cityId, areaId: area.areaId, tradeId: area.id,
        villageAddress: `${district.cityName}${district.name}${area.areaName}路${18 + index * 7 + half * 60}号`,
        villagePosX: (area.posX + half * 0.006).toFixed(6), villagePosY: (area.posY - half * 0.004).toFixed(6),
        villagePropertyRight: random.chance(0.8) ? 1 : random.between(2, 3), landNature: random.chance(0.9) ? 1 : 2,
        villageAvgPrice: Math.round((prices[district.cityId] * random.between(78, 135) * (1 - age / 160)) / 10_000) * 100,
        villageBuiltYear: String(new Date().getFullYear() - age), buildingNum, houseNum, parkingNum: Math.round(houseNum * 0.8),
        parkingFee: random.between(8, 30) * 10, propertyPrice: random.between(8, 38) / 10, propertyCompany: `${area.areaName}物业服务有限公司`,
        developerName: random.of(developers), villageGreenRate: `${random.between(28, 45)}%`, villagePlotRate: (random.between(12, 32) / 10).toFixed(1),
        villageIntroDesc: index % 7 === 5 ? '' : `${villageName}位于${district.name}${area.areaName}板块，共${buildingNum}栋${houseNum}户。小区人车分流，绿化成熟，步行可达菜场、公园和公交站，周边商业、医疗和学校配套齐全。物业二十四小时值守，邻里以自住家庭为主。`,
        houseLayout: index % 7 === 5 ? '' : layout(), villageIntroImgList: [views[(index * 2 + half) % views.length]],
        isNearSubway: random.chance(0.4) ? 1 : 0, viewNum: random.between(20, 2400), score: random.between(72, 98) / 10,
      })
    }
  })
  // One that has everything to show.
  Object.assign(communities[0], {
    vrUrl: gallery.tour, panoramaVillageImgList: gallery.homes[0].slice(0, 2), finderUserName: 'sphXinghu2024', feedId: 'export/feed-village-1',
    villageIntroImgList: [...communities[0].villageIntroImgList, gallery.homes[0][4], ...communities[1].villageIntroImgList],
  })

  return {
    all: communities, add,
    find: (id: unknown) => byId.get(String(id)),
    // The spread comes first so that resolved pictures and links replace the stored ids. The floor
    // plans stay JSON text, and a place that isn't found leaves its name undefined.
    record: (community: Community) => {
      const pictures = files.records(community.villageIntroImgList)
      return {
        ...community,
        cityName: places.city(community.cityId)?.name,
        areaName: places.district(community.areaId)?.name,
        tradeName: places.tradeArea(community.tradeId)?.areaName,
        villagePropertyRightName: dictLabel('property_right_status', community.villagePropertyRight),
        landNatureName: dictLabel('nature_status', community.landNature),
        vrUrl: files.url(community.vrUrl),
        villageIntroImgList: pictures,
        villageIntroImg: pictures.map((each) => each.fileUrl).join(),
        panoramaVillageImgList: community.panoramaVillageImgList.map(files.url),
      }
    },
  }
}

export type Communities = ReturnType<typeof createCommunities>
