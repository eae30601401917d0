import { onUnmounted } from 'vue'
import type { Id } from '@/api/types'
import { openPage } from '@/utils/navigation'

export interface ChosenCommunity {
  id: Id
  villageName?: string
}

/**
 * Lets a form have its communities chosen on the page for it. The choice comes back as one list, so that the names shown
 * are always those of the ids saved: `const chooseCommunities = useCommunityPicker(() => form.communities, (chosen) => (form.communities = chosen))`
 */
export function useCommunityPicker(held: () => ChosenCommunity[], take: (chosen: ChosenCommunity[]) => void): () => void {
  let rows: ChosenCommunity[] = []
  const takeRows = (chosen: ChosenCommunity[]) => (rows = chosen)
  // Only rows that were on the screen come back; the form knows the names of those it held before.
  const takeIds = (ids: Id[]) => take(ids.flatMap((id) => [...rows, ...held()].find((each) => String(each.id) === String(id)) ?? []))

  function stopListening() {
    uni.$off('selectedList', takeRows)
    uni.$off('idList', takeIds)
  }
  onUnmounted(stopListening)

  return () => {
    stopListening()
    uni.$on('selectedList', takeRows)
    uni.$on('idList', takeIds)
    openPage('/pages/house/search/search', { data: held().map(({ id }) => id) })
  }
}
