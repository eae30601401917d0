import { createApplications } from './applications'
import { createChat } from './chat'
import { createCollections } from './collections'
import { createCommunities } from './communities'
import { createContacts } from './contacts'
import { createCustomers } from './customers'
import { createDemands } from './demands'
import { createDevelopments } from './developments'
import { createArticles } from './documents'
import { createFiles } from './files'
import { createGallery } from './gallery'
import { createHouseFacts } from './houseFacts'
import { createHouseLogs } from './houseLogs'
import { createHouses } from './houses'
import { createNeighbourhood } from './neighbourhood'
import { createNotices } from './notices'
import { createOrganisation } from './organisation'
import { createPlaces } from './places'
import { createRecommendations } from './recommendations'
import { createSchools } from './schools'
import { seed } from './seed'
import { seedChat } from './seedChat'
import { seedCustomers } from './seedCustomers'
import { seedHouses } from './seedHouses'
import { createStores } from './stores'
import { createTeam } from './team'
import { createVerification } from './verification'
import { createVisitors } from './visitors'

/** All that the platform knows, in memory: each part a set of plain records that one area of the API works on. */
export function createWorld() {
  const files = createFiles()
  const places = createPlaces()
  const collections = createCollections()
  const gallery = createGallery(files)
  const communities = createCommunities(files, places, gallery)
  const schools = createSchools(files, places, communities, gallery)
  const organisation = createOrganisation(files, places)
  const stores = createStores(files, organisation, communities)
  const notices = createNotices(organisation)
  const contacts = createContacts(files, organisation, notices)
  const applications = createApplications(organisation, notices)
  const team = createTeam(organisation, notices)
  const houseFacts = createHouseFacts(files, places, communities)
  const houseLogs = createHouseLogs(files, organisation)
  const houses = createHouses(files, organisation, collections, houseFacts, houseLogs)
  const customers = createCustomers(places, communities, organisation, contacts, collections)
  const world = {
    files, places, collections, gallery, communities, schools, organisation, stores, notices, contacts, applications, team, houses, houseLogs,
    houseFacts, recommendations: createRecommendations(organisation, team, houses, houseFacts, notices),
    developments: createDevelopments(files, places, organisation, collections),
    neighbourhood: createNeighbourhood(communities, schools),
    customers, demands: createDemands(contacts, houses, houseFacts, customers),
    visitors: createVisitors(organisation, stores, places, communities, schools, houses, contacts, collections),
    chat: createChat(files, organisation, contacts, notices), articles: createArticles(files), verification: createVerification(),
  }
  seed(world)
  seedHouses(world)
  seedChat(world)
  seedCustomers(world)
  return world
}

export type World = ReturnType<typeof createWorld>
