import { beforeEach, expect, it, vi } from 'vitest'
import { addCustomWorkTypeToCache, getAllWorkTypes, removeCustomWorkTypeFromCache } from './workTypeCache'

const storage = new Map<string, unknown>()
const names = () => getAllWorkTypes().map(({ name, isCustom }) => name + (isCustom ? '*' : ''))

beforeEach(() => {
  storage.clear()
  vi.stubGlobal('uni', {
    getStorageSync: (key: string) => storage.get(key) ?? '',
    setStorageSync: (key: string, value: unknown) => storage.set(key, value),
  })
})

it('offers the built-in trades, then the user\'s own, each once', () => {
  addCustomWorkTypeToCache({ name: '美缝', isCustom: true })
  addCustomWorkTypeToCache({ name: '美缝', isCustom: true })
  addCustomWorkTypeToCache({ name: '木工', isCustom: true })
  expect(names()).toEqual(['水电工', '木工', '油漆工', '瓦工', '保洁', '其他', '美缝*', '木工*'])

  expect(removeCustomWorkTypeFromCache('木工')).toBe(true)
  expect(names()).toEqual(['水电工', '木工', '油漆工', '瓦工', '保洁', '其他', '美缝*'])
})

it('lives with a broken or full storage', () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined)
  storage.set('custom_work_type_cache', '[{"name"')
  expect(names()).toHaveLength(6)

  vi.stubGlobal('uni', { getStorageSync: () => '', setStorageSync: () => { throw new Error('full') } })
  expect(removeCustomWorkTypeFromCache('美缝')).toBe(false)
})
