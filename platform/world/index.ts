import { createOrganisation } from './organisation'
import { createPlaces } from './places'

/** All that the platform knows, in memory: each part a set of plain records that one area of the API works on. */
export function createWorld() {
  const places = createPlaces()
  const organisation = createOrganisation()
  return { places, organisation }
}

export type World = ReturnType<typeof createWorld>
