import { askPermission } from '@/composables/askPermission'
import { getCurrentCoords } from '@/device/location'

/** Where the phone is now. Android lets the app know only after the user has agreed. */
export async function phonePosition() {
  await askPermission('ACCESS_FINE_LOCATION')
  return getCurrentCoords()
}
