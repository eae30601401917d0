import { readFileSync } from 'node:fs'
import { expect, open, signedIn, test } from './app'
import { queries } from './pageQueries'

/** The pages that ship: the gallery stands behind a condition of its own. */
const table = readFileSync(new URL('../src/pages.json', import.meta.url), 'utf8').replace(/\/\/ #ifdef[\s\S]*?\/\/ #endif/g, '')
const routes = (JSON.parse(table) as { pages: { path: string }[] }).pages
  .map(({ path }) => path)
  // A signed-in user is sent on from here.
  .filter((path) => path !== 'pages/login/index')

/** Few enough for one test that the tests share the work well. */
const TOGETHER = 12

for (let first = 0; first < routes.length; first += TOGETHER) {
  const pages = routes.slice(first, first + TOGETHER)
  test(`every page opens: ${pages[0]} to ${pages.at(-1)}`, async ({ context, platform }) => {
    test.setTimeout(20_000 + pages.length * 5_000)
    await signedIn(context, platform)
    const failures: string[] = []
    context.on('response', (response) => {
      if (response.status() >= 400) failures.push(`${response.status()} ${response.url()}`)
    })
    context.on('request', (request) => {
      if (!request.url().startsWith(platform.origin) && !/^(data|blob|about):/.test(request.url())) failures.push(`outside host: ${request.url()}`)
    })
    for (const route of pages) {
      const page = await context.newPage()
      await open(page, route, queries[route]?.(platform))
      await expect(page.locator(`uni-page[data-page="${route}"] uni-page-body > *`).first(), route).toBeAttached()
      await page.waitForLoadState('networkidle')
      expect(failures, route).toEqual([])
      await page.close()
    }
  })
}
