import { watch } from 'vue'
import type { ZxdmHouse } from '@/api/consignmentHouse'

export type HouseFields = Partial<ZxdmHouse>

/**
 * What a pop-up edits of a house is taken over when it opens. The page behind it loads the house again whenever it shows:
 * that leaves alone what is being typed. Call the result with what was saved: it counts until the house comes with it.
 */
export function useOpenedHouse(isOpen: () => boolean | undefined, house: () => HouseFields | undefined, take: (house: HouseFields) => void) {
  let known: HouseFields = {}
  watch(house, (loaded = {}) => (known = loaded), { immediate: true })
  watch(isOpen, (open) => open && take(known), { immediate: true })
  return (saved: HouseFields) => void (known = { ...known, ...saved })
}
