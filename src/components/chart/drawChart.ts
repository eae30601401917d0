/** What a chart shows: a label for each position of the x axis, and each series' values there. */
export interface ChartData {
  labels: readonly (string | null)[]
  /** What the values of a position are headed by, where its label doesn't say it all. */
  titles?: readonly string[]
  series: readonly ChartSeries[]
}

interface ChartSeries {
  name: string
  color: string
  /** Nothing below 0. */
  values: readonly number[]
}

export type ChartKind = 'line' | 'column'

/** In rpx. */
export const WIDTH = 686
export const HEIGHT = 420

const FONT_SIZE = 22
/** Of a digit; the labels are numbers and dates. */
const LETTER = 0.6 * FONT_SIZE
const TOP = 20
const RIGHT = 8
const BELOW = HEIGHT - 48
/** More points than these would run into one another. */
const MOST_DOTS = 31

const round = (value: number) => Math.round(value * 10) / 10

/** Whole numbers from 0 to the largest value or just above it, at most five steps apart. */
export function axisTicks(largest: number): number[] {
  const magnitude = 10 ** Math.max(0, Math.floor(Math.log10(largest / 5 || 1)))
  const step = [1, 2, 5, 10].map((factor) => factor * magnitude).find((size) => size * 5 >= largest)!
  return Array.from({ length: Math.max(1, Math.ceil(largest / step)) + 1 }, (_, index) => index * step)
}

/** Where things stand in the picture. */
export function layOutChart({ labels, series }: ChartData) {
  const ticks = axisTicks(Math.max(0, ...series.flatMap(({ values }) => values)))
  const highest = ticks[ticks.length - 1]
  const left = String(highest).length * LETTER + 16
  const slot = (WIDTH - RIGHT - left) / Math.max(1, labels.length)
  return {
    ticks, left, slot,
    /** The middle of a position. */
    x: (position: number) => left + slot * (position + 0.5),
    y: (value: number) => BELOW - ((BELOW - TOP) * value) / highest,
    /** The position at a distance from the left edge. */
    positionAt: (x: number) => Math.min(labels.length - 1, Math.max(0, Math.floor((x - left) / slot))),
  }
}

type Layout = ReturnType<typeof layOutChart>

const text = (content: string | number, x: number, y: number, anchor: 'middle' | 'end') =>
  `<text x="${round(x)}" y="${round(y)}" text-anchor="${anchor}">${String(content).replace(/[<&]/g, (sign) => `&#${sign.charCodeAt(0)};`)}</text>`

function drawAxes({ labels }: ChartData, { ticks, left, slot, x, y }: Layout): string {
  const lines = ticks.map((tick) => `<path d="M${left} ${round(y(tick))}H${WIDTH - RIGHT}"/>`)
  const values = ticks.map((tick) => text(tick, left - 12, y(tick) + 8, 'end'))
  // As many labels as have room, none of them over an edge.
  const width = Math.max(...labels.map((label) => label?.length ?? 0)) * LETTER
  const every = Math.ceil((width + 16) / slot)
  const names = labels.map((label, position) =>
    position % every || !label ? '' : text(label, Math.min(WIDTH - width / 2, Math.max(width / 2, x(position))), HEIGHT - 12, 'middle'))
  return `<g stroke="#ebedf0" stroke-width="1.5">${lines.join('')}</g><g fill="#6b7280" font-size="${FONT_SIZE}" font-family="sans-serif">${values.join('')}${names.join('')}</g>`
}

/** Curves that never leave the range between two points: no value below 0 appears. */
function drawLine({ color, values }: ChartSeries, { x, y }: Layout): string {
  const points = values.map((value, position) => [round(x(position)), round(y(value))])
  const path = points.map(([px, py], position) => {
    if (!position) return `M${px} ${py}`
    const [beforeX, beforeY] = points[position - 1]
    const middle = round((beforeX + px) / 2)
    return `C${middle} ${beforeY} ${middle} ${py} ${px} ${py}`
  })
  const dots = points.length > MOST_DOTS ? [] : points.map(([px, py]) => `<circle cx="${px}" cy="${py}" r="5" fill="${color}"/>`)
  return `<path d="${path.join('')}" fill="none" stroke="${color}" stroke-width="4" stroke-linejoin="round"/>${dots.join('')}`
}

/** The columns of one position stand side by side. */
function drawColumns({ color, values }: ChartSeries, { slot, x, y }: Layout, index: number, count: number): string {
  const width = Math.min(36, (slot * 0.76) / count)
  const rects = values.map((value, position) => {
    const top = y(value)
    return `<rect x="${round(x(position) + (index - count / 2) * width)}" y="${round(top)}" width="${round(width * 0.88)}" height="${round(BELOW - top)}"/>`
  })
  return `<g fill="${color}">${rects.join('')}</g>`
}

/** The chart as an SVG text. With `emphasis`, one series stands out. */
export function drawChart(kind: ChartKind, data: ChartData, emphasis?: number): string {
  const layout = layOutChart(data)
  const drawn = data.series.map((series, index) => {
    const shapes = kind === 'line' ? drawLine(series, layout) : drawColumns(series, layout, index, data.series.length)
    return `<g opacity="${emphasis === undefined || emphasis === index ? 1 : 0.25}">${shapes}</g>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}">${drawAxes(data, layout)}${drawn.join('')}</svg>`
}
