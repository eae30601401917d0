import { FIRST_POSITION, usePlaceStore } from '@/store/place'

/** Where the phone last was, as list requests take it. */
export function lastPosition(): { posX: number; posY: number } {
  const { houseLng, houseLat } = { ...FIRST_POSITION, ...usePlaceStore().address }
  return { posX: houseLng, posY: houseLat }
}
