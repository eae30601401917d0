import type { Address } from '@/store/place'
import { config } from '@/utils/config'
import { clientId } from '@/utils/credentials'
import { tansParams } from '@/utils/query'

export type Coords = Pick<Address, 'houseLng' | 'houseLat'>

interface GeocodeReply {
  /** "1" on success. */
  status?: string
  info?: string
  regeocode?: {
    formatted_address?: unknown
    addressComponent?: Partial<Record<'city' | 'province' | 'adcode' | 'district', unknown>>
  }
}

/** The service answers with an empty list where it has no text. */
const text = (value: unknown): string => (typeof value === 'string' ? value : '')

/** Asks the map vendor what place lies at a position. The session is nothing to them: no token travels there. */
export async function placeAt({ houseLng, houseLat }: Coords): Promise<Omit<Address, keyof Coords>> {
  const query = { output: 'JSON', location: `${houseLng},${houseLat}`, key: config.geocodeKey, radius: '1000', extensions: 'all' }
  const { data } = await uni.request({
    url: `${config.geocodeUrl}/v3/geocode/regeo?${tansParams(query)}`,
    header: { 'Content-Type': 'application/json', cid: clientId('request') },
  })
  const { status, info, regeocode } = Object(data) as GeocodeReply
  if (status !== '1') throw new Error(info || JSON.stringify(data))
  const { city, province, adcode, district } = regeocode?.addressComponent ?? {}
  const areaId = text(adcode)
  // Some towns lie in no city, but directly in their province: they count as the city.
  const isCity = /^\d\d90/.test(areaId)
  return {
    locationAddress: text(regeocode?.formatted_address),
    // Beijing and its like are provinces without a city of their own.
    cityName: text(city) || text(isCity ? district : province),
    cityId: isCity ? areaId : areaId && `${areaId.slice(0, 4)}00`,
    areaId,
    areaName: text(district),
  }
}
