/**
 * Mainland maps don't use the satellites' coordinates (WGS-84): the app, its platform and the phone's map speak
 * GCJ-02, and some records come from a vendor with a system of its own (BD-09). The formulas are the published ones.
 */

const EQUATORIAL_RADIUS = 6378245
const ECCENTRICITY_SQUARED = 0.006693421622965943
const BD_ANGLE = (Math.PI * 3000) / 180

const { PI, abs, atan2, cos, hypot, sin, sqrt } = Math

function isOutsideChina(latitude: number, longitude: number): boolean {
  return longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271
}

/** The part of the shift that both axes share, then one long and one short wave along `along`. */
function waves(x: number, along: number, [first, second]: [number, number]): number {
  const shared = 20 * sin(6 * x * PI) + 20 * sin(2 * x * PI)
  const short = 20 * sin(along * PI) + 40 * sin((along / 3) * PI)
  const long = first * sin((along / 12) * PI) + second * sin((along / 30) * PI)
  return ((shared + short + long) * 2) / 3
}

export function transformFromWGSToGCJ(latitude: number, longitude: number): { latitude: number; longitude: number } {
  if (isOutsideChina(latitude, longitude)) return { latitude, longitude }

  const x = longitude - 105
  const y = latitude - 35
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x)) + waves(x, y, [160, 320])
  const east = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x)) + waves(x, x, [150, 300])

  const angle = (latitude / 180) * PI
  const flattening = 1 - ECCENTRICITY_SQUARED * sin(angle) ** 2
  const meridianRadius = (EQUATORIAL_RADIUS * (1 - ECCENTRICITY_SQUARED)) / flattening ** 1.5
  const parallelRadius = (EQUATORIAL_RADIUS / sqrt(flattening)) * cos(angle)
  return {
    latitude: latitude + (north * 180) / (meridianRadius * PI),
    longitude: longitude + (east * 180) / (parallelRadius * PI),
  }
}

/** BD-09 to GCJ-02. */
export function BMapTransqqMap(lng: number, lat: number): { lon: number; lat: number } {
  const x = lng - 0.0065
  const y = lat - 0.006
  const distance = hypot(x, y) - 0.00002 * sin(y * BD_ANGLE)
  const direction = atan2(y, x) - 0.000003 * cos(x * BD_ANGLE)
  return { lon: distance * cos(direction), lat: distance * sin(direction) }
}
