import QRCode from 'qrcode'
import { type Api, PREFIX, Refusal } from '../api'
import { isSet, nextId } from '../records'
import { dictionaries } from '../world/dictionaries'
import { privacyPolicy, userAgreement } from '../world/documents'
import { cover } from '../world/pictures'
import { byDistance, metresBetween } from '../world/places'
import type { World } from '../world'

interface Link {
  page: string
  query: string
  expires: number
}

const DAY = 86_400_000
/** Farther than this from every known district, a position has no address. */
const REACH = 60_000

const covers: [category: number, headings: string[]][] = [
  [1, ['优选好房', '安心选家', '品质生活']], [2, ['急售好房', '特惠房源']], [3, ['每天进步一点', '坚持的力量']],
  [4, ['新春快乐', '中秋团圆']], [5, ['诚聘英才', '加入我们']],
]

/** Services that every part of the app uses: dictionaries, places, documents, and what leads to the mini-program. */
export function commonArea(api: Api, { places, files, articles }: World): void {
  api.get('/api/agent/common/type/:type', ({ request }) => {
    const { type } = request.params as { type: string }
    if (!Object.hasOwn(dictionaries, type)) throw new Refusal(`字典“${type}”不存在`)
    return dictionaries[type]
  })

  const region = (cityId: string, cityName: string) => ({ cityId, cityName })
  api.get('/api/agent/common/listCityTree', () => {
    const provinces = [...new Set(places.cities.map((each) => each.province))]
    return provinces.map((province) => ({
      cityName: province,
      cityList: places.cities.filter((each) => each.province === province).map(({ id, name }) => region(id, name)),
    }))
  }, { open: true })
  api.get('/api/agent/common/listCityByParent', ({ input }) => places.districtsOf(input.parentId).map(({ id, name }) => region(id, name)))
  api.get('/api/agent/common/listTradeArea', ({ input }) => places.tradeAreasOf(input.areaId).map(({ id, areaName, areaId }) => ({ id, areaName, areaId })))
  api.get('/api/agent/common/getCityTradeTree', ({ input }) => {
    const city = places.city(input.cityId)
    if (!city) throw new Refusal('城市不存在')
    return {
      ...region(city.id, city.name),
      subList: places.districtsOf(city.id).map((district) => ({
        ...region(district.id, district.name),
        subList: places.tradeAreasOf(district.id).map((area) => region(area.id, area.areaName)),
      })),
    }
  })

  /** The map vendor's reverse geocoding, as far as the app reads it. */
  api.get('/map/v3/geocode/regeo', ({ input }) => {
    const [posX, posY] = String(input.location ?? '').split(',').map(Number)
    const [district] = byDistance(places.districts, { posX, posY })
    if (!(metresBetween(district, { posX, posY }) < REACH)) return { status: '0', info: 'ENGINE_RESPONSE_DATA_ERROR', infocode: '30001' }
    const { province, name: cityName } = places.city(district.cityId)!
    const [area] = byDistance(places.tradeAreasOf(district.id), { posX, posY })
    // The vendor has no city inside a municipality, and writes an empty list for no text.
    const city = cityName === province ? [] : cityName
    return {
      status: '1', info: 'OK', infocode: '10000',
      regeocode: {
        formatted_address: [province, city, district.name, area.areaName].flat().join(''),
        addressComponent: { province, city, adcode: district.id, district: district.name, township: area.areaName },
      },
    }
  }, { address: true })

  for (const [name, text] of [['yhxy', userAgreement], ['yszc', privacyPolicy]]) {
    api.get(`/api/vorar/common/doc/${name}`, ({ reply }) => reply.type('text/html; charset=utf-8').send(text), { open: true, bare: true })
  }
  /** The questions of the help page and the articles of the news page: a bare list. */
  api.get('/api/agent/common/userManual', ({ input }) =>
    articles
      .filter((each) => each.relationType === String(input.relationType) && (!isSet(input.cityId) || each.cityId === places.city(input.cityId)?.id))
      .map((each) => ({ ...each, summaryImg: each.summaryImg.map(files.url).join(), avatar: files.url(each.avatar) })), { bare: true })

  const shareCovers = covers.flatMap(([bannerCategory, headings]) => headings.map((heading, index) => ({
    bannerCategory, bannerImgList: [files.add('image/svg+xml', cover(heading, bannerCategory * 3 + index)).fileId],
  })))
  api.post('/api/agent/common/listShareCoverImg', () =>
    shareCovers.map((each) => ({ ...each, bannerImgList: files.records(each.bannerImgList) })), { bare: true })

  api.post('/api/vorar/common/getWxXcxOriginalId', () => 'gh_5e1f0c7a92bd')

  const links = new Map<string, Link>()
  const link = (page: unknown, query: unknown, days = Infinity): string => {
    if (!page) throw new Refusal('页面路径不能为空')
    const key = Number(nextId()).toString(36)
    links.set(key, { page: String(page), query: String(query ?? ''), expires: Date.now() + days * DAY })
    return `${files.origin}${PREFIX}/link/${key}`
  }
  api.post('/api/vorar/common/generateShortLink', ({ input }) => {
    const [page, query] = String(input.pageUrl ?? '').split('?')
    return link(page, query, input.isPermanent ? Infinity : 30)
  })
  api.post('/api/vorar/common/generateUrlLink', ({ input }) =>
    link(input.path, input.query, Number(input.expireType) === 1 ? Number(input.expireInterval) : Infinity))
  /** Owners and customers have one mini-program, renovation workers another. */
  for (const name of ['createUnlimit', 'generateSkarboQrcode']) {
    api.post(`/api/vorar/common/${name}`, async ({ input }) => {
      const code = await QRCode.toBuffer(link(input.page, input.scene), { width: 430, margin: 2 })
      return files.record(files.add('image/png', code).fileId)
    })
  }
  /** The code that binds an account to the official account: the picture itself. */
  api.post('/api/agent/center/bindCompanyMpQrPic', async ({ user, reply }) => {
    const code = await QRCode.toBuffer(link('official-account', `userId=${user.id}`, 1), { width: 430, margin: 2 })
    return reply.type('image/png').send(code)
  }, { bare: true })
  /** Where a link leads: the mini-program is not part of this project, so the page says which of its pages would open. */
  api.get('/link/:key', ({ request, reply }) => {
    const target = links.get((request.params as { key: string }).key)
    void reply.type('text/plain; charset=utf-8')
    if (!target || target.expires < Date.now()) return reply.status(404).send('链接已失效')
    return `小程序页面：${target.page}\n参数：${target.query}`
  }, { address: true })
}
