/** Settles for sure: a phone's canvas, downloads and plug-ins may stay silent for ever. */
export function within<T>(milliseconds: number, what: string, work: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`${what}: timeout`)), milliseconds)
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
