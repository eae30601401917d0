/*
 * Turns one nested table into flat lists of cities, districts and trade areas, and answers
 * questions about them by id, by parent and by distance. createPlaces walks the table once; its
 * lookups then search the arrays it filled, which it also returns. City ids go through `city`,
 * which accepts a second spelling for municipalities, so districtsOf and isWanted understand both.
 * The distance functions stand apart: they take plain positions and need nothing from the table.
 */
import type { Input } from '../api'
import { isSet, matches } from '../records'

export interface City {
  id: string
  name: string
  province: string
}

/**
 * Positions are in degrees here and in the other types: posX is the longitude, posY the latitude.
 */
export interface District {
  id: string
  name: string
  cityId: string
  cityName: string
  posX: number
  posY: number
}

/**
 * The id is the district's id followed by the name's position in its row, counted from 1: the
 * second area of "320505" is "3205052". Names repeat (太湖新城 lies in two districts), so the id has
 * to tell areas apart.
 */
export interface TradeArea {
  id: string
  areaName: string
  /** The district it lies in. */
  areaId: string
  posX: number
  posY: number
}

/**
 * The trade areas are one string, split at single spaces; a double space would create an area
 * without a name.
 */
type Row = [id: string, name: string, lng: number, lat: number, tradeAreas: string]

/** Provinces, their cities, and the districts with their centre and the names of their trade areas. */
const provinces: [name: string, cities: [id: string, name: string, districts: Row[]][]][] = [
  ['江苏省', [
    ['320500', '苏州市', [
      ['320505', '虎丘区', 120.5662, 31.2949, '狮山 枫桥 浒墅关 科技城'],
      ['320506', '吴中区', 120.6319, 31.2626, '木渎 甪直 越溪 尹山湖'],
      ['320507', '相城区', 120.6427, 31.3689, '元和 黄桥 渭塘 高铁新城'],
      ['320508', '姑苏区', 120.6172, 31.3362, '平江 沧浪 金阊 观前'],
      ['320509', '吴江区', 120.6451, 31.1384, '松陵 盛泽 太湖新城'],
      ['320571', '工业园区', 120.6905, 31.3195, '湖西 湖东 斜塘 唯亭'],
    ]],
    ['320100', '南京市', [
      ['320102', '玄武区', 118.7977, 32.0485, '新街口 孝陵卫'],
      ['320105', '建邺区', 118.7316, 32.0034, '奥体 江心洲'],
      ['320106', '鼓楼区', 118.7697, 32.0663, '湖南路 龙江'],
    ]],
    ['320200', '无锡市', [
      ['320211', '滨湖区', 120.2834, 31.5273, '蠡湖 太湖新城'],
      ['320213', '梁溪区', 120.3034, 31.5659, '崇安寺 南长街'],
    ]],
  ]],
  ['浙江省', [
    ['330100', '杭州市', [
      ['330106', '西湖区', 120.1303, 30.2593, '文教 翠苑 三墩'],
      ['330110', '余杭区', 119.9785, 30.2734, '未来科技城 闲林 良渚'],
      ['330108', '滨江区', 120.2119, 30.2084, '长河 西兴'],
    ]],
    ['330200', '宁波市', [
      ['330203', '海曙区', 121.551, 29.8599, '天一广场 南门'],
      ['330212', '鄞州区', 121.5466, 29.8166, '东部新城 钱湖'],
    ]],
  ]],
  ['天津市', [
    ['120000', '天津市', [
      ['120101', '和平区', 117.2147, 39.1172, '小白楼 五大道 南市'],
      ['120103', '河西区', 117.2234, 39.1096, '梅江 友谊路 下瓦房'],
      ['120104', '南开区', 117.1501, 39.1382, '水上公园 王顶堤 鼓楼'],
      ['120102', '河东区', 117.2517, 39.1283, '大王庄 中山门'],
    ]],
  ]],
  ['北京市', [
    ['110000', '北京市', [
      ['110105', '朝阳区', 116.4431, 39.9219, '望京 国贸 三里屯'],
      ['110108', '海淀区', 116.2982, 39.9593, '中关村 五道口'],
      ['110102', '西城区', 116.3668, 39.9124, '金融街 西单'],
    ]],
  ]],
  ['上海市', [
    ['310000', '上海市', [
      ['310115', '浦东新区', 121.5447, 31.2215, '陆家嘴 张江 世纪公园'],
      ['310104', '徐汇区', 121.4365, 31.1883, '徐家汇 漕河泾'],
      ['310106', '静安区', 121.4473, 31.2271, '南京西路 大宁'],
    ]],
  ]],
  ['广东省', [
    ['440100', '广州市', [['440106', '天河区', 113.3612, 23.1247, '珠江新城 体育西'], ['440104', '越秀区', 113.2668, 23.1288, '东山口 北京路']]],
    ['440300', '深圳市', [['440304', '福田区', 114.055, 22.5215, '车公庙 香蜜湖'], ['440305', '南山区', 113.9305, 22.5333, '科技园 后海']]],
  ]],
  ['四川省', [
    ['510100', '成都市', [['510104', '锦江区', 104.0832, 30.6558, '春熙路 三圣乡'], ['510107', '武侯区', 104.0432, 30.6419, '红牌楼 桐梓林']]],
  ]],
  ['重庆市', [
    ['500000', '重庆市', [['500103', '渝中区', 106.5688, 29.5526, '解放碑 化龙桥'], ['500105', '江北区', 106.5743, 29.6065, '观音桥 江北嘴']]],
  ]],
  ['安徽省', [
    ['340100', '合肥市', [['340104', '蜀山区', 117.2605, 31.8512, '政务区 三里庵'], ['340111', '包河区', 117.3096, 31.7932, '滨湖 望湖城']]],
  ]],
  ['湖北省', [
    ['420100', '武汉市', [['420102', '江岸区', 114.3095, 30.6002, '后湖 永清'], ['420106', '武昌区', 114.3165, 30.5541, '中北路 徐家棚']]],
  ]],
  ['湖南省', [
    ['430100', '长沙市', [['430102', '芙蓉区', 113.0325, 28.1856, '五一广场 马王堆'], ['430104', '岳麓区', 112.9313, 28.2353, '梅溪湖 麓谷']]],
  ]],
  ['河南省', [
    ['410100', '郑州市', [['410105', '金水区', 113.6606, 34.8002, '花园路 郑东新区'], ['410102', '中原区', 113.613, 34.7483, '碧沙岗 常西湖']]],
  ]],
  ['山东省', [
    ['370200', '青岛市', [['370202', '市南区', 120.4124, 36.0755, '香港中路 八大关'], ['370212', '崂山区', 120.4688, 36.1075, '金家岭 麦岛']]],
  ]],
  ['福建省', [
    ['350200', '厦门市', [['350203', '思明区', 118.0826, 24.4455, '会展 中山路'], ['350206', '湖里区', 118.1467, 24.5129, '五缘湾 江头']]],
  ]],
]

export function createPlaces() {
  const cities: City[] = []
  const districts: District[] = []
  const tradeAreas: TradeArea[] = []
  for (const [province, rows] of provinces) {
    for (const [cityId, cityName, areas] of rows) {
      cities.push({ id: cityId, name: cityName, province })
      for (const [id, name, posX, posY, names] of areas) {
        districts.push({ id, name, cityId, cityName, posX, posY })
        names.split(' ').forEach((areaName, index) => {
          // The table holds no positions for trade areas, so they are spread around the district's
          // centre: west and east by turns, further out and further north with each name. For
          // "320505" at 120.5662, 31.2949 the first lands at 120.5542, 31.2949 and the second at
          // 120.5902, 31.3029.
          const east = (index % 2 ? 1 : -1) * 0.012 * (1 + index)
          tradeAreas.push({ id: `${id}${index + 1}`, areaName, areaId: id, posX: posX + east, posY: posY + 0.008 * index })
        })
      }
    }
  }

  /** A located phone names a municipality by the number of its inner districts: "120100" is the city "120000". */
  const city = (id: unknown) =>
    cities.find((each) => each.id === String(id)) ??
    cities.find((each) => each.id.endsWith('0000') && `${each.id.slice(0, 2)}0100` === String(id))

  return {
    cities, districts, tradeAreas, city,
    district: (id: unknown) => districts.find((each) => each.id === String(id)),
    tradeArea: (id: unknown) => tradeAreas.find((each) => each.id === String(id)),
    // Resolving the id first lets "120100" list the districts stored under "120000". An unknown
    // city resolves to undefined, which equals no cityId, so the list is empty.
    districtsOf: (cityId: unknown) => districts.filter((each) => each.cityId === city(cityId)?.id),
    tradeAreasOf: (areaId: unknown) => tradeAreas.filter((each) => each.areaId === String(areaId)),
    /** Whether a list asks for this place. Its districts are chosen whole or by their trade areas, so one of both is enough. */
    isWanted({ cityId, areaId, tradeId }: Input, place: Partial<Record<'cityId' | 'areaId' | 'tradeId', string>> = {}): boolean {
      // The filter may hold one city or several, and one hit is enough. Its ids are resolved, but
      // place.cityId is compared as it stands, so that must be an id from the table: "120100" asks
      // for places marked "120000".
      if (isSet(cityId) && ![cityId].flat().some((id) => city(id)?.id === place.cityId)) return false
      if (!isSet(areaId) && !isSet(tradeId)) return true
      return (isSet(areaId) && matches(areaId, place.areaId)) || (isSet(tradeId) && matches(tradeId, place.tradeId))
    },
  }
}

export type Places = ReturnType<typeof createPlaces>

interface Point {
  posX?: number | string
  posY?: number | string
}

/** Metres between two positions, NaN when one of them is unknown. */
export function metresBetween(one: Point, other: Point): number {
  // Numeric strings count too. `|| NaN` catches the empty string and the number 0, which Number
  // alone would turn into a real coordinate; one NaN makes the whole distance NaN.
  const [lng, lat, otherLng, otherLat] = [one.posX, one.posY, other.posX, other.posY].map((value) => Number(value || NaN))
  // Treats the ground as flat, with a degree of longitude shrinking by the cosine of the latitude.
  // The first two areas of "320505" lie 0.036 degrees apart eastwards and 0.008 northwards: about
  // 3,425 and 884 metres, together about 3,537.
  return Math.hypot((lng - otherLng) * 111_320 * Math.cos((lat * Math.PI) / 180), (lat - otherLat) * 110_540)
}

/** A distance as the app shows it: "320米", "3.2公里". */
export const distanceText = (metres: number): string =>
  Number.isNaN(metres) ? '' : metres < 1000 ? `${Math.round(metres)}米` : `${(metres / 1000).toFixed(1)}公里`

/** What lies nearest to a position, nearest first. */
export const byDistance = <Place extends Point>(places: Place[], from: Point): Place[] =>
  [...places].sort((one, other) => metresBetween(one, from) - metresBetween(other, from))
