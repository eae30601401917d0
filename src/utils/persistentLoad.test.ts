import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { ONLINE, persistentLoad } from './persistentLoad'

const listeners = new Set<() => void>()
beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('uni', { $on: (_: string, listener: () => void) => listeners.add(listener), $off: (_: string, listener: () => void) => listeners.delete(listener) })
})
afterEach(() => void vi.useRealTimers())

/** Loads that end when the test says so. */
function openLoads(isWanted?: () => boolean) {
  const ends: ((hasWorked: boolean) => void)[] = []
  const run = persistentLoad(() => new Promise((resolve) => ends.push(resolve)), isWanted)
  const end = async (hasWorked: boolean) => {
    ends[ends.length - 1](hasWorked)
    await vi.advanceTimersByTimeAsync(0)
  }
  return { ends, run, end }
}

it('tries again with growing pauses until it has worked, at once when the network is back', async () => {
  const { ends, run, end } = openLoads()
  const done = vi.fn()
  void run().then(done)
  for (const pause of [1000, 2000, 4000, 8000, 16_000, 30_000, 30_000]) {
    await end(false)
    const tries = ends.length
    await vi.advanceTimersByTimeAsync(pause - 1)
    expect(ends).toHaveLength(tries)
    await vi.advanceTimersByTimeAsync(1)
    expect(ends).toHaveLength(tries + 1)
  }
  await end(false)
  listeners.forEach((hear) => hear())
  await vi.advanceTimersByTimeAsync(0)
  expect(ends).toHaveLength(9)
  await end(true)
  expect(done).toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ends).toHaveLength(9)
  expect(listeners.size, ONLINE).toBe(0)
})

it('loads once more for news that came during a load, and stops when the page has been left', async () => {
  let isOpen = true
  const { ends, run, end } = openLoads(() => isOpen)
  void run()
  void run()
  void run()
  expect(ends).toHaveLength(1)
  await end(true)
  expect(ends).toHaveLength(2)
  await end(false)
  isOpen = false
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ends).toHaveLength(2)
  isOpen = true
  void run()
  expect(ends).toHaveLength(3)
})
