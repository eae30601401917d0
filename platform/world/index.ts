import { createApplications } from './applications'
import { createCollections } from './collections'
import { createCommunities } from './communities'
import { createArticles } from './documents'
import { createFiles } from './files'
import { createNotices } from './notices'
import { createOrganisation } from './organisation'
import { createPlaces } from './places'
import { seed } from './seed'
import { createStores } from './stores'
import { createTeam } from './team'
import { createVerification } from './verification'

/** All that the platform knows, in memory: each part a set of plain records that one area of the API works on. */
export function createWorld() {
  const files = createFiles()
  const places = createPlaces()
  const communities = createCommunities(files, places)
  const organisation = createOrganisation(files, places)
  const stores = createStores(files, organisation, communities)
  const notices = createNotices(organisation)
  const applications = createApplications(organisation, notices)
  const team = createTeam(organisation, notices)
  const world = {
    files, places, communities, organisation, stores, notices, applications, team,
    articles: createArticles(files), collections: createCollections(), verification: createVerification(),
  }
  seed(world)
  return world
}

export type World = ReturnType<typeof createWorld>
