import type { Box, Picture, PosterItem, QrCode, Sides, Text } from './board'
import { wrapText } from './wrapText'

export type MeasureText = (text: string, font: { size: number; weight: number }) => number

/** An item with its place on the board. */
export interface Placed {
  item: PosterItem
  x: number
  y: number
  width: number
  height: number
  /** Where the writing line lies below the item's top. */
  baseline: number
  lines: string[]
  children: Placed[]
}

interface Size {
  width: number
  height: number
}

/** The line of writing lies this much of the font size below the middle of its row. */
export const BELOW_MIDDLE = 0.37
const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)

export const isBox = (item: PosterItem): item is Box => 'children' in item
export const isText = (item: PosterItem): item is Text => 'text' in item
export const isPicture = (item: PosterItem): item is Picture => 'picture' in item
export const isCode = (item: PosterItem): item is QrCode => 'code' in item

export const lineHeightOf = ({ size, lineHeight = 1.4 * size }: Text): number => lineHeight

export function sides(value: Sides = 0): { top: number; right: number; bottom: number; left: number } {
  const [top, right, bottom = top, left = right] = typeof value === 'number' ? [value, value] : value
  return { top, right, bottom, left }
}

const outerWidth = ({ item, width }: Placed) => width + sides(item.margin).left + sides(item.margin).right
const outerHeight = ({ item, height }: Placed) => height + sides(item.margin).top + sides(item.margin).bottom

/** Where items of these lengths begin along a row or column. */
function starts(lengths: readonly number[], room: number, gap: number, spread: Box['spread']): number[] {
  const free = room - sum(lengths) - gap * (lengths.length - 1)
  const between = spread === 'between' && lengths.length > 1 ? free / (lengths.length - 1) : 0
  let next = spread === 'center' ? free / 2 : spread === 'end' ? free : 0
  return lengths.map((length) => {
    const start = next
    next += length + gap + between
    return start
  })
}

function moveTo(child: Placed, x: number, y: number): Placed {
  const { top, left } = sides(child.item.margin)
  return { ...child, x: x + left, y: y + top }
}

/** Lays out a board. Everything is placed relative to the box that holds it. */
export function layOut(board: Box, measure: MeasureText): Placed {
  /** `fills`: without a width of its own, the item takes the whole room. */
  function place(item: PosterItem, room: number, fills: boolean): Placed {
    const { left, right } = sides(item.margin)
    const width = item.width ?? room - left - right
    if (isText(item)) return placeText(item, width, fills)
    if (isBox(item)) return placeBox(item, width, fills)
    const height = item.height ?? width
    return { item, x: 0, y: 0, width, height, baseline: height, lines: [], children: [] }
  }

  function placeText(item: Text, room: number, fills: boolean): Placed {
    const { size, weight = 400 } = item
    const { top, right, bottom, left } = sides(item.padding)
    const measured = (text: string) => measure(text, { size, weight })
    const lines = wrapText(String(item.text ?? ''), room - left - right, measured, item.lines)
    const width = item.width !== undefined || fills ? room : Math.max(...lines.map(measured)) + left + right
    const height = item.height ?? lines.length * lineHeightOf(item) + top + bottom
    return { item, x: 0, y: 0, width, height, baseline: top + lineHeightOf(item) / 2 + BELOW_MIDDLE * size, lines, children: [] }
  }

  function placeBox(item: Box, room: number, fills: boolean): Placed {
    const { top, right, bottom, left } = sides(item.padding)
    const all = item.children.filter((child): child is PosterItem => Boolean(child))
    const flowing = all.filter((child) => !child.place)
    const hasWidth = item.width !== undefined || fills
    const innerHeight = item.height === undefined ? undefined : item.height - top - bottom
    const arrange = item.row ? placeRows : placeColumn
    const inner = arrange(item, flowing, { width: room - left - right, height: innerHeight }, hasWidth)

    const width = hasWidth ? room : inner.width + left + right
    const height = item.height ?? inner.height + top + bottom
    const placed = inner.children.map((child) => ({ ...child, x: child.x + left, y: child.y + top }))
    // In the order of the board, which is the order of painting.
    const children = all.map((child) => (child.place ? pin(child, { width, height }) : placed[flowing.indexOf(child)]))
    const [first] = placed
    return { item, x: 0, y: 0, width, height, baseline: first ? first.y + first.baseline : height, lines: [], children }
  }

  function placeColumn({ gap = 0, spread, align }: Box, items: PosterItem[], room: { width: number; height?: number }, hasWidth: boolean) {
    const placed = items.map((child) => place(child, room.width, !align && hasWidth))
    const heights = placed.map(outerHeight)
    const width = hasWidth ? room.width : Math.max(0, ...placed.map(outerWidth))
    const height = room.height ?? sum(heights) + gap * Math.max(0, placed.length - 1)
    const tops = starts(heights, height, gap, spread)
    const children = placed.map((child, index) => moveTo(child, starts([outerWidth(child)], width, 0, align as Box['spread'])[0], tops[index]))
    return { width, height, children }
  }

  function placeRows(box: Box, items: PosterItem[], room: { width: number; height?: number }, hasWidth: boolean) {
    const { gap = 0, wrap } = box
    const rows: PosterItem[][] = [[]]
    let used = 0
    for (const item of items) {
      const width = wrap ? outerWidth(place(item, room.width, false)) : 0
      // A hair's breadth of tolerance: widths are sums of fractions.
      if (wrap && used && used + width > room.width + 0.01) {
        rows.push([])
        used = 0
      }
      rows[rows.length - 1].push(item)
      used += width + gap
    }
    let below = 0
    const placed = rows.map((row) => {
      const { width, height, children } = placeRow(box, row, wrap ? { width: room.width } : room, hasWidth)
      const top = below
      below += height + gap
      return { width, children: children.map((child) => ({ ...child, y: child.y + top })) }
    })
    return {
      width: Math.max(...placed.map((row) => row.width)),
      height: room.height ?? below - gap,
      children: placed.flatMap((row) => row.children),
    }
  }

  function placeRow({ gap = 0, spread, align }: Box, items: PosterItem[], room: { width: number; height?: number }, hasWidth: boolean) {
    let free = room.width - gap * Math.max(0, items.length - 1)
    const fixed = new Map<PosterItem, Placed>()
    for (const item of items.filter((each) => !each.grow)) {
      const placed = place(item, free, false)
      fixed.set(item, placed)
      free -= outerWidth(placed)
    }
    const shares = sum(items.map((each) => each.grow ?? 0))
    const placed = items.map((item) => fixed.get(item) ?? place(item, (free * item.grow!) / shares, true))

    const widths = placed.map(outerWidth)
    const width = hasWidth || shares ? room.width : sum(widths) + gap * Math.max(0, items.length - 1)
    const writingLine = Math.max(0, ...placed.map((child) => sides(child.item.margin).top + child.baseline))
    const topOf = (child: Placed, height: number) =>
      align === 'baseline'
        ? writingLine - sides(child.item.margin).top - child.baseline
        : starts([outerHeight(child)], height, 0, align)[0]
    const height = room.height ?? Math.max(0, ...placed.map((child) => outerHeight(child) + (align === 'baseline' ? topOf(child, 0) : 0)))
    const lefts = starts(widths, width, gap, spread)
    return { width, height, children: placed.map((child, index) => moveTo(child, lefts[index], topOf(child, height))) }
  }

  function pin(item: PosterItem, { width, height }: Size): Placed {
    const { top, right, bottom, left } = item.place!
    const fills = left !== undefined && right !== undefined
    const placed = place(item, width - (left ?? 0) - (right ?? 0), fills)
    return moveTo(
      placed,
      left ?? (right === undefined ? 0 : width - right - outerWidth(placed)),
      top ?? (bottom === undefined ? 0 : height - bottom - outerHeight(placed)),
    )
  }

  return place(board, board.width ?? 750, true)
}
