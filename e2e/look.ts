/**
 * Shows a page as a phone does: `npm run look -- pages/house/index shot.png [key=value …]`
 * A page that needs a query has it from `pageQueries.ts`; what is given here comes over it.
 * Options from the environment: AS (phone number of the account, "none" for nobody), APP (the address of a running app;
 * without it the built app is served), TALL=1 (the whole length of the page), WAIT (milliseconds before the picture),
 * DO (a script that gets `page`, to tap and type before the picture), FONT=1.3 (large fonts).
 */
import { chromium as browserType } from '@playwright/test'
import { chromium } from '../playwright.config'
import { startPlatform } from '../platform/server'
import { builtApp, open, signedIn } from './app'
import { queries } from './pageQueries'

const [route, picture = 'look.png', ...pairs] = process.argv.slice(2)
const { AS = '13800000001', APP, TALL, WAIT = '1200', DO, FONT } = process.env

const platform = await startPlatform({ app: builtApp })
const browser = await browserType.launch({ executablePath: chromium })
const context = await browser.newContext({
  viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true, locale: 'zh-CN',
  baseURL: APP ?? platform.origin, geolocation: { longitude: 120.6789, latitude: 31.3215 }, permissions: ['geolocation'],
})
// A development server proxies to a platform of its own: send its calls to this one, which knows the session.
if (APP) await context.route('**/prod-api/**', (call) => call.continue({ url: call.request().url().replace(APP.replace(/\/$/, ''), platform.origin) }))
if (AS !== 'none') await signedIn(context, platform, AS)

const page = await context.newPage()
page.on('console', (message) => message.type() === 'error' && console.log('console:', message.text()))
page.on('pageerror', (error) => console.log('page error:', error.stack))
page.on('requestfailed', (request) => console.log('failed request:', request.url()))

const given = Object.fromEntries(pairs.map((pair) => [pair.slice(0, pair.indexOf('=')), pair.slice(pair.indexOf('=') + 1)]))
await open(page, route, { ...queries[route]?.(platform), ...given })
await page.waitForTimeout(Number(WAIT))
if (FONT) {
  const size = await page.evaluate(() => parseFloat(getComputedStyle(document.documentElement).fontSize))
  // The framework sets the size anew with every change of the window, as for a tall picture.
  await page.addStyleTag({ content: `html { font-size: ${size * Number(FONT)}px !important }` })
}
if (DO) await new Function('page', `return (async () => { ${DO} })()`)(page)
await page.waitForTimeout(400)
await page.screenshot({ path: picture, fullPage: Boolean(TALL) })
await browser.close()
await platform.close()
