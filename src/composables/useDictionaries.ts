import { onShow } from '@dcloudio/uni-app'
import { reactive, toRaw } from 'vue'
import { dictType } from '@/api/common'
import type { DictEntry, DictRecord } from '@/utils/dictionaries'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'
import { callPlatform } from './platformCall'
import { isSettled, usePersistentLoad } from './usePersistentLoad'

export interface DictionarySet<Type extends string> {
  /** The entries of each dictionary, empty until they arrive. */
  type: Record<Type, DictEntry[]>
  /** Label by value. A value that the platform has dropped since keeps its label. */
  label: Record<Type, Record<string, string>>
  /** Loads a dictionary again. Rejects, and leaves its entries alone, when they don't come. */
  reloadDict(type: Type): Promise<DictEntry[]>
}

/** What came last, so that a form opened again has its choices at once. */
const known = new Map<string, DictEntry[]>()
/** By its list of entries, how to load a dictionary again. */
const loads = new WeakMap<object, () => Promise<ApiResponse<unknown>>>()

/** Tells how to load what a picker is to offer, in case the user taps it before that has come. */
export const rememberLoad = (options: object, load: () => Promise<ApiResponse<unknown>>) => void loads.set(toRaw(options), load)

/** For a picker that is tapped while its options are empty. Whether they have come, if it is known how to load them. */
export async function loadOptions(options: object): Promise<boolean> {
  const load = loads.get(toRaw(options))
  return Boolean(load && (await callPlatform(load(), { loading: '加载中' })))
}

/**
 * The platform's dictionaries that a page or component chooses from, loaded as it is created. One that doesn't arrive is
 * asked for until it does:
 *
 *     const dict = useDictionaries('house_room', 'house_hall')
 *     <fc-picker :options="dict.type.house_room" />
 */
export function useDictionaries<Type extends string>(...types: Type[]): DictionarySet<Type> {
  const type = reactive<Record<string, DictEntry[]>>({})
  const label = reactive<Record<string, Record<string, string>>>({})
  const awaited = new Set<string>(types)

  /** In place: who holds the list sees the new entries. */
  function fill(name: string, entries: DictEntry[]): void {
    type[name].splice(0, type[name].length, ...entries)
    for (const entry of entries) label[name][entry.value] = entry.label
  }

  async function load(name: string): Promise<ApiResponse<DictRecord[]>> {
    const reply = await dictType({ dictType: name })
    if (isSuccess(reply)) {
      known.set(name, (reply.data ?? []).map((raw) => ({ label: raw.dictLabel, value: raw.dictValue, raw })))
      fill(name, known.get(name)!)
      awaited.delete(name)
    }
    return reply
  }

  async function reloadDict(name: string): Promise<DictEntry[]> {
    if (!type[name]) throw new Error(`the dict meta of ${name} was not found`)
    const reply = await load(name)
    if (!isSuccess(reply)) throw new Error(reply.msg)
    return type[name]
  }

  for (const name of types) {
    type[name] = []
    label[name] = {}
    fill(name, known.get(name) ?? [])
    rememberLoad(type[name], () => load(name))
  }

  const loadAwaited = usePersistentLoad(async () => {
    const replies = await Promise.all([...awaited].map((name) => quietly(() => load(name)).catch(() => undefined)))
    return replies.every(isSettled)
  })
  void loadAwaited()
  onShow(loadAwaited)

  return { type, label, reloadDict } as DictionarySet<Type>
}
