import { readFileSync } from 'node:fs'
import type { Platform } from '../platform/server'
import { expect, open, signedIn, test } from './app'

type Query = Record<string, string | number | object>

/** What a page needs to be opened with, where it opens nothing sensible without. */
const queries: Record<string, (platform: Platform) => Query> = {
  'pages/house/detail/secondhand/index': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/house/detail/community/index': ({ world }) => ({ id: world.communities.all[0].id }),
  'pages/house/detail/school/index': ({ world }) => ({ id: world.schools.all[0].id }),
  'pages/customer/detail/visitor/index': ({ world }) => ({ id: world.visitors.all[0].id }),
  'pages/chat/conversation/index': ({ world }) => ({ type: 'SINGLE', roomNo: world.chat.samples.colleague }),
  'pages/upgrade/index': () => ({ data: { version: '9.0.0', notes: '更快的列表', url: 'https://example.com/app.apk' } }),
  'pages/chat/information-detail/index2': ({ world }) => ({ id: world.organisation.members[1].id }),
}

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
