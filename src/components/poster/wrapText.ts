/** How wide a text is in its font. */
export type Measure = (text: string) => number

/** Where a line may end: between Chinese characters and around words, never before a closing mark. */
const PIECES = /[（《【“‘(]?(?:[\w\u00c0-\u024f@.,%+/-]+|\S)[，。、！？；：）》】”’…,.!?;:)]*|\s+/gu
const ELLIPSIS = '…'

/** As many of the pieces as fit, found with few measurements: on a phone each one asks the view layer. */
function fitting(pieces: readonly string[], fits: (text: string) => boolean): string {
  let [some, tooMany] = [0, pieces.length + 1]
  while (tooMany - some > 1) {
    const half = Math.floor((some + tooMany) / 2)
    if (fits(pieces.slice(0, half).join('').trimEnd())) some = half
    else tooMany = half
  }
  return pieces.slice(0, some).join('')
}

/** The lines of a text in a column of this width. A text that needs more than `most` lines ends with an ellipsis. */
export function wrapText(text: string, width: number, measure: Measure, most = Infinity): string[] {
  const fits = (line: string) => measure(line) <= width
  const lines: string[] = []
  let rest = text
  for (;;) {
    const [paragraph] = rest.split('\n', 1)
    const characters = [...paragraph]
    // A word that is wider than the column breaks anywhere.
    const line = fits(paragraph)
      ? paragraph
      : fitting(paragraph.match(PIECES) ?? [], fits) || fitting(characters, fits) || characters[0]
    const left = rest.slice(line.length)
    if (!left) return [...lines, line]
    if (lines.length + 1 >= most) return [...lines, fitting(characters, (cut) => fits(cut + ELLIPSIS)).trimEnd() + ELLIPSIS]
    lines.push(line.trimEnd())
    rest = left.replace(/^ *\n?/, '')
  }
}
