import { create } from 'qrcode'
import { type Corners, type Frame, traceRounded } from './roundedPath'
import type { Picture, PosterItem, QrCode, Text } from './board'
import { readGradient } from './gradient'
import { BELOW_MIDDLE, isBox, isCode, isPicture, isText, lineHeightOf, type MeasureText, type Placed, sides } from './layOut'
import type { LoadedPicture } from './pictures'

/** Rows and columns of white that a reader needs around a code. */
const QUIET = 2

/** By name: the canvas that measures stands outside the page, and may know another "sans-serif" than the one that paints. */
const FAMILIES = '"PingFang SC", Roboto, "Noto Sans SC", "Noto Sans CJK SC", sans-serif'

const fontOf = ({ size, weight = 400 }: Pick<Text, 'size' | 'weight'>): string => `${weight} ${size}px ${FAMILIES}`

/** Measures with the canvas's own font. Where the phone's view layer doesn't answer, widths are estimated. */
export function measureWith(context: UniApp.CanvasContext): MeasureText {
  const known = new Map<string, number>()
  return (text, font) => {
    const key = `${font.weight} ${font.size} ${text}`
    let width = known.get(key)
    if (width === undefined) {
      context.font = fontOf(font)
      width = context.measureText(text).width || [...text].reduce((sum, letter) => sum + (letter > '\u2000' ? 1 : 0.56), 0) * font.size
      known.set(key, width)
    }
    return width
  }
}

function fill(context: UniApp.CanvasContext, background: string, { x, y, width, height }: Frame): void {
  const gradient = readGradient(background, width, height)
  if (gradient) {
    const [x0, y0, x1, y1] = gradient.line
    const colors = context.createLinearGradient(x + x0, y + y0, x + x1, y + y1)
    for (const { at, color } of gradient.stops) colors.addColorStop(at, color)
    context.setFillStyle(colors as unknown as string)
  } else {
    context.setFillStyle(background)
  }
  context.fill()
}

function write(context: UniApp.CanvasContext, item: Text, lines: readonly string[], { x, y, width }: Frame): void {
  const { size, color = '#333333', align = 'left' } = item
  const { top, right, left } = sides(item.padding)
  const height = lineHeightOf(item)
  context.font = fontOf(item)
  context.setFillStyle(color)
  context.setTextAlign(align)
  const start = x + { left, center: (left + width - right) / 2, right: width - right }[align]
  lines.forEach((line, index) => context.fillText(line, start, y + top + (index + 0.5) * height + BELOW_MIDDLE * size))
}

function drawPicture(context: UniApp.CanvasContext, { fit = 'cover' }: Picture, picture: LoadedPicture, { x, y, width, height }: Frame): void {
  const { path, width: whole, height: high } = picture
  // A picture of unknown size is stretched over its place.
  if (!whole || !high) return context.drawImage(path, x, y, width, height)
  if (fit === 'contain') {
    const scale = Math.min(width / whole, height / high)
    context.drawImage(path, x + (width - whole * scale) / 2, y + (height - high * scale) / 2, whole * scale, high * scale)
    return
  }
  const scale = Math.max(width / whole, height / high)
  const [shownWidth, shownHeight] = [width / scale, height / scale]
  context.drawImage(path, (whole - shownWidth) / 2, (high - shownHeight) / 2, shownWidth, shownHeight, x, y, width, height)
}

/** The text's bytes: a phone's engine has no encoder. */
const bytesOf = (text: string) =>
  Uint8Array.from(encodeURIComponent(text).match(/%..|./g) ?? [], (part) => (part.length > 1 ? parseInt(part.slice(1), 16) : part.charCodeAt(0)))

function drawCode(context: UniApp.CanvasContext, { code }: QrCode, { x, y, width, height }: Frame): void {
  const { modules } = create([{ data: bytesOf(code), mode: 'byte' }], { errorCorrectionLevel: 'M' })
  const side = Math.min(width, height)
  const step = side / (modules.size + 2 * QUIET)
  context.setFillStyle('#ffffff')
  context.fillRect(x, y, side, side)
  // One path for all: neighbours drawn one by one would show seams.
  context.beginPath()
  for (let row = 0; row < modules.size; row++) {
    for (let column = 0; column < modules.size; column++) {
      let run = 0
      while (column + run < modules.size && modules.get(row, column + run)) run++
      if (run) context.rect(x + (column + QUIET) * step, y + (row + QUIET) * step, run * step, step)
      column += run
    }
  }
  context.setFillStyle('#000000')
  context.fill()
}

const cornersOf = ({ radius = 0 }: PosterItem): Corners => (typeof radius === 'number' ? [radius, radius, radius, radius] : radius)

/** `shadowScale`: canvas pixels a unit. The canvas scales everything but shadows. */
export function paint(context: UniApp.CanvasContext, board: Placed, pictures: ReadonlyMap<Picture, LoadedPicture>, shadowScale: number): void {
  function paintItem(placed: Placed, left: number, top: number): void {
    const { item, width, height, lines, children } = placed
    const frame = { x: left + placed.x, y: top + placed.y, width, height }
    const corners = cornersOf(item)
    const { background, border, shadow, turn } = item
    context.save()
    if (turn) {
      const [x, y] = [frame.x + width / 2, frame.y + height / 2]
      context.translate(x, y)
      context.rotate((turn * Math.PI) / 180)
      context.translate(-x, -y)
    }
    if (background) {
      if (shadow) context.setShadow((shadow.x ?? 0) * shadowScale, (shadow.y ?? 0) * shadowScale, shadow.blur * shadowScale, shadow.color)
      traceRounded(context, frame, corners)
      fill(context, background, frame)
      if (shadow) context.setShadow(0, 0, 0, 'rgba(0, 0, 0, 0)')
    }
    if (isText(item)) write(context, item, lines, frame)
    if (isCode(item)) drawCode(context, item, frame)
    if (isPicture(item)) {
      context.save()
      if (corners.some(Boolean)) {
        traceRounded(context, frame, corners)
        context.clip()
      }
      drawPicture(context, item, pictures.get(item)!, frame)
      context.restore()
    }
    if (isBox(item)) children.forEach((child) => paintItem(child, frame.x, frame.y))
    if (border) {
      const inset = border.width / 2
      traceRounded(context, { x: frame.x + inset, y: frame.y + inset, width: width - border.width, height: height - border.width },
        corners.map((corner) => Math.max(0, corner - inset)) as unknown as Corners)
      context.setLineWidth(border.width)
      context.setStrokeStyle(border.color)
      context.stroke()
    }
    context.restore()
  }
  paintItem(board, 0, 0)
}
