import { type Frame, traceRounded } from '@/components/poster/roundedPath'

/** The time-and-place stamp at the lower left of a picture taken on site. Any text may be empty. */
export interface WatermarkData {
  time?: string
  date?: string
  week?: string
  name?: string
  address?: string
  weather?: string
  temperature?: string
}

interface Line {
  text: string
  x: number
  /** Of the baseline. */
  y: number
  size: number
}

export interface Stamp {
  box: Frame & { radius: number }
  time?: Line
  bar?: Frame
  sides: Line[]
  place?: Line
}

interface Size {
  width: number
  height: number
}

const LONGEST_SIDE = 2048

/** The size at which a picture is stamped: its longer side is never more than 2048 pixels. */
export function stampedSize({ width, height }: Size): Size {
  const longer = Math.max(width, height)
  if (longer <= LONGEST_SIDE) return { width, height }
  // Multiplied first: a rounded factor would make 2047 of some longer sides.
  const fit = (side: number) => Math.max(1, Math.floor((side * LONGEST_SIDE) / longer))
  return { width: fit(width), height: fit(height) }
}

const joined = (separator: string, ...texts: (string | undefined)[]) => texts.filter(Boolean).join(separator)

/** Where everything stands on a canvas. `measure` tells how wide a text is at a font size. */
export function layOutStamp({ width, height }: Size, data: WatermarkData, measure: (text: string, size: number) => number): Stamp {
  const g = Math.min(width, height)
  const left = 0.024 * g
  const inner = 0.018 * g
  const foot = height - 0.024 * g

  const place = joined('·', data.address, data.name)
  let placeSize = g / 38
  while (placeSize > 10 && measure(place, placeSize) > width - 2 * left - 2 * inner) placeSize *= 0.92

  const time = data.time ?? ''
  const timeSize = g / 17.5
  const timeWidth = time && measure(time, timeSize)
  const timeBaseline = place ? foot - 1.08 * placeSize - 0.014 * g : foot
  const block = { y: timeBaseline - 0.8 * timeSize, height: 0.8 * timeSize }

  const bar = { ...block, x: left + Number(timeWidth) + 0.01 * g, width: Math.max(2.5, 0.0035 * g) }
  const sideTexts = [data.date, joined('  ', data.week, data.weather, data.temperature)].filter((text): text is string => Boolean(text))
  const sideSize = Math.min(g / 36, block.height / 2.35)
  const sideGap = 0.18 * sideSize
  const firstSide = sideTexts.length > 1
    ? block.y + (block.height - 1.7 * sideSize - sideGap) / 2 + 0.82 * sideSize
    : block.y + block.height / 2 + 0.3 * sideSize
  const sides = sideTexts.map((text, index): Line => ({
    text, x: bar.x + bar.width + 0.01 * g, y: firstSide + index * (sideSize + sideGap), size: sideSize,
  }))

  const top = (time ? block.y : place ? foot - 0.85 * placeSize : foot) - inner
  const ends = [
    left,
    ...(time ? [bar.x + bar.width + 0.01 * g + Math.max(0, ...sides.map((side) => measure(side.text, side.size)))] : []),
    ...(place ? [left + measure(place, placeSize)] : []),
  ]
  return {
    box: { x: left - inner, y: top, width: Math.max(...ends) + inner - (left - inner), height: foot + 0.6 * inner - top, radius: 0.014 * g },
    time: time ? { text: time, x: left, y: timeBaseline, size: timeSize } : undefined,
    bar: time ? bar : undefined,
    sides: time ? sides : [],
    place: place ? { text: place, x: left, y: foot, size: placeSize } : undefined,
  }
}

export function drawStamp(context: UniApp.CanvasContext, { box, time, bar, sides, place }: Stamp): void {
  const write = ({ text, x, y, size }: Line, blur: number, shadow: string) => {
    context.setFontSize(size)
    context.setShadow(1, 1, blur, shadow)
    context.setFillStyle('#FFFFFF')
    context.fillText(text, x, y)
    context.setShadow(0, 0, 0, 'rgba(0, 0, 0, 0)')
  }
  const writeSmall = (line: Line) => write(line, Math.max(2, 0.06 * line.size), 'rgba(0, 0, 0, 0.4)')

  context.setFillStyle('rgba(0, 0, 0, 0.22)')
  traceRounded(context, box, [box.radius, box.radius, box.radius, box.radius])
  context.fill()
  if (time) {
    context.setFontSize(time.size)
    context.setLineWidth(Math.max(1, 0.025 * time.size))
    context.setStrokeStyle('rgba(0, 0, 0, 0.2)')
    context.strokeText(time.text, time.x, time.y)
    write(time, Math.max(2, 0.05 * time.size), 'rgba(0, 0, 0, 0.35)')
  }
  if (bar) {
    context.setFillStyle('#F5C518')
    context.fillRect(bar.x, bar.y, bar.width, bar.height)
  }
  sides.forEach(writeSmall)
  if (place) writeSmall(place)
}
