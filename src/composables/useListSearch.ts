import { ref } from 'vue'

/**
 * The search box above a paged list. Later pages belong to what was searched, whatever is typed meanwhile:
 *
 *     const { searchText, searched, search } = useListSearch(() => list.restart())
 *     const list = usePagedList({ load: (page) => listHouses({ ...page, keyword: searched() }) })
 */
export function useListSearch(restart: () => Promise<void>) {
  const searchText = ref('')
  let last = ''

  function search(): void {
    last = searchText.value
    void restart()
  }

  return { searchText, search, searched: () => last }
}
