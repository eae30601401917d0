import { DeviceError } from './errors'
import { service } from './host'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- vendors' plug-ins come without types
export type NativePlugin = Record<string, (...args: any[]) => any>

export interface NativePlugins {
  /** A plug-in by the identifier it is registered under; undefined in an app that was built without it. */
  load(id: string): NativePlugin | undefined
}

export const nativePlugins: NativePlugins = service('nativePlugins', {
  load: (id) => uni.requireNativePlugin(id) || undefined,
})

/** Calls an operation of a plug-in that may be missing. */
export function callPlugin(id: string, operation: string, ...args: unknown[]): unknown {
  const plugin = nativePlugins.load(id)
  if (!plugin?.[operation]) throw new DeviceError('unavailable', `native plug-in ${id} offers no ${operation}`)
  return plugin[operation](...args)
}
