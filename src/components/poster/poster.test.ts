import { describe, expect, it } from 'vitest'
import type { Box } from './board'
import { canvasSize } from './canvasSize'
import { readGradient } from './gradient'
import { layOut, type Placed } from './layOut'
import { wrapText } from './wrapText'

/** Ten wide a letter, twenty a Chinese character. */
const measure = (text: string) => [...text].reduce((sum, letter) => sum + (letter > '\u2000' ? 20 : 10), 0)

describe('wrapping', () => {
  it.each<[string, string, number, number | undefined, string[]]>([
    ['fits', '湖滨一号', 80, undefined, ['湖滨一号']],
    ['breaks between characters', '湖滨一号花园', 80, undefined, ['湖滨一号', '花园']],
    ['keeps words and numbers whole', '单价 32800元', 90, undefined, ['单价', '32800元']],
    ['never begins a line with a closing mark', '南北通透，采光好', 80, undefined, ['南北通', '透，采光', '好']],
    ['breaks a word that is too wide', 'abcdefgh', 30, undefined, ['abc', 'def', 'gh']],
    ['keeps the writer\'s own lines, empty ones too', '一\n\n二', 80, undefined, ['一', '', '二']],
    ['cuts the last line', '湖滨一号花园', 80, 1, ['湖滨一…']],
    ['cuts where only further lines are left out', '一\n二', 80, 1, ['一…']],
    ['cuts nothing that just fits', '湖滨一号花园', 80, 2, ['湖滨一号', '花园']],
    ['never parts a pair of code units', '😀😀😀', 25, undefined, ['😀', '😀', '😀']],
    ['gives an empty text its line', '', 80, 1, ['']],
    ['ends where not even one letter fits', '湖滨', 5, undefined, ['湖', '滨']],
  ])('%s', (_, text, width, most, lines) => {
    expect(wrapText(text, width, measure, most)).toEqual(lines)
  })
})

describe('gradients', () => {
  it.each([
    ['linear-gradient(#fff, #000)', [50, 0, 50, 200]],
    ['linear-gradient(to right, #fff, #000)', [0, 100, 100, 100]],
    // The corners get the pure colours: the line is (100 + 200) · sin 45° long.
    ['linear-gradient(135deg, #fff, #000)', [-25, 25, 125, 175]],
  ])('%s runs along %j in a box of 100 by 200', (css, line) => {
    readGradient(css, 100, 200)!.line.forEach((value, index) => expect(value).toBeCloseTo(line[index]))
  })

  it('reads colours with commas of their own, with and without places', () => {
    expect(readGradient('linear-gradient(90deg, rgba(42, 171, 239, 1) 56.98%, red, #fff)', 1, 1)?.stops)
      .toEqual([{ color: 'rgba(42, 171, 239, 1)', at: 0.5698 }, { color: 'red', at: 0.5 }, { color: '#fff', at: 1 }])
    expect(readGradient('rgba(0, 0, 0, 0.5)', 1, 1)).toBeUndefined()
  })
})

describe('canvas size', () => {
  it('does not depend on the phone', () => {
    expect(canvasSize({ width: 720, height: 1600 }, 3, 3)).toMatchObject({ width: 360, pixelWidth: 1080, pixelHeight: 2400 })
    expect(canvasSize({ width: 720, height: 1600 }, 3, 2)).toMatchObject({ width: 540, pixelWidth: 1080, pixelHeight: 2400 })
  })

  it('lowers the ratio of a sheet that no iPhone could hold, and keeps its shape', () => {
    const { pixelWidth, pixelHeight } = canvasSize({ width: 3600, height: 2600 }, 3, 3)
    expect(pixelWidth * pixelHeight).toBeLessThanOrEqual(16_777_216)
    expect(pixelWidth * pixelHeight).toBeGreaterThan(16_700_000)
    expect(pixelWidth / pixelHeight).toBeCloseTo(3600 / 2600, 2)
  })
})

describe('layout', () => {
  const frames = (board: Box) => {
    const collect = ({ x, y, width, height, children }: Placed, left = 0, top = 0): number[][] =>
      [[left + x, top + y, width, height], ...children.flatMap((child) => collect(child, left + x, top + y))]
    return collect(layOut(board, measure)).slice(1)
  }
  const block = (width: number, height = width) => ({ width, height, children: [] })
  const text = (words: string) => ({ text: words, size: 20, lineHeight: 30 })

  it.each<[string, Box, number[][]]>([
    [
      'stacks a column by its measured heights',
      { width: 100, padding: 10, gap: 5, children: [text('湖滨一号花园'), false, block(20)] },
      [[10, 10, 80, 60], [10, 75, 20, 20]],
    ],
    [
      'centres what has a width of its own content',
      { width: 100, align: 'center', children: [text('湖滨'), block(20)] },
      [[30, 0, 40, 30], [40, 30, 20, 20]],
    ],
    [
      'leaves a missing text blank',
      { width: 100, align: 'center', children: [{ ...text(''), text: null }, block(20)] },
      [[50, 0, 0, 30], [40, 30, 20, 20]],
    ],
    [
      'gives a growing text what the others leave',
      { width: 100, row: true, gap: 10, align: 'center', children: [block(20), { ...text('湖滨一号花园'), lines: 1, grow: 1 }, block(10)] },
      [[0, 5, 20, 20], [30, 0, 50, 30], [90, 10, 10, 10]],
    ],
    [
      'spreads a row',
      { width: 100, row: true, spread: 'between', children: [block(20), block(20), block(20)] },
      [[0, 0, 20, 20], [40, 0, 20, 20], [80, 0, 20, 20]],
    ],
    [
      'writes texts of different sizes on one line',
      { width: 200, row: true, align: 'baseline', children: [{ text: 1, size: 100, lineHeight: 100 }, { text: 2, size: 50, lineHeight: 50 }] },
      [[0, 0, 10, 100], [10, 43.5, 10, 50]],
    ],
    [
      'goes on below a full row',
      { width: 50, row: true, wrap: true, gap: 10, children: [block(20), block(20), block(20)] },
      [[0, 0, 20, 20], [30, 0, 20, 20], [0, 30, 20, 20]],
    ],
    [
      'pins to the far edges, and pulls up by a negative margin',
      { width: 100, height: 100, children: [block(40), { ...block(10), margin: [-20, 0, 0, 5] }, { ...block(20), place: { right: 10, bottom: 10 } }] },
      [[0, 0, 40, 40], [5, 20, 10, 10], [70, 70, 20, 20]],
    ],
    [
      'wraps a box around its content inside a row',
      { width: 100, row: true, children: [{ padding: [2, 6], children: [text('湖')] }, { ...text('滨'), padding: 4 }] },
      [[0, 0, 32, 34], [6, 2, 20, 30], [32, 0, 28, 38]],
    ],
  ])('%s', (_, board, expected) => {
    frames(board).forEach((frame, index) => frame.forEach((value, side) => expect(value).toBeCloseTo(expected[index][side])))
    expect(frames(board)).toHaveLength(expected.length)
  })
})
