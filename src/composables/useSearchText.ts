import { computed, ref, watch } from 'vue'

/** The text in a search box, and whether it is the text that was last searched: then there is only clearing left to do. */
export function useSearchText(given: () => string, search: (text: string) => void) {
  const text = ref('')
  const searched = ref('')
  const isSearched = computed(() => text.value !== '' && text.value === searched.value)

  // The page searches the text that it hands in.
  watch(given, (value) => {
    if (value !== text.value) text.value = searched.value = value
  }, { immediate: true })

  function submit() {
    searched.value = text.value
    search(text.value)
  }

  function clear() {
    text.value = ''
    submit()
  }

  return { text, isSearched, submit, clear }
}
