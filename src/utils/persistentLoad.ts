/** In milliseconds: the pause after the first failure doubles with each further one, up to the longest. */
const FIRST_PAUSE = 1000
const LONGEST_PAUSE = 30_000

/** What the app says when the network is back. */
export const ONLINE = 'app:online'

/**
 * A load that an event sets off: a page that shows, a socket that opened, a record that another page has changed. Nobody
 * waits for it or would try again, so it tries again by itself until it has worked or is wanted no more:
 *
 *     const catchUp = persistentLoad(loadMessages, () => isInFront)
 *     uni.$on('websocket:open', catchUp)
 *
 * `load` answers whether it has worked, and says nothing to the user (see `quietly`). Who calls during a pause ends it;
 * who calls during a load gets another one after it, since the reply may be older than the news.
 */
export function persistentLoad(load: () => Promise<boolean>, isWanted: () => boolean = () => true): () => Promise<void> {
  let running: Promise<void> | undefined
  let isAskedAgain = false
  let endPause: () => void = () => undefined

  const pauseUntilWanted = (milliseconds: number) =>
    new Promise<void>((resolve) => {
      const timer = setTimeout(() => endPause(), milliseconds)
      endPause = () => {
        clearTimeout(timer)
        uni.$off(ONLINE, endPause)
        resolve()
      }
      uni.$on(ONLINE, endPause)
    })

  async function untilLoaded(): Promise<void> {
    let length = FIRST_PAUSE
    while (isWanted()) {
      isAskedAgain = false
      const hasWorked = await load().catch(() => false)
      if (isAskedAgain) length = FIRST_PAUSE
      else if (hasWorked) break
      else if (isWanted()) {
        await pauseUntilWanted(length)
        length = Math.min(2 * length, LONGEST_PAUSE)
      }
    }
    running = undefined
  }

  return () => {
    isAskedAgain = true
    endPause()
    running ??= untilLoaded()
    return running
  }
}
