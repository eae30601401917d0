/**
 * Shows a page as a phone does: `npm run look -- pages/house/index shot.png [key=value …]`
 * `npm run look:phone -- …` shows the phone bundle in place of the browser's build, without the system's own title bars.
 * A page that needs a query has it from `pageQueries.ts`; what is given here comes over it.
 * Options from the environment: AS (phone number of the account, "none" for nobody), APP (the address of a running app;
 * without it the built app is served), TALL=1 (the whole length of the page), WAIT (milliseconds before the picture),
 * DO (a script that gets `page`, to tap and type before the picture, and the `phone` of `look:phone`), FONT=1.3 (large fonts).
 */
import { chromium as browserType, type Page } from '@playwright/test'
import { chromium } from '../playwright.config'
import { startPlatform } from '../platform/server'
import { startDrawnPhone } from '../scripts/phone/drawn'
import { codeFault } from '../scripts/phone/faults'
import { phoneSwitches } from '../scripts/phone/tabs'
import { builtApp, open, signedIn, storedSession } from './app'
import { pageAddress, queries } from './pageQueries'

const isPhone = process.argv[2] === '--phone'
const [route, picture = 'look.png', ...pairs] = process.argv.slice(isPhone ? 3 : 2)
const { AS = '13800000001', APP, TALL, WAIT = '1200', DO, FONT } = process.env

const platform = await startPlatform({ app: builtApp })
const browser = await browserType.launch({ executablePath: chromium, args: isPhone ? phoneSwitches : [] })
const context = await browser.newContext({
  viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true, locale: 'zh-CN',
  baseURL: APP ?? platform.origin, geolocation: { longitude: 120.6789, latitude: 31.3215 }, permissions: ['geolocation'],
})
const given = Object.fromEntries(pairs.map((pair) => [pair.slice(0, pair.indexOf('=')), pair.slice(pair.indexOf('=') + 1)]))
const query = { ...queries[route]?.(platform), ...given }

async function inBrowser(): Promise<Page> {
  // A development server proxies to a platform of its own: send its calls to this one, which knows the session.
  if (APP) await context.route('**/prod-api/**', (call) => call.continue({ url: call.request().url().replace(APP.replace(/\/$/, ''), platform.origin) }))
  if (AS !== 'none') await signedIn(context, platform, AS)

  const page = await context.newPage()
  page.on('console', (message) => message.type() === 'error' && console.log('console:', message.text()))
  page.on('pageerror', (error) => console.log('page error:', error.stack))
  page.on('requestfailed', (request) => console.log('failed request:', request.url()))
  await open(page, route, query)
  return page
}

async function onPhone() {
  const stored = AS === 'none' ? {} : storedSession(platform, AS).records
  const phone = await startDrawnPhone({ origin: platform.origin, stored, context, onError: (error) => console.log('error:', codeFault(error) ?? error) })
  await phone.open(pageAddress(route, query))
  return phone
}

const phone = isPhone ? await onPhone() : undefined
const page = phone ? await phone.front() : await inBrowser()
await page.waitForTimeout(Number(WAIT))
if (FONT) {
  const size = await page.evaluate(() => parseFloat(getComputedStyle(document.documentElement).fontSize))
  // The framework sets the size anew with every change of the window, as for a tall picture.
  await page.addStyleTag({ content: `html { font-size: ${size * Number(FONT)}px !important }` })
}
if (DO) await new Function('page', 'phone', `return (async () => { ${DO} })()`)(page, phone)
await page.waitForTimeout(400)
await ((await phone?.front()) ?? page).screenshot({ path: picture, fullPage: Boolean(TALL) })
phone?.switchOff()
await browser.close()
await platform.close()
