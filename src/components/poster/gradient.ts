export interface Gradient {
  /** Where the first and the last colour stand, from the box's top left. */
  line: [x0: number, y0: number, x1: number, y1: number]
  stops: { at: number; color: string }[]
}

const SIDES: Record<string, number> = { 'to top': 0, 'to right': 90, 'to bottom': 180, 'to left': 270 }

/** Reads "linear-gradient(135deg, #3b82ff 20%, rgba(0, 0, 0, 0.5))" for a box of this size; nothing for a plain colour. */
export function readGradient(background: string, width: number, height: number): Gradient | undefined {
  const [, inside] = /^linear-gradient\((.*)\)$/.exec(background.trim()) ?? []
  if (!inside) return undefined
  // Commas inside a colour's own brackets part nothing.
  const parts = inside.split(/,(?![^(]*\))/).map((part) => part.trim())
  const degrees = SIDES[parts[0]] ?? (parts[0].endsWith('deg') ? parseFloat(parts[0]) : undefined)
  const colors = degrees === undefined ? parts : parts.slice(1)

  // As style sheets do it: the line is so long that the corners get the pure colours.
  const angle = ((degrees ?? 180) * Math.PI) / 180
  const [right, down] = [Math.sin(angle), -Math.cos(angle)]
  const half = (Math.abs(width * right) + Math.abs(height * down)) / 2
  const [x, y] = [width / 2, height / 2]
  return {
    line: [x - right * half, y - down * half, x + right * half, y + down * half],
    stops: colors.map((part, index) => {
      const [, color, percent] = /^(.*?)(?:\s+([\d.]+)%)?$/.exec(part)!
      return { color, at: percent ? Number(percent) / 100 : index / Math.max(1, colors.length - 1) }
    }),
  }
}
