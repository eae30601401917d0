import { onShow } from '@dcloudio/uni-app'
import { onUnmounted } from 'vue'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { openPage } from '@/utils/navigation'

/** Opens the page of the company's houses. Only the page that asked hears the answer. */
function usePicker<Answer>(choose: (answer: Answer) => void, query?: { type: 'multi'; houseType: 'selling' }): () => void {
  let isAsked = false
  const hear = (answer: Answer) => isAsked && choose(answer)
  uni.$on('chouseSearchHouse', hear)
  onUnmounted(() => uni.$off('chouseSearchHouse', hear))
  onShow(() => void (isAsked = false))

  return () => {
    isAsked = true
    openPage('/pages/workspace/search/search-house', query)
  }
}

/** Lets the user choose one of the company's houses; answers with a record without an id when they chose none. */
export const useHousePicker = (choose: (house: Partial<ZxdmHouse>) => void) => usePicker(choose)

/** Lets the user choose several of the houses that the company sells; answers with an empty list when they chose none. */
export const useHousesPicker = (choose: (houses: ZxdmHouse[]) => void) => usePicker(choose, { type: 'multi', houseType: 'selling' })
