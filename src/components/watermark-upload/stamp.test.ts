import { describe, expect, it } from 'vitest'
import { layOutStamp, stampedSize, type WatermarkData } from './stamp'

it.each([
  [4000, 3000, 2048, 1536],
  [3000, 4000, 1536, 2048],
  [1080, 1920, 1080, 1920],
  [2048, 2048, 2048, 2048],
  // 2048 divided by these and multiplied again falls just short of 2048.
  [2215, 1000, 2048, 924],
  [1000, 2244, 912, 2048],
  [20000, 3, 2048, 1],
])('stamps %i × %i at %i × %i', (width, height, stampedWidth, stampedHeight) => {
  expect(stampedSize({ width, height })).toEqual({ width: stampedWidth, height: stampedHeight })
})

describe('the stamp', () => {
  /** Every letter is half as wide as it is high. */
  const layOut = (data: WatermarkData, width = 1000) => layOutStamp({ width, height: 1000 }, data, (text, size) => (text.length * size) / 2)
  const texts = ({ time, sides, place }: ReturnType<typeof layOut>) => [time, ...sides, place].flatMap((line) => line?.text ?? [])

  it.each<[string, WatermarkData, string[]]>([
    ['everything', { time: '09:05', date: '2024-05-15', week: '星期三', weather: '晴', name: '陈晓', address: '湖滨花园' }, ['09:05', '2024-05-15', '星期三  晴', '湖滨花园·陈晓']],
    ['no date', { time: '09:05', week: '星期三', name: '陈晓' }, ['09:05', '星期三', '陈晓']],
    ['no time: nothing beside it either', { date: '2024-05-15', week: '星期三', name: '陈晓' }, ['陈晓']],
  ])('shows %s', (_, data, expected) => {
    expect(texts(layOut(data))).toEqual(expected)
  })

  it('is a small empty box without any text', () => {
    const { box } = layOut({})
    expect(box.x).toBeCloseTo(6)
    expect(box.width).toBeCloseTo(36)
    expect(box.height).toBeCloseTo(28.8)
  })

  it('holds its texts, one above the other', () => {
    const { box, time, place, sides, bar } = layOut({ time: '09:05', date: '2024-05-15', week: '星期三', address: '湖滨花园' })
    expect(time!.y).toBeLessThan(place!.y - place!.size)
    expect(sides[0].y).toBeLessThan(sides[1].y - sides[1].size)
    expect(sides[0].x).toBeGreaterThan(bar!.x + bar!.width)
    expect(box.x + box.width).toBeCloseTo(sides[0].x + (10 * sides[0].size) / 2 + 18)
    expect(box.y + box.height).toBeLessThan(1000)
  })

  it('writes a long place smaller, down to about 10', () => {
    const fitted = layOut({ address: '很长的小区名称'.repeat(12) }).place!
    expect((fitted.text.length * fitted.size) / 2).toBeLessThanOrEqual(1000 - 48 - 36)
    expect(layOut({ address: '长'.repeat(900) }).place!.size).toBeGreaterThan(9)
  })
})
