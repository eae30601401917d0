import type { Acceleration, Motion, Tilt } from '../motion'
import { listen, standIn } from './standIn'

let stopSensor: () => void = () => undefined

/** Hears the browser's own sensor and, on a desk without one, `tessaroDevice.emit('motion.tilt', { beta, gamma })`. */
function start<Reading>(event: string, sensor: string, read: (event: never) => Reading, listener: (reading: Reading) => void): void {
  stopSensor()
  const heard = (reading: Event) => listener(read(reading as never))
  window.addEventListener(sensor, heard)
  const silence = listen(event, listener)
  stopSensor = () => {
    window.removeEventListener(sensor, heard)
    silence()
  }
}

const tiltOf = ({ beta, gamma }: DeviceOrientationEvent): Tilt => ({ beta: beta ?? 0, gamma: gamma ?? 0 })

const accelerationOf = ({ accelerationIncludingGravity: moved }: DeviceMotionEvent): Acceleration =>
  ({ x: moved?.x ?? 0, y: moved?.y ?? 0, z: moved?.z ?? 0 })

export const motionStandIn = standIn<Motion>('motion', {
  startTilt: async (listener) => start('motion.tilt', 'deviceorientation', tiltOf, listener),
  startAcceleration: async (listener) => start('motion.acceleration', 'devicemotion', accelerationOf, listener),
  stop: async () => stopSensor(),
})
