import { readFileSync } from 'node:fs'
import type { Page, Request } from '@playwright/test'
import { expect, open, signedIn, test } from './app'
import { queries } from './pageQueries'

/** The pages that ship: the gallery stands behind a condition of its own. */
const table = readFileSync(new URL('../src/pages.json', import.meta.url), 'utf8').replace(/\/\/ #ifdef[\s\S]*?\/\/ #endif/g, '')
const routes = (JSON.parse(table) as { pages: { path: string }[] }).pages
  .map(({ path }) => path)
  // A signed-in user is sent on from here.
  .filter((path) => path !== 'pages/login/index')

/** What a tab asks for, and what became of it. */
function watchRequests(page: Page, origin: string) {
  const underWay = new Set<Request>()
  let failures: string[] = []
  page.on('request', (request) => {
    underWay.add(request)
    if (!request.url().startsWith(origin) && !/^(data|blob|about):/.test(request.url())) failures.push(`outside host: ${request.url()}`)
  })
  page.on('response', (response) => response.status() >= 400 && failures.push(`${response.status()} ${response.url()}`))
  page.on('requestfinished', (request) => underWay.delete(request))
  page.on('requestfailed', (request) => {
    underWay.delete(request)
    failures.push(`${request.failure()?.errorText} ${request.url()}`)
  })
  /** Until the page has everything, and has asked for nothing more: answers with what failed since the last time. */
  return async () => {
    do await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 100)))
    while (underWay.size)
    const failed = failures
    failures = []
    return failed
  }
}

/** What no user should read, nor wait for. */
const faultsOnScreen = (page: Page, route: string) => page.locator(`uni-page[data-page="${route}"]`).evaluate((shown: HTMLElement) => {
  const raw = shown.innerText.match(/.*(null|undefined|NaN).*/g) ?? []
  // A poster beside the one in sight is painted when it comes into sight.
  const isLoading = [...shown.querySelectorAll<HTMLElement>('.wd-loading')].some((each) => {
    const { left, right } = each.getBoundingClientRect()
    return left < right && left + right > 0 && left + right < 2 * innerWidth
  })
  return isLoading ? [...raw, 'still loading'] : raw
})

/**
 * One tab opens so many of them: starting the app takes longer than opening a page. Pages that are opened by their address
 * lie on top of each other and share one canvas: with more of them, the last poster would be painted thirty times.
 */
const TOGETHER = 12

/** The platform may send `null` where it has nothing. */
for (const missing of [undefined, 'data', 'lists', 'texts', 'numbers'] as const) {
  for (let first = 0; first < routes.length; first += TOGETHER) {
    const pages = routes.slice(first, first + TOGETHER)
    test(`every page opens${missing ? ` without ${missing}` : ''}: ${pages[0]} to ${pages.at(-1)}`, async ({ context, page, platform }) => {
      test.setTimeout(20_000 + pages.length * 5_000)
      await signedIn(context, platform)
      const settled = watchRequests(page, platform.origin)
      const errors: string[] = []
      page.on('console', (message) => /^(\w*Error\b|\[Vue warn)/.test(message.text()) && errors.push(message.text()))
      page.on('pageerror', (error) => errors.push(String(error.stack)))
      platform.faults.missing = missing
      for (const route of pages) {
        await open(page, route, queries[route]?.(platform))
        // The page before may still be painting its poster.
        await expect.soft(page.locator(`uni-page[data-page="${route}"] uni-page-body > *`).first(), route).toBeAttached({ timeout: 20_000 })
        expect.soft(await settled(), route).toEqual([])
        await expect.soft.poll(() => faultsOnScreen(page, route), { message: route }).toEqual([])
        expect.soft(errors.splice(0), route).toEqual([])
      }
    })
  }
}
