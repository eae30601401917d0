import { expect, it, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { closeOnBack } from './closeOnBack'

type Listener = (press: { from: 'backbutton' | 'navigateBack' }) => boolean
const listeners = vi.hoisted((): Listener[] => [])
vi.mock('@dcloudio/uni-app', () => ({ onBackPress: (listener: Listener) => listeners.push(listener) }))
vi.mock('vue', async (original) => ({ ...(await original<typeof import('vue')>()), onUnmounted: vi.fn() }))

it('closes one layer with each press, the topmost first, before the page is left', async () => {
  const [drawer, sheet] = [ref(false), ref(false)]
  for (const layer of [sheet, drawer]) closeOnBack(() => layer.value, () => (layer.value = false))
  /** Whether the page stays. */
  async function press(from: 'backbutton' | 'navigateBack' = 'backbutton') {
    const answers = listeners.map((listener) => listener({ from }))
    await nextTick()
    return answers.includes(true)
  }

  drawer.value = true
  await nextTick()
  sheet.value = true
  await nextTick()
  expect([await press('navigateBack'), drawer.value, sheet.value]).toEqual([false, true, true])
  expect([await press(), drawer.value, sheet.value]).toEqual([true, true, false])
  expect([await press(), drawer.value, sheet.value]).toEqual([true, false, false])
  expect(await press()).toBe(false)
})
