import type { Locator, Page } from '@playwright/test'
import { pause } from '../src/utils/pause'

interface Point {
  x: number
  y: number
}

/** A finger goes from one place of the screen to another. It stays there for as long as `held` looks at the page. */
export async function dragFinger(page: Page, from: Point, to: Point, held: () => Promise<unknown> = async () => undefined) {
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', share: number) => finger.send('Input.dispatchTouchEvent', {
    type, touchPoints: [{ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }],
  })
  await touch('touchStart', 0)
  await page.waitForTimeout(100)
  for (const share of [0.1, 0.3, 0.7, 1]) await touch('touchMove', share)
  await held()
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await finger.detach()
}

/** A finger pushes a wheel, which goes on turning. */
export async function pushWheel(page: Page, wheel: Locator) {
  const { x, y, width, height } = (await wheel.boundingBox())!
  const finger = await page.context().newCDPSession(page)
  for (let step = 0; step < 8; step += 1) {
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 + 12 * step }]
    await finger.send('Input.dispatchTouchEvent', { type: step ? 'touchMove' : 'touchStart', touchPoints })
    // Playwright's own waits are slowed down: the wheel would only be turned.
    await pause(10)
  }
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await finger.detach()
}

/** Whether the target is still under the finger when that comes down a second time. */
export async function tapTwice(target: Locator) {
  // It may still be sliding in.
  await target.click({ trial: true })
  return target.evaluate((element) => {
    const { left, top, width, height } = element.getBoundingClientRect()
    const tap = () => {
      const hit = document.elementFromPoint(left + width / 2, top + height / 2) as HTMLElement
      hit.click()
      return element.contains(hit)
    }
    tap()
    return new Promise((resolve) => setTimeout(() => resolve(tap()), 250))
  })
}
