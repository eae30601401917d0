import { escaped } from '../pictures'

/** A text of a stamp: around its middle, turned clockwise. The stamp is 100 wide, 0 / 0 its middle, y downwards. */
export interface SealText {
  text: string
  x: number
  y: number
  size: number
  angle: number
}

/** How a stamp is drawn: a company's round seal, or the name that a person writes. */
export interface SealArt {
  isSeal: boolean
  /** Red, green and blue, 0 to 255. */
  colour: [number, number, number]
  texts: SealText[]
}

const colours: SealArt['colour'][] = [[214, 40, 40], [31, 79, 191], [34, 34, 34]]

export const RING = 46
/** A star of five points around the middle. */
export const STAR = 'M0 -15L3.5 -4.9L14.3 -4.6L5.7 1.9L8.8 12.1L0 6L-8.8 12.1L-5.7 1.9L-14.3 -4.6L-3.5 -4.9Z'

/** The company's name runs around the star, the seal's own name stands below it. */
export function sealArt(companyName: string, sealName: string, colour: number): SealArt {
  const signs = [...companyName]
  const step = Math.min(24, 250 / Math.max(1, signs.length - 1))
  const around = signs.map((text, index): SealText => {
    const angle = (index - (signs.length - 1) / 2) * step
    const turn = (angle * Math.PI) / 180
    return { text, x: 36 * Math.sin(turn), y: -36 * Math.cos(turn), size: Math.min(11, step * 0.55), angle }
  })
  const name = { text: sealName, x: 0, y: 27, size: Math.min(9, 54 / Math.max(1, sealName.length)), angle: 0 }
  return { isSeal: true, colour: colours[colour] ?? colours[0], texts: [...around, name] }
}

export const signature = (name: string): SealArt => ({
  isSeal: false, colour: [26, 46, 110], texts: [{ text: name, x: 0, y: 0, size: Math.min(30, 96 / Math.max(1, name.length)), angle: 0 }],
})

export function sealPicture({ colour, texts }: SealArt): string {
  const paint = `rgb(${colour.join(' ')})`
  const drawn = texts.map(({ text, x, y, size, angle }) =>
    `<text transform="translate(${x.toFixed(2)} ${y.toFixed(2)}) rotate(${angle.toFixed(2)})" dy="0.36em" font-size="${size.toFixed(2)}">${escaped(text)}</text>`)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="300" viewBox="-50 -50 100 100">
    <circle r="${RING}" fill="none" stroke="${paint}" stroke-width="2.5"/>
    <g fill="${paint}" text-anchor="middle" font-family="serif"><path d="${STAR}"/>${drawn.join('')}</g></svg>`
}
