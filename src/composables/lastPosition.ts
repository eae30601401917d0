import { usePlaceStore } from '@/store/place'

/** Where the phone last was, as list requests take it. One that was never located counts as being in Suzhou. */
export function lastPosition(): { posX: number; posY: number } {
  const { houseLng, houseLat } = usePlaceStore().address
  return houseLng && houseLat ? { posX: houseLng, posY: houseLat } : { posX: 120.518127, posY: 31.274979 }
}
