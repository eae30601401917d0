export interface Place {
  cityId: string
  cityName: string
  subList: Place[]
}

export interface TradeArea {
  id: string
  areaName: string
  /** The district it lies in. */
  areaId: string
  posX: number
  posY: number
}

type District = [id: string, name: string, lng: number, lat: number, tradeAreas: string]

/** Provinces, their cities with centre, and the districts with the names of their trade areas. */
const provinces: [id: string, name: string, cities: [id: string, name: string, districts: District[]][]][] = [
  ['320000', '江苏省', [
    ['320500', '苏州市', [
      ['320505', '虎丘区', 120.5662, 31.2949, '狮山 枫桥 浒墅关 科技城'],
      ['320506', '吴中区', 120.6319, 31.2626, '木渎 甪直 越溪 尹山湖'],
      ['320507', '相城区', 120.6427, 31.3689, '元和 黄桥 渭塘 高铁新城'],
      ['320508', '姑苏区', 120.6172, 31.3362, '平江 沧浪 金阊 观前'],
      ['320509', '吴江区', 120.6451, 31.1384, '松陵 盛泽 太湖新城'],
      ['320571', '工业园区', 120.7236, 31.3238, '湖西 湖东 斜塘 唯亭'],
    ]],
    ['320100', '南京市', [
      ['320102', '玄武区', 118.7977, 32.0485, '新街口 孝陵卫'],
      ['320106', '鼓楼区', 118.7697, 32.0663, '湖南路 龙江'],
    ]],
  ]],
  ['330000', '浙江省', [
    ['330100', '杭州市', [
      ['330106', '西湖区', 120.1303, 30.2593, '文教 翠苑 三墩'],
      ['330110', '余杭区', 119.9785, 30.2734, '未来科技城 闲林 良渚'],
      ['330108', '滨江区', 120.2119, 30.2084, '长河 西兴'],
    ]],
  ]],
  ['120000', '天津市', [
    ['120000', '天津市', [
      ['120101', '和平区', 117.2147, 39.1172, '小白楼 五大道 南市'],
      ['120103', '河西区', 117.2234, 39.1096, '梅江 友谊路 下瓦房'],
      ['120104', '南开区', 117.1501, 39.1382, '水上公园 王顶堤 鼓楼'],
      ['120102', '河东区', 117.2517, 39.1283, '大王庄 中山门'],
    ]],
  ]],
]

export function createPlaces() {
  const tradeAreas: TradeArea[] = []
  const districts: { id: string; name: string; cityId: string; cityName: string; posX: number; posY: number }[] = []
  const tree: Place[] = provinces.map(([id, name, cities]) => ({
    cityId: id,
    cityName: name,
    subList: cities.map(([cityId, cityName, rows]) => ({
      cityId,
      cityName,
      subList: rows.map(([districtId, districtName, posX, posY, names]) => {
        districts.push({ id: districtId, name: districtName, cityId, cityName, posX, posY })
        names.split(' ').forEach((areaName, index) => {
          const east = (index % 2 ? 1 : -1) * 0.012 * (1 + index)
          tradeAreas.push({ id: `${districtId}${index + 1}`, areaName, areaId: districtId, posX: posX + east, posY: posY + 0.008 * index })
        })
        return { cityId: districtId, cityName: districtName, subList: [] }
      }),
    })),
  }))

  return {
    tree,
    districts,
    tradeAreas,
    districtsOf: (cityId: string) => districts.filter((district) => district.cityId === cityId),
    /** The district whose centre lies nearest to a position. */
    nearest(posX: number, posY: number) {
      const distance = (each: { posX: number; posY: number }) => Math.hypot(each.posX - posX, each.posY - posY)
      return districts.reduce((best, each) => (distance(each) < distance(best) ? each : best))
    },
  }
}

export type Places = ReturnType<typeof createPlaces>
