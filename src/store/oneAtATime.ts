type Task = () => Promise<void>

/** Runs one task at a time. Whoever asks meanwhile shares one more run after it, of the task asked for last. */
export function oneAtATime() {
  let running: Promise<void> | undefined
  let following: Promise<void> | undefined
  let latest: Task

  return function run(task: Task): Promise<void> {
    if (!running) return (running = task().finally(() => (running = undefined)))
    latest = task
    const next = () => {
      following = undefined
      return run(latest)
    }
    following ??= running.then(next, next)
    return following
  }
}
