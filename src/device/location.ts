import { type Address, type City, FIRST_POSITION, usePlaceStore } from '@/store/place'
import { transformFromWGSToGCJ } from '@/utils/coordinates'
import { toast } from '@/utils/feedback'
import { readStored, writeStored } from '@/utils/storage'
import { attempt, DeviceError, deviceError } from './errors'
import { type Coords, placeAt } from './geocode'
import { service } from './host'

export interface Position {
  /** Where the satellites see the phone (WGS-84). */
  current(): Promise<{ latitude: number; longitude: number }>
}

const PATIENCE = 10_000
const UNKNOWN_PLACE = '未能获取位置'

/** Stands in on a phone that was never located. Never stored. */
const neverLocated: Address = {
  locationAddress: UNKNOWN_PLACE,
  ...FIRST_POSITION,
  cityName: '杭州市',
  cityId: '330100',
  areaId: '330110',
  areaName: '余杭区',
}

export const position: Position = service('position', {
  async current() {
    if (!uni.getSystemSetting().locationEnabled) throw new DeviceError('unavailable', 'location service is off')
    const { latitude, longitude } = await attempt(() => uni.getLocation({ type: 'wgs84', highAccuracyExpireTime: PATIENCE }))
    return { latitude, longitude }
  },
})

/** The phone's coordinates as maps and platform use them (GCJ-02). Stores and shows nothing. */
export async function getCurrentCoords(): Promise<Coords> {
  const { latitude, longitude } = await position.current()
  const place = transformFromWGSToGCJ(latitude, longitude)
  return { houseLng: place.longitude, houseLat: place.latitude }
}

function keep(address: Address): void {
  const store = usePlaceStore()
  writeStored('address', address)
  store.SET_ADDRESS(address)
  if (!address.cityName || !address.cityId) return
  const city: City = { label: address.cityName, value: address.cityId }
  writeStored('city', city)
  store.SET_LOCATION(city)
}

/** Notes where the phone is for the pages that show distances. What the place is called stays as it was. */
export function keepCoords(coords: Coords): void {
  const unnamed = { locationAddress: UNKNOWN_PLACE, cityName: '', cityId: '', areaId: '', areaName: '' }
  const address = { ...readStored<Omit<Address, keyof Coords>>('address', unnamed), ...coords }
  writeStored('address', address)
  usePlaceStore().SET_ADDRESS(address)
}

/**
 * Finds out where the phone is, and keeps it for every page that shows distances. Always resolves: a phone that can't be
 * located stays where it last was, and a place without a name leaves the chosen city alone.
 */
export async function getLocationInfo(): Promise<Address> {
  let coords: Coords
  try {
    coords = await getCurrentCoords()
  } catch (error) {
    console.warn('获取位置失败:', error)
    toast(deviceError(error).fault === 'unavailable' ? '请确保位置服务已开启' : '获取位置失败，请检查网络连接')
    return readStored('address', neverLocated)
  }
  const address: Address = { locationAddress: UNKNOWN_PLACE, ...coords, cityName: '', cityId: '', areaId: '', areaName: '' }
  try {
    Object.assign(address, await placeAt(coords))
  } catch (error) {
    console.warn('逆地理编码失败，仅使用GPS坐标:', error)
  }
  keep(address)
  return address
}
