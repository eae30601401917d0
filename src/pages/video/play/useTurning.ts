import { onHide } from '@dcloudio/uni-app'
import { onUnmounted } from 'vue'
import { ptzStart, ptzStop } from '@/api/camera'
import type { Id } from '@/api/types'
import { persistentLoad } from '@/utils/persistentLoad'
import { quietly } from '@/utils/request'

/** As the platform counts the movements of a camera. */
export const directions = { up: 0, down: 1, left: 2, right: 3, closer: 8, wider: 9 } as const
type Direction = (typeof directions)[keyof typeof directions]

const SPEED = 1

/** A camera that turns for as long as a finger holds one of its arrows, and never longer. */
export function useTurning(id: Id) {
  let letGo: (() => void) | undefined
  let last = Promise.resolve()

  /** Turns until `released`. The stop waits for the start, which it must not overtake, and is repeated until it has got through. */
  async function turn(direction: Direction, released: Promise<void>): Promise<void> {
    await quietly(() => ptzStart({ id, direction, speed: SPEED })).catch(() => undefined)
    await released
    await persistentLoad(async () => Boolean(await quietly(() => ptzStop({ id, direction }))))()
  }

  function start(direction: Direction): void {
    if (!id || letGo) return
    let isHeld = true
    const released = new Promise<void>((resolve) => {
      letGo = () => {
        isHeld = false
        resolve()
      }
    })
    // Without a network the stops wait: a tap from then is no wish any more.
    last = last.then(() => (isHeld ? turn(direction, released) : undefined))
  }

  function stop(): void {
    letGo?.()
    letGo = undefined
  }

  onHide(stop)
  onUnmounted(stop)
  return { start, stop }
}
