import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'

/** Slides the missing piece of the picture puzzle into its gap, or past it by `miss` pixels. */
export async function solvePuzzle(page: Page, platform: Platform, miss = 0) {
  const handle = page.locator('.verify .handle:visible')
  await handle.waitFor()
  // The pop-up grows into its place.
  await page.waitForTimeout(400)
  const { x, y, height } = (await handle.boundingBox())!
  const gap = platform.world.verification.puzzles.at(-1)!.x
  await page.mouse.move(x + 20, y + height / 2)
  await page.mouse.down()
  // A handle follows once a frame: it has to arrive before the finger leaves.
  for (const share of [0.5, 0.99, 1]) {
    await page.mouse.move(x + 20 + (gap + miss) * share, y + height / 2)
    await page.waitForTimeout(60)
  }
  await page.mouse.up()
}
