import { answered } from './errors'
import { service } from './host'
import { callPlugin, nativePlugins } from './nativePlugins'

/** Keeps a remembered password in the phone's own key store; an app built without access to it remembers nothing. */
export interface SafeStore {
  keep(name: string, secret: string): Promise<void>
  /** Empty when nothing is kept under this name. */
  read(name: string): Promise<string>
  forget(name: string): Promise<void>
}

/** The plug-in over Android's Keystore and the iOS keychain: set(name, secret, done), get(name, done), remove(name, done). */
const PLUGIN = 'Tessaro-SafeStore'

async function ask(operation: string, ...args: string[]): Promise<string> {
  if (!nativePlugins.load(PLUGIN)) return ''
  const { value = '' } = Object(await answered((done) => callPlugin(PLUGIN, operation, ...args, done))) as { value?: string }
  return value
}

export const safeStore: SafeStore = service('safeStore', {
  keep: async (name, secret) => void (await ask('set', name, secret)),
  read: (name) => ask('get', name),
  forget: async (name) => void (await ask('remove', name)),
})
