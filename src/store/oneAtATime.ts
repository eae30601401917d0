/** Runs one task at a time. Whoever asks meanwhile shares one more run after it, of the task asked for last. */
export function oneAtATime<Result>() {
  type Task = () => Promise<Result>
  let running: Promise<Result> | undefined
  let following: Promise<Result> | undefined
  let latest: Task

  return function run(task: Task): Promise<Result> {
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
