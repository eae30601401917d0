import { currentToken } from './credentials'
import { readStored, removeStored, writeStored } from './storage'

/** The keys in use lie in the storage as well: the app may have been started again before the session ends. */
const KEYS = 'sessionRecords'

/**
 * Leaves a record of a house, a customer or a lock for other pages, which find it with `readStored`. It ends with the
 * session, whatever its key; one that comes after the session has ended is not kept.
 */
export function keepForSession(key: string, record: unknown): boolean {
  if (!currentToken()) return false
  const keys = readStored<string[]>(KEYS, [])
  return (keys.includes(key) || writeStored(KEYS, [...keys, key])) && writeStored(key, record)
}

export function removeSessionRecords(): void {
  readStored<string[]>(KEYS, []).forEach(removeStored)
  removeStored(KEYS)
}
