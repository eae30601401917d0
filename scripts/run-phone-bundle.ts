/**
 * Starts the phone bundle as a phone does and opens each of its pages: `tsx scripts/run-phone-bundle.ts [folder]`.
 * The browser never shows what breaks there: a phone's logic runs without a DOM, URL, TextEncoder and the like.
 */
import { storedSession } from '../e2e/app'
import { pageAddress, queries } from '../e2e/pageQueries'
import { startPlatform } from '../platform/server'
import { within } from '../src/utils/within'
import { LOGIN, startPhone } from './phone'
import { codeFault } from './phone/faults'

const bundle = process.argv[2]
const started = Date.now()
const failures = new Set<string>()
let place = 'start without a session'

function report(error: unknown) {
  const fault = codeFault(error)
  if (fault) failures.add(`${place}: ${fault}`)
}
process.on('unhandledRejection', report)
process.on('uncaughtException', report)

const platform = await startPlatform()
async function newPhone(stored: Record<string, unknown>) {
  const phone = await startPhone({ bundle, origin: platform.origin, stored, onError: report })
  await phone.settle()
  return phone
}

const stranger = await newPhone({})
if (stranger.currentRoute() !== LOGIN) failures.add(`${place}: opened "${stranger.currentRoute()}", not the login page`)

place = 'start with a session'
const phone = await newPhone(storedSession(platform).records)
const inTime = (work: Promise<unknown>) => within(30_000, 'the page', work).catch(report)
// A signed-in user is sent on from the login page.
await inTime(phone.settle((route) => route !== LOGIN))
const routes = phone.routes.filter((route) => route !== LOGIN)
for (const route of routes) {
  place = route
  await inTime(phone.open(pageAddress(route, queries[route]?.(platform))))
}

for (const failure of failures) console.error(failure)
const seconds = ((Date.now() - started) / 1000).toFixed(1)
console.log(failures.size ? `The phone bundle broke in ${failures.size} places.` : `The phone bundle starts and opens all its pages, ${routes.length + 1} (${seconds} s).`)
process.exit(failures.size ? 1 : 0)
