/**
 * Settings of this build. A deployment changes them through the environment (see `.env.example`),
 * never in the code.
 */
const environment = import.meta.env

/** In the browser the app is served by its platform; a phone needs the whole address. */
const baseUrl = environment?.VITE_PLATFORM_URL || '/prod-api'

export const config = {
  /** Shown to the user wherever the app names itself. */
  name: 'TessaroAPP',
  /** Every path of `src/api` is appended to this address. No slash at its end. */
  baseUrl,
  /** Uploads, and stored files given as a bare path. */
  uploadUrl: baseUrl,
  /** The map vendor's web service that turns a position into a place. */
  geocodeUrl: environment?.VITE_GEOCODE_URL || `${baseUrl}/map`,
  geocodeKey: environment?.VITE_GEOCODE_KEY || '',
  /** The client whose posters use the second theme. */
  specialClientAgent: environment?.VITE_SPECIAL_CLIENT_AGENT || '',
} as const
