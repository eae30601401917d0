/*
 * Draws two PNG images as data addresses: a landscape with a darkened gap, and the piece cut from
 * that spot. drawPuzzle gives `png` a function that names the colour at a point, and `png` calls
 * it for each pixel and encodes the result. Both images share one landscape function and one
 * outline, depthInPiece, which is why the piece fits the gap.
 */
import { crc32, deflateSync } from 'node:zlib'

/** The sliding puzzle: a landscape with a gap, and the piece that fits it. Drawn as pixels, which don't tell where the gap is. */

type Colour = [red: number, green: number, blue: number, alpha?: number]

/**
 * Sizes are in puzzle units, as are gapX and gapY; SCALE makes two pixels of a unit, so the
 * picture is 660 by 310 pixels.
 */
export const PUZZLE = { width: 330, height: 155, piece: 56 }
const SCALE = 2
const KNOB = 9
const SQUARE = PUZZLE.piece - KNOB

function png(width: number, height: number, colourAt: (x: number, y: number) => Colour): Buffer {
  const row = width * 4 + 1
  const pixels = Buffer.alloc(row * height)
  for (let y = 0; y < height; y++) {
    let left: number[] = [0, 0, 0, 0]
    // Each row starts with its PNG filter type. Type 1 stores a byte as the difference from the
    // same channel one pixel to the left, so `left` starts at zero in each row and must hold the
    // unfiltered pixel. Negative differences wrap in the buffer: 10 after 200 is stored as 66.
    pixels[y * row] = 1
    for (let x = 0; x < width; x++) {
      const [red, green, blue, alpha = 255] = colourAt(x / SCALE, y / SCALE)
      const pixel = [red, green, blue, alpha].map((value) => Math.max(0, Math.min(255, Math.round(value))))
      pixel.forEach((value, channel) => (pixels[y * row + 1 + x * 4 + channel] = value - left[channel]))
      left = pixel
    }
  }
  const chunk = (name: string, data: Buffer) => {
    const body = Buffer.concat([Buffer.from(name), data])
    const size = Buffer.alloc(4)
    size.writeUInt32BE(data.length)
    const check = Buffer.alloc(4)
    check.writeUInt32BE(crc32(body))
    return Buffer.concat([size, body, check])
  }
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width)
  header.writeUInt32BE(height, 4)
  header.set([8, 6], 8)
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a])
  return Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', deflateSync(pixels, { level: 4 })), chunk('IEND', Buffer.alloc(0))])
}

const mix = (one: Colour, other: Colour, share: number): Colour =>
  [0, 1, 2].map((channel) => one[channel]! + (other[channel]! - one[channel]!) * share) as Colour

/** Sky, sun and three ranges of hills; `seed` moves them. */
function landscape(seed: number): (x: number, y: number) => Colour {
  const ridges = [0, 1, 2].map((range) => (x: number) =>
    62 + range * 26 + 16 * Math.sin(x / (38 - range * 7) + seed + range * 2) + 7 * Math.sin(x / 13 + seed * 3 + range))
  const hills: Colour[] = [[146, 170, 205], [104, 141, 158], [70, 112, 104]]
  const sun = [60 + (seed * 97) % 210, 30]
  return (x, y) => {
    // The nearest range comes first, so it hides the ones behind it.
    for (let range = 2; range >= 0; range--) {
      const depth = y - ridges[range](x)
      if (depth > 0) return mix(hills[range], [40, 74, 82], depth / 150)
    }
    if (Math.hypot(x - sun[0], y - sun[1]) < 13) return [255, 244, 214]
    return mix([116, 164, 226], [250, 226, 205], y / 95)
  }
}

/** How deep a point lies inside the piece: a square with a knob on its top and on its right side. Negative outside. */
function depthInPiece(x: number, y: number): number {
  const square = Math.min(x, SQUARE - x, y - KNOB, KNOB + SQUARE - y)
  const top = KNOB - Math.hypot(x - SQUARE / 2, y - KNOB)
  const right = KNOB - Math.hypot(x - SQUARE, y - KNOB - SQUARE / 2)
  // The largest depth joins the three shapes. At (23.5, 2) the square gives -7 and the top knob 2,
  // so the point is inside.
  return Math.max(square, top, right)
}

export function drawPuzzle(seed: number, gapX: number, gapY: number): { picture: string; piece: string } {
  const colour = landscape(seed)
  const picture = png(PUZZLE.width * SCALE, PUZZLE.height * SCALE, (x, y) => {
    const depth = depthInPiece(x - gapX, y - gapY)
    if (depth < 0) return colour(x, y)
    return depth < 1.2 ? [255, 255, 255] : mix(colour(x, y), [30, 40, 60], 0.55)
  })
  const piece = png(PUZZLE.piece * SCALE, PUZZLE.piece * SCALE, (x, y) => {
    const depth = depthInPiece(x, y)
    if (depth < 0) return [0, 0, 0, 0]
    // Shifting by the gap's corner picks the same landscape points that the gap covers.
    return depth < 1.2 ? [255, 255, 255] : colour(x + gapX, y + gapY)
  })
  const address = (data: Buffer) => `data:image/png;base64,${data.toString('base64')}`
  return { picture: address(picture), piece: address(piece) }
}
