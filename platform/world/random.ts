/** Numbers that look random and are the same in every run. */
export function createRandom(seed: number) {
  const next = (): number => {
    seed = (seed + 0x6d2b79f5) | 0
    let value = Math.imul(seed ^ (seed >>> 15), 1 | seed)
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value
    return ((value ^ (value >>> 14)) >>> 0) / 2 ** 32
  }
  const of = <Item>(items: readonly Item[]): Item => items[Math.floor(next() * items.length)]

  return {
    of,
    /** Up to so many different ones. */
    several: <Item>(items: readonly Item[], count: number): Item[] => [...new Set(Array.from({ length: count }, () => of(items)))],
    /** A whole number between two bounds, both included. */
    between: (lowest: number, highest: number): number => lowest + Math.floor(next() * (highest - lowest + 1)),
    /** True in that share of the cases. */
    chance: (share: number): boolean => next() < share,
  }
}

export type Random = ReturnType<typeof createRandom>
