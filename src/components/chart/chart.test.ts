import { describe, expect, it } from 'vitest'
import { axisTicks, drawChart, layOutChart } from './drawChart'
import { marketChart } from './marketChart'

const days = (count: number) => Array.from({ length: count }, (_, day) => ({ time: `${day + 1}`, shareNum: 1, shareLogNum: day, takeToSeeNum: 0 }))

describe('the values beside a chart', () => {
  it.each([
    [0, [0, 1]], [1, [0, 1]], [4, [0, 1, 2, 3, 4]], [7, [0, 2, 4, 6, 8]], [23, [0, 5, 10, 15, 20, 25]], [286, [0, 100, 200, 300]], [5000, [0, 1000, 2000, 3000, 4000, 5000]],
  ])('reach up to %i in round steps', (largest, ticks) => expect(axisTicks(largest)).toEqual(ticks))
})

describe('a long period', () => {
  it.each([[8, 8], [31, 31], [32, 5], [90, 13], [366, 12], [1100, 12], [20_000, 31]])('of %i days has %i positions that add up to it', (count, positions) => {
    const { labels, series } = marketChart(days(count))
    expect(labels).toHaveLength(positions)
    expect(series[0].values.reduce((sum, value) => sum + value, 0)).toBe(count)
    expect(Math.max(...series[0].values) - Math.min(...series[0].values)).toBeLessThanOrEqual(1)
  })

  it('says from when to when', () => expect(marketChart(days(366)).titles![0]).toBe('1 至 31'))
})

it('a chart is drawn within its frame, also of a single day, of none and of strange labels', () => {
  const series = [{ name: '分享', color: '#000', values: [3] }]
  const chart = { labels: ['<&'], series }
  const { x, positionAt } = layOutChart(chart)
  expect([positionAt(-50), positionAt(x(0)), positionAt(9999)]).toEqual([0, 0, 0])
  expect(drawChart('column', chart)).toContain('&#60;&#38;')
  expect(drawChart('line', { labels: [], series: [{ ...series[0], values: [] }] })).not.toMatch(/NaN|Infinity/)
  expect(drawChart('line', { labels: [null], series })).not.toMatch(/NaN|Infinity|null/)
})
