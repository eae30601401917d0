import type { HouseTag } from '@/components/house/houseTags'
import type { Box, Text } from './board'

/** A single line, close to its neighbours: for boards of a fixed height, where everything has its place. */
export const line = (text: Text['text'], size: number, color: string, more: Partial<Text> = {}): Text =>
  ({ text, size, color, lineHeight: size * 1.2, lines: 1, ...more })

/** White letters are lost on a pale colour such as yellow. */
function inkOn(color: string): string {
  const [red, green, blue] = [1, 3, 5].map((start) => parseInt(color.slice(start, start + 2), 16))
  return 0.3 * red + 0.6 * green + 0.1 * blue > 190 ? '#3a465c' : '#fff'
}

/** The tags of a house, each on its colour; nothing where there are none. */
export const tagRow = (tags: readonly HouseTag[], margin: Box['margin']): Box | false => tags.length > 0 && {
  row: true, wrap: true, gap: 10, margin,
  children: tags.map(({ name, color }) => line(name, 20, inkOn(color), { padding: [6, 12], radius: 4, background: color })),
}

/** A thin line across a column. */
export const rule = (color: string, margin: Box['margin']): Box => ({ height: 2, background: color, margin, children: [] })

/** A code in a round white frame. It stays square: readers look for its corners. */
export function roundCode(picture: string, size: number): Box {
  const side = Math.floor(size * Math.SQRT1_2)
  return { width: size, height: size, radius: size / 2, padding: (size - side) / 2, background: '#fff', children: [{ picture, width: side }] }
}
