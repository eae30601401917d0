/** Starts a phone bundle once, in an engine that has seen nothing of it yet, and tells how long it took to the first tab. */
import { setImmediate } from 'node:timers/promises'
import { startPhone } from './phone'

/** In milliseconds. */
const PATIENCE = 60_000

process.once('message', async (bundle: { bundle: string; origin: string; stored: Record<string, unknown> }) => {
  setTimeout(() => process.exit(), PATIENCE)
  // The first request loads the code of this engine's network, which a phone has ready.
  await fetch(bundle.origin)
  const phone = await startPhone({ ...bundle, onError: () => undefined })
  while (phone.currentRoute() !== 'pages/chat/index') await setImmediate()
  process.send!(performance.now() - phone.startedAt)
})
