import { readStored, removeStored, writeStored } from './storage'

/** A trade of renovation workers. */
export interface WorkType {
  name: string
  /** Added by the user. */
  isCustom: boolean
}

const LIST_KEY = 'work_type_cache'
const CUSTOM_KEY = 'custom_work_type_cache'

const builtInNames = ['水电工', '木工', '油漆工', '瓦工', '保洁', '其他']

function read(key: string): WorkType[] | undefined {
  const text = readStored(key, '')
  if (!text) return undefined
  try {
    return JSON.parse(text) as WorkType[]
  } catch (error) {
    console.error('获取工种类型缓存失败:', error)
    return undefined
  }
}

const write = (key: string, types: WorkType[]): boolean => writeStored(key, JSON.stringify(types))

/** The list that stands in for the built-in one, if there is any. */
export const getWorkTypesFromCache = (): WorkType[] | undefined => read(LIST_KEY)

export const saveWorkTypesToCache = (types: WorkType[]): boolean => write(LIST_KEY, types)

export const getCustomWorkTypesFromCache = (): WorkType[] => read(CUSTOM_KEY) ?? []

export const saveCustomWorkTypesToCache = (types: WorkType[]): boolean => write(CUSTOM_KEY, types)

export function getAllWorkTypes(): WorkType[] {
  const custom = getCustomWorkTypesFromCache().map((type) => ({ ...type, isCustom: true }))
  const standard = getWorkTypesFromCache() ?? builtInNames.map((name) => ({ name, isCustom: false }))
  return [...standard, ...custom]
}

export function addCustomWorkTypeToCache(type: WorkType): void {
  const types = getCustomWorkTypesFromCache()
  if (types.some(({ name }) => name === type.name)) return
  saveCustomWorkTypesToCache([...types, type])
}

/** False when the phone could not forget it. */
export const removeCustomWorkTypeFromCache = (name: string): boolean =>
  saveCustomWorkTypesToCache(getCustomWorkTypesFromCache().filter((type) => type.name !== name))

export function clearWorkTypeCache(): void {
  removeStored(LIST_KEY)
  removeStored(CUSTOM_KEY)
}
