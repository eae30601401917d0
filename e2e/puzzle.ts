import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'

/** Slides the missing piece of the picture puzzle into its gap. */
export async function solvePuzzle(page: Page, platform: Platform) {
  const handle = page.locator('.verify .handle:visible')
  await handle.hover()
  const { x, y, width, height } = (await handle.boundingBox())!
  const gap = platform.world.verification.puzzles.at(-1)!.x
  const isThere = async () => Math.abs((await handle.boundingBox())!.x - x - gap) < 2
  await page.mouse.down()
  await page.mouse.move(x + (width + gap) / 2, y + height / 2)
  // The handle follows once a frame, and a busy machine drops some: it has to arrive before the finger leaves.
  for (let step = 0; step < 100 && !(await isThere()); step++) {
    await page.mouse.move(x + width / 2 + gap - (step % 2), y + height / 2)
    await page.waitForTimeout(30)
  }
  await page.mouse.up()
}
