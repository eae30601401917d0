export interface Frame {
  x: number
  y: number
  width: number
  height: number
}

/** Top left, top right, bottom right and bottom left. */
export type Corners = readonly [number, number, number, number]

/** Makes the outline of a box the canvas's path, to be filled, drawn or clipped to. */
export function traceRounded(context: UniApp.CanvasContext, { x, y, width, height }: Frame, radius: Corners): void {
  const most = Math.min(width, height) / 2
  const [topLeft, topRight, bottomRight, bottomLeft] = radius.map((corner) => Math.min(corner, most))
  context.beginPath()
  context.moveTo(x + topLeft, y)
  context.arcTo(x + width, y, x + width, y + height, topRight)
  context.arcTo(x + width, y + height, x, y + height, bottomRight)
  context.arcTo(x, y + height, x, y, bottomLeft)
  context.arcTo(x, y, x + width, y, topLeft)
  context.closePath()
}
