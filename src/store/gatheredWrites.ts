import { writeStored } from '@/utils/storage'

/** How long changes to one record gather before they are written. */
const GATHERING = 300

interface Waiting {
  value: unknown
  timer?: ReturnType<typeof setTimeout>
}

/**
 * Writes to the phone's storage that may wait a moment, so that a burst of changes is written once. Each key is written
 * in a turn of its own, to leave the screen its time in between. What a full storage refuses goes on waiting.
 */
export function gatherWrites() {
  const waiting = new Map<string, Waiting>()

  function write(key: string): boolean {
    const entry = waiting.get(key)
    if (!entry) return true
    clearTimeout(entry.timer)
    entry.timer = undefined
    const isWritten = writeStored(key, entry.value)
    if (isWritten) waiting.delete(key)
    return isWritten
  }

  return {
    /** Writes the value soon, unless a newer one takes its place. */
    later(key: string, value: unknown) {
      waiting.set(key, { value, timer: waiting.get(key)?.timer ?? setTimeout(write, GATHERING, key) })
    },
    /** Writes everything now; false when the storage refused anything. */
    flush: (): boolean => [...waiting.keys()].map(write).every(Boolean),
    /** What was to be written is gone. */
    drop(key: string) {
      clearTimeout(waiting.get(key)?.timer)
      waiting.delete(key)
    },
  }
}

export type GatheredWrites = ReturnType<typeof gatherWrites>
