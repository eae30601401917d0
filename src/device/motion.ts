import { answered } from './errors'
import { service } from './host'

/** How the phone is held, in degrees. */
export interface Tilt {
  beta: number
  gamma: number
}

/** How it is moved, along its axes. */
export interface Acceleration {
  x: number
  y: number
  z: number
}

/** One sensor at a time reports as often as the screen needs it. Starting rejects on a phone without that sensor. */
export interface Motion {
  startTilt(listener: (tilt: Tilt) => void): Promise<void>
  startAcceleration(listener: (acceleration: Acceleration) => void): Promise<void>
  stop(): Promise<void>
}

const INTERVAL = { frequency: 60 }
let stopSensor: () => void = () => undefined

export const motion: Motion = service('motion', {
  startTilt: (listener) =>
    answered((started, failed) => {
      stopSensor()
      const watch = plus.orientation.watchOrientation(({ beta = 0, gamma = 0 }) => {
        started()
        listener({ beta, gamma })
      }, failed, INTERVAL)
      stopSensor = () => plus.orientation.clearWatch(watch)
    }),
  startAcceleration: (listener) =>
    answered((started, failed) => {
      stopSensor()
      const watch = plus.accelerometer.watchAcceleration(({ xAxis: x = 0, yAxis: y = 0, zAxis: z = 0 }) => {
        started()
        listener({ x, y, z })
      }, failed, INTERVAL)
      stopSensor = () => plus.accelerometer.clearWatch(watch)
    }),
  async stop() {
    stopSensor()
    stopSensor = () => undefined
  },
})
