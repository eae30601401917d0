import { reactive } from 'vue'
import { dictType } from '@/api/common'
import type { DictEntry } from '@/utils/dictionaries'
import { isSuccess } from '@/utils/request'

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

async function load(type: string): Promise<DictEntry[]> {
  const reply = await dictType({ dictType: type })
  if (!isSuccess(reply)) throw new Error(reply.msg)
  const entries = reply.data.map((raw) => ({ label: raw.dictLabel, value: raw.dictValue, raw }))
  known.set(type, entries)
  return entries
}

/**
 * The platform's dictionaries that a page or component chooses from, loaded as it is created:
 *
 *     const dict = useDictionaries('house_room', 'house_hall')
 *     <fc-picker :options="dict.type.house_room" />
 */
export function useDictionaries<Type extends string>(...types: Type[]): DictionarySet<Type> {
  const type = reactive<Record<string, DictEntry[]>>({})
  const label = reactive<Record<string, Record<string, string>>>({})

  /** In place: who holds the list sees the new entries. */
  function fill(name: string, entries: DictEntry[]): void {
    type[name].splice(0, type[name].length, ...entries)
    for (const entry of entries) label[name][entry.value] = entry.label
  }

  async function reloadDict(name: string): Promise<DictEntry[]> {
    if (!type[name]) throw new Error(`the dict meta of ${name} was not found`)
    const entries = await load(name)
    fill(name, entries)
    return entries
  }

  for (const name of types) {
    type[name] = []
    label[name] = {}
    fill(name, known.get(name) ?? [])
    reloadDict(name).catch((error) => console.warn('字典加载失败:', name, error))
  }

  return { type, label, reloadDict } as DictionarySet<Type>
}
