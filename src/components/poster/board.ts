/**
 * A poster as data: boxes that hold texts, pictures and codes, laid out by themselves. Sizes are rpx.
 *
 *     const board: Box = {
 *       width: 750, padding: 40, gap: 24, background: 'linear-gradient(180deg, #3b82ff, #2f54eb)',
 *       children: [
 *         { picture: house.banner, width: 670, height: 500, radius: 16 },
 *         { text: house.title, size: 44, weight: 600, color: '#fff', lines: 2 },
 *         house.qrcode && { picture: house.qrcode, width: 180, height: 180 },
 *       ],
 *     }
 */

/** One value, [vertical, horizontal] or [top, right, bottom, left]. */
export type Sides = number | readonly [number, number] | readonly [number, number, number, number]

interface Item {
  /** Without one, an item of a column is as wide as the column, an item of a row as wide as its content. */
  width?: number
  /** Without one, boxes and texts are as high as their content, pictures and codes as high as wide. */
  height?: number
  margin?: Sides
  /** Shares what the other items of its row leave free, in proportion. Long texts in a row need it. */
  grow?: number
  /** Out of the flow: distances from the edges of the box that holds it. */
  place?: { top?: number; right?: number; bottom?: number; left?: number }
  /** Degrees, clockwise. */
  turn?: number
  /** Of boxes and texts. */
  padding?: Sides
  /** A colour (#rgb, #rrggbb, rgb(), rgba() or a name) or a CSS linear-gradient of such. */
  background?: string
  /** Top left, top right, bottom right and bottom left, or one for all. */
  radius?: number | readonly [number, number, number, number]
  border?: { width: number; color: string }
  shadow?: { x?: number; y?: number; blur: number; color: string }
}

export interface Box extends Item {
  /** What is empty or false is left out. */
  children: readonly (PosterItem | false | '' | null | undefined)[]
  /** Items stand beside one another instead of one below the other. */
  row?: boolean
  /** A row that goes on below when it is full. */
  wrap?: boolean
  gap?: number
  /** Where the items stand along the row or column. */
  spread?: 'start' | 'center' | 'end' | 'between'
  /** Where they stand across it. "baseline" is for rows of texts in different sizes. */
  align?: 'start' | 'center' | 'end' | 'baseline'
}

export interface Text extends Item {
  text: string | number | null | undefined
  size: number
  color?: string
  /** 400 unless given. */
  weight?: number
  /** 1.4 times the size unless given. */
  lineHeight?: number
  /** More lines are cut with an ellipsis. */
  lines?: number
  align?: 'left' | 'center' | 'right'
}

export interface Picture extends Item {
  /** An address, a file on the phone or one of the app's own pictures. */
  picture: string
  /** Stands in for a picture that is missing or can't be loaded; without one the poster fails. */
  fallback?: string
  /** Fills its place and is cropped (the default), or is shown whole. */
  fit?: 'cover' | 'contain'
}

export interface QrCode extends Item {
  /** What the code says. It is printed black on white, with the quiet edge that readers need. */
  code: string
}

export type PosterItem = Box | Text | Picture | QrCode
