/*
 * Checks both coordinate conversions against fixed numbers, and the rectangle outside which the
 * WGS-84 shift is skipped.
 */
import { describe, expect, it } from 'vitest'
import { BMapTransqqMap, transformFromWGSToGCJ } from './coordinates'

describe('transformFromWGSToGCJ', () => {
  it.each([
    ['Shanghai', [31.1774276, 121.5272106], [31.1753040, 121.5315419]],
    ['Shenzhen', [22.543847, 113.912316], [22.5407961, 113.9171765]],
    ['Beijing', [39.911954, 116.377817], [39.9133455, 116.3840472]],
  ])('shifts a position in %s as the published transform does', (_, [latitude, longitude], [shiftedLatitude, shiftedLongitude]) => {
    const shifted = transformFromWGSToGCJ(latitude, longitude)
    // Five digits allow a difference below 0.000005 degrees, about half a metre on the ground.
    expect(shifted.latitude).toBeCloseTo(shiftedLatitude, 5)
    expect(shifted.longitude).toBeCloseTo(shiftedLongitude, 5)
  })

  it('leaves positions outside China alone, and converts those on the border', () => {
    expect(transformFromWGSToGCJ(35, 72)).toEqual({ latitude: 35, longitude: 72 })
    expect(transformFromWGSToGCJ(56, 105)).toEqual({ latitude: 56, longitude: 105 })
    // The bounds are compared strictly: 72.004 is not less than 72.004, so this position is still
    // shifted.
    expect(transformFromWGSToGCJ(35, 72.004).longitude).not.toBe(72.004)
  })
})

// Longitude comes first here, the reverse of `transformFromWGSToGCJ`.
it('converts BD-09 to GCJ-02', () => {
  const { lon, lat } = BMapTransqqMap(116.404, 39.915)
  expect(lon).toBeCloseTo(116.3976273, 6)
  expect(lat).toBeCloseTo(39.9086567, 6)
})
