export interface Point {
  x: number
  y: number
}

/** Where something stands on the screen. */
export interface Box {
  left: number
  right: number
  top: number
  bottom: number
}

export const isInside = ({ left, right, top, bottom }: Box, { x, y }: Point): boolean => x > left && x < right && y > top && y < bottom

/**
 * The place that a finger points at among boxes that fill row by row: the one under it, or the next in its row. Below
 * and behind the last one that is the end.
 */
export function dropIndex(boxes: readonly Box[], { x, y }: Point): number {
  const shown = boxes.filter(({ left, right, top, bottom }) => right > left && bottom > top)
  const index = shown.findIndex(({ right, bottom }) => x < right && y < bottom)
  return index < 0 ? shown.length : index
}

/** The list with the entry at `from` in its new place. */
export function moved<Entry>(entries: readonly Entry[], from: number, to: number): Entry[] {
  const rest = entries.filter((_, index) => index !== from)
  return [...rest.slice(0, to), entries[from], ...rest.slice(to)]
}
