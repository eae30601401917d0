import type { SafeStore } from '../safeStore'
import { standIn } from './standIn'

/** In memory only: a browser has no place for a password that other scripts can't read. */
const secrets = new Map<string, string>()

export const safeStoreStandIn = standIn<SafeStore>('safeStore', {
  keep: async (name, secret) => void secrets.set(name, secret),
  read: async (name) => secrets.get(name) ?? '',
  forget: async (name) => void secrets.delete(name),
}, { secret: true })
