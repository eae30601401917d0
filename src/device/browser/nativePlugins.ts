import type { NativePlugins } from '../nativePlugins'
import { standIn } from './standIn'

export const nativePluginsStandIn = standIn<NativePlugins>('nativePlugins', {
  load: () => undefined,
})
