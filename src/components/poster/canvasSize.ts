/** Where the canvas of an iPhone ends; larger ones stay blank. */
const MOST_PIXELS = 16_777_216
/** `ratio` counts pixels on a phone that is 375 points, or 750 rpx, wide: posters don't depend on who paints them. */
const UNITS_PER_POINT = 2

/**
 * The canvas for a board: its size in pixels of the style sheet, and in its own. A board too large for the phone is
 * painted at a lower ratio.
 */
export function canvasSize(board: { width: number; height: number }, ratio: number, screenRatio: number) {
  const scale = Math.min(ratio / UNITS_PER_POINT, Math.sqrt(MOST_PIXELS / (board.width * board.height)))
  // Whole numbers: for fractions the framework would build the canvas twice.
  const width = Math.floor((board.width * scale) / screenRatio)
  const height = Math.floor((board.height * scale) / screenRatio)
  return { width, height, pixelWidth: Math.floor(width * screenRatio), pixelHeight: Math.floor(height * screenRatio) }
}
