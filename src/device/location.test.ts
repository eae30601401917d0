/*
 * Runs getLocationInfo and keepCoords against a stubbed uni whose storage is a Map, then compares
 * the returned address, the stored copy and the Pinia store. An old address and city are seeded
 * before every test, which lets an assertion tell a value that was kept from one that was
 * overwritten.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { usePlaceStore } from '@/store/place'
import { provideToken } from '@/utils/credentials'
import { getLocationInfo, keepCoords } from './location'

const oldAddress = { locationAddress: '旧地址', houseLng: 117.2, houseLat: 39.1, cityName: '天津市', cityId: '120100', areaId: '120101', areaName: '和平区' }
/**
 * Its value differs from the cityId in oldAddress (120000, not 120100), so a city rewritten from
 * the old address would show up.
 */
const oldCity = { label: '天津市', value: '120000' }
const suzhou = { label: '苏州市', value: '320500' }
/**
 * closeTo with 3 digits allows a difference under 0.0005. The raw longitude 120.6789 is 0.0043
 * away, so coordinates left in WGS-84 fail.
 */
const coords = { houseLng: expect.closeTo(120.6832, 3), houseLat: expect.closeTo(31.3194, 3) }
/**
 * Without a city name and id, keep() stores the address but returns before it writes the city,
 * hence oldCity in the rows that use this.
 */
const nameless = { locationAddress: '未能获取位置', ...coords, cityName: '', cityId: '', areaId: '', areaName: '' }
const place = (component: object) => ({
  status: '1', regeocode: { formatted_address: '狮山路1号', addressComponent: { city: '苏州市', adcode: '320505', district: '虎丘区', ...component } },
})

const storage = new Map<string, unknown>()
const getLocation = vi.fn()
const request = vi.fn()
const showToast = vi.fn()

beforeEach(() => {
  // Resetting comes first: done later, it would wipe the silenced console.warn and the getLocation
  // default set below.
  vi.resetAllMocks()
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  storage.clear()
  storage.set('address', oldAddress).set('city', oldCity)
  vi.stubGlobal('uni', {
    getLocation, request, showToast,
    getSystemSetting: () => ({ locationEnabled: true }),
    getStorageSync: (key: string) => storage.get(key) ?? '',
    setStorageSync: (key: string, value: unknown) => storage.set(key, value),
  })
  setActivePinia(createPinia())
  getLocation.mockResolvedValue({ latitude: 31.3215, longitude: 120.6789 })
})

describe('where the phone is', () => {
  // The codes show which city is expected: 320505 gives 320500, 110105 gives 110100 under the
  // province's name, while 429004 is kept whole.
  it.each([
    ['a known place', place({}), { locationAddress: '狮山路1号', ...coords, cityName: '苏州市', cityId: '320500', areaId: '320505', areaName: '虎丘区' }, suzhou],
    ['a city that is a province', place({ city: [], province: '北京市', adcode: '110105' }), { cityName: '北京市', cityId: '110100' }, { label: '北京市', value: '110100' }],
    ['a town in no city', place({ city: [], province: '湖北省', adcode: '429004', district: '仙桃市' }), { areaName: '仙桃市' }, { label: '仙桃市', value: '429004' }],
    ['a place without a code', place({ adcode: [] }), { cityName: '苏州市', cityId: '', areaId: '' }, oldCity],
    ['a refused geocode', { status: '0', info: 'INVALID_USER_KEY' }, nameless, oldCity],
    ['an unreachable geocoder', undefined, nameless, oldCity],
  ])('%s', async (_, reply, address, city) => {
    if (reply) request.mockResolvedValue({ data: reply })
    else request.mockRejectedValue({ errMsg: 'request:fail' })

    const found = await getLocationInfo()
    expect(found).toMatchObject(address)
    expect(storage.get('address')).toEqual(found)
    expect(usePlaceStore().address).toEqual(found)
    expect(storage.get('city')).toEqual(city)
    expect(usePlaceStore().location).toEqual(city)
  })

  it('is noted without a word about the place', () => {
    keepCoords({ houseLng: 120.68, houseLat: 31.32 })
    expect(storage.get('address')).toEqual({ ...oldAddress, houseLng: 120.68, houseLat: 31.32 })
    expect(usePlaceStore().address).toEqual(storage.get('address'))
    expect(storage.get('city')).toEqual(oldCity)
  })

  it('tells the map vendor nothing of the session', async () => {
    provideToken(() => 'secret-token')
    request.mockResolvedValue({ data: place({}) })
    await getLocationInfo()
    // Serialising whole calls covers the URL, data and headers at once.
    expect(JSON.stringify(request.mock.calls)).not.toContain('secret-token')
  })

  it.each([
    ['keeps the last place', oldAddress, oldAddress],
    ['resolves with the built-in place on a phone that was never located, and stores nothing', undefined, { cityName: '杭州市', areaName: '余杭区' }],
  ])('without a position it %s', async (_, stored, answer) => {
    if (!stored) storage.clear()
    // A copy, since comparing the live map with itself would pass whatever was written.
    const before = new Map(storage)
    getLocation.mockRejectedValue({ errMsg: 'getLocation:fail timeout' })

    expect(await getLocationInfo()).toMatchObject(answer)
    expect(storage).toEqual(before)
    // keep() is not reached after a failed position, so the store holds just what it started with.
    expect(usePlaceStore().address).toEqual(stored ?? {})
    expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ title: '获取位置失败，请检查网络连接' }))
  })
})
