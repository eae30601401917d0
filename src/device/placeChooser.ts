import { attempt } from './errors'
import { service } from './host'

export interface Point {
  latitude: number
  longitude: number
}

export interface ChosenPlace extends Point {
  name: string
  address: string
}

/** All coordinates are GCJ-02, as the app keeps them. */
export interface PlaceChooser {
  /** Lets the user choose a place on the map, beginning near a point. */
  choose(near?: Partial<Point>): Promise<ChosenPlace>
  /** Shows a place in the phone's map, from where the user finds the way. */
  open(place: Point & { name?: string; address?: string; zoom?: number }): Promise<void>
}

export const placeChooser: PlaceChooser = service('placeChooser', {
  choose: (near) =>
    attempt(async () => {
      const { name, address, latitude, longitude } = await uni.chooseLocation(near?.latitude && near.longitude ? near as Point : {})
      return { name, address, latitude: Number(latitude), longitude: Number(longitude) }
    }),
  open: ({ latitude, longitude, name, address, zoom = 16 }) =>
    attempt(async () => void (await uni.openLocation({ latitude, longitude, name, address, scale: zoom }))),
})
