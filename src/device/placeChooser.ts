import { attempt } from './errors'
import { service } from './host'
import type { MapPoint } from './map'

export interface ChosenPlace extends MapPoint {
  name: string
  address: string
}

/** All coordinates are GCJ-02, as the app keeps them. */
export interface PlaceChooser {
  /** Lets the user choose a place on the map, beginning near a point. */
  choose(near?: Partial<MapPoint>): Promise<ChosenPlace>
  /** Shows a place in the phone's map, from where the user finds the way. */
  open(place: MapPoint & { name?: string; address?: string; zoom?: number }): Promise<void>
}

export const placeChooser: PlaceChooser = service('placeChooser', {
  choose: (near) =>
    attempt(async () => {
      const { name, address, latitude, longitude } = await uni.chooseLocation(near?.latitude && near.longitude ? near as MapPoint : {})
      return { name, address, latitude: Number(latitude), longitude: Number(longitude) }
    }),
  open: ({ latitude, longitude, name, address, zoom = 16 }) =>
    attempt(async () => void (await uni.openLocation({ latitude, longitude, name, address, scale: zoom }))),
})
