import { readStored, removeStored, writeStored } from '@/utils/storage'
import type { GatheredWrites } from './gatheredWrites'

interface PartedRecord<Whole, Part> {
  /** The storage key of the whole record. */
  key: string
  /** Whether the whole can be written in a few milliseconds. */
  isSmall: (whole: Whole) => boolean
  /** Answers with the whole after these parts of it have changed. */
  withParts: (whole: Whole, parts: Part[]) => Whole
}

/**
 * A stored record that can grow so large that the screen would stand still while it is written. Then a part that changed
 * is written by itself, and the whole takes it in when nobody is looking.
 */
export function recordInParts<Whole extends object, Part>(
  writes: GatheredWrites,
  { key, isSmall, withParts }: PartedRecord<Whole, Part>,
) {
  const namesKey = `${key}Newer`
  const partKey = (name: string) => `${key}:${name}`
  /** The parts that are newer than the stored whole. */
  const newer = new Set(readStored<string[]>(namesKey, []))

  function remove(storageKey: string) {
    writes.drop(storageKey)
    removeStored(storageKey)
  }

  function removeParts() {
    newer.forEach((name) => remove(partKey(name)))
    newer.clear()
    remove(namesKey)
  }

  return {
    read(): Whole {
      const parts = [...newer].flatMap((name) => readStored<Part[]>(partKey(name), []))
      return withParts(readStored(key, {} as Whole), parts)
    },

    /** Writes a part that changed, or the small whole, soon. */
    write(whole: Whole, name: string, part: Part) {
      if (!newer.size && isSmall(whole)) return writes.later(key, whole)
      if (!newer.has(name)) writes.later(namesKey, [...newer.add(name)])
      writes.later(partKey(name), [part])
    },

    /** Takes the parts into the whole. */
    writeWhole(whole: Whole) {
      if (!newer.size || !writeStored(key, whole)) return
      writes.drop(key)
      removeParts()
    },

    remove() {
      removeParts()
      remove(key)
    },
  }
}
