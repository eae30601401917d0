import type { Position } from '../location'
import { DeviceError } from '../errors'
import { standIn } from './standIn'

export const positionStandIn = standIn<Position>('position', {
  current: () =>
    new Promise((resolve, reject) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
        ({ code, message }) => reject(new DeviceError(code === GeolocationPositionError.POSITION_UNAVAILABLE ? 'unavailable' : 'failed', message, code)),
        { timeout: 10_000 },
      )
    }),
})
