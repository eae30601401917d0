import { expect, test } from 'vitest'
import { nextTick, ref } from 'vue'
import { useSearchText } from './useSearchText'

test('the action clears only what has been searched', async () => {
  const given = ref('虹桥')
  const searches: string[] = []
  const { text, isSearched, submit, clear } = useSearchText(() => given.value, (searched) => {
    searches.push(searched)
    given.value = searched
  })
  expect(isSearched.value, 'a text from the page counts as searched').toBe(true)

  text.value = '虹桥花'
  expect(isSearched.value).toBe(false)
  submit()
  await nextTick()
  expect(isSearched.value).toBe(true)

  text.value = '虹桥花园'
  given.value = '历史'
  await nextTick()
  expect([text.value, isSearched.value]).toEqual(['历史', true])

  clear()
  await nextTick()
  expect([text.value, isSearched.value]).toEqual(['', false])
  expect(searches).toEqual(['虹桥花', ''])
})
