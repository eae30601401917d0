/** How many letters are to be deleted and typed to make one text of the other, at their ends. */
function changeBetween(one: string, other: string): number {
  let same = 0
  while (same < one.length && one[same] === other[same]) same += 1
  return one.length + other.length - 2 * same
}

/**
 * Which of the texts that were taken from a field's beginning it still showed when the user typed on: the last ones, or
 * none. What stands behind them in `text` is new. Where more than one answer fits, the user has changed little of what was
 * `typed` before.
 */
export function stillShown(taken: string[], typed: string, text: string): string[] {
  const newIn = (texts: string[]) => text.slice(texts.join('').length)
  return taken
    .map((_, from) => taken.slice(from))
    // With nothing behind it, and nothing deleted there, it has been typed once more.
    .filter((texts) => text.startsWith(texts.join('')) && (newIn(texts) || typed))
    .reduceRight((best, texts) => (changeBetween(typed, newIn(texts)) < changeBetween(typed, newIn(best)) ? texts : best), [])
}
