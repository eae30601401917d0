import { expect, it, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { type HouseFields, useOpenedHouse } from './useOpenedHouse'

it('takes the house when the pop-up opens, not when it loads behind it, and counts what was saved until then', async () => {
  const isOpen = ref(false)
  const house = ref<HouseFields>({ vrUrl: 'old' })
  const take = vi.fn()
  const keep = useOpenedHouse(() => isOpen.value, () => house.value, take)
  const taken = async (open: boolean) => {
    isOpen.value = open
    await nextTick()
    return take.mock.calls.map(([{ vrUrl }]) => vrUrl)
  }

  expect(await taken(true)).toEqual(['old'])
  house.value = { vrUrl: 'old, loaded again' }
  expect(await taken(true)).toEqual(['old'])
  keep({ vrUrl: 'saved' })
  await taken(false)
  expect(await taken(true)).toEqual(['old', 'saved'])
  house.value = { vrUrl: "a colleague's" }
  await taken(false)
  expect(await taken(true)).toEqual(['old', 'saved', "a colleague's"])
})
