/**
 * How long a phone bundle takes from its first line to the first tab: `npx tsx scripts/start-time.ts [folder …]`.
 * Several bundles take turns, so that whatever else the machine does slows all of them down. RUNS=21 is the number of turns.
 */
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { storedSession } from '../e2e/app'
import { startPlatform } from '../platform/server'
import { builtBundle } from './phone'

const bundles = process.argv.length > 2 ? process.argv.slice(2) : [builtBundle]
const platform = await startPlatform()

async function timeToFirstTab(bundle: string): Promise<number> {
  const start = fork('scripts/one-start.ts')
  start.send({ bundle, origin: platform.origin, stored: storedSession(platform).records })
  const [time] = await Promise.race([once(start, 'message'), once(start, 'exit')])
  if (!time) throw new Error(`${bundle} did not reach the first tab`)
  start.kill()
  return time
}

const times = bundles.map((): number[] => [])
for (let turn = 0; turn < Number(process.env.RUNS ?? 21); turn++) {
  for (const [index, bundle] of bundles.entries()) times[index].push(await timeToFirstTab(bundle))
}

const medians = times.map((each) => each.sort((one, other) => one - other)[each.length >> 1])
for (const [index, bundle] of bundles.entries()) {
  const ratio = index ? `, ${(medians[index] / medians[0]).toFixed(2)} times the first` : ''
  console.log(`${bundle}: ${medians[index].toFixed(0)} ms to the first tab${ratio}`)
}
await platform.close()
