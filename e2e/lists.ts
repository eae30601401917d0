import type { Page } from '@playwright/test'
import { dragFinger } from './finger'

/** What the tests of the lists look at and tap. Other panes and pages stay behind the one in front. */
export const rows = (page: Page) => page.locator('.listing-cell:visible')
export const menu = (page: Page, name: string) => page.locator('.dropdown-menu:visible .entry').filter({ hasText: name })
export const pane = (page: Page, name: string) => page.locator('.nav-tabs').getByText(name)
export const panel = (page: Page) => page.locator('.panel:visible')
export const scrollTop = (page: Page) => page.evaluate(() => document.scrollingElement!.scrollTop)

/** What a list asked the platform for, when the next page 1 was called. */
export async function asked(page: Page, act: () => Promise<unknown>, endpoint = 'listHouseZxdmByPage') {
  const [request] = await Promise.all([page.waitForRequest((each) => each.url().includes(endpoint), { timeout: 20_000 }), act()])
  return request.postDataJSON()
}

/** Scrolls through a list to its end. A long one only holds the rows near the screen, so they are read on the way. */
export async function readThrough(page: Page, part = '.title', cells = rows(page)): Promise<string[]> {
  const texts = new Set<string>()
  const end = page.getByText(/^(没有更多了|已经到底了)$/).filter({ visible: true })
  for (let isAtEnd = false; !isAtEnd;) {
    isAtEnd = await end.evaluateAll((lines) => lines.some((line) => line.getBoundingClientRect().bottom < innerHeight + 1))
    for (const text of await cells.locator(part).allInnerTexts()) texts.add(text)
    await page.mouse.wheel(0, 1000)
    await page.waitForTimeout(50)
  }
  return [...texts]
}

/** A finger draws the page down from its top. */
export const pullDown = (page: Page) => dragFinger(page, { x: 20, y: 400 }, { x: 20, y: 700 })

/** Notes what the app says from now on. */
export async function messages(page: Page): Promise<() => Promise<string[]>> {
  const said = await page.evaluateHandle(() => {
    const texts: string[] = []
    const shown = () => document.querySelector('uni-toast')?.textContent
    let last = shown()
    new MutationObserver(() => {
      if (last === shown()) return
      last = shown()
      if (last) texts.push(last)
    }).observe(document.body, { subtree: true, childList: true, characterData: true })
    return texts
  })
  return () => said.jsonValue()
}
