/*
 * Builds the parts of an in-memory world, wires them together and has them seeded before anyone
 * gets the result. Each part receives the parts it depends on as arguments, so the order of
 * construction is the order of dependency, and a part is never handed one that is built after it.
 * The same instances go into the dependents and into the returned object, so a change made through
 * one part is seen by the others that hold it.
 */
import { createActivities } from './activities'
import { createApplications } from './applications'
import { createCameras } from './cameras'
import { createAssistant } from './assistant'
import { createChat } from './chat'
import { createCollections } from './collections'
import { createCommunities } from './communities'
import { createCompanyCards } from './companyCards'
import { createCompanyCases } from './companyCases'
import { createCompanyVideos } from './companyVideos'
import { createContacts } from './contacts'
import { createContracts } from './contracts'
import { createCourseware } from './courseware'
import { createCustomers } from './customers'
import { createDeals } from './deals'
import { createDemands } from './demands'
import { createDevelopments } from './developments'
import { createArticles } from './documents'
import { createEsignContracts } from './esign/contracts'
import { createEsignQuota } from './esign/quota'
import { createEsignSeals } from './esign/seals'
import { createEsignTemplates } from './esign/templates'
import { createExpenses } from './expenses'
import { createFigures } from './figures'
import { createFiles } from './files'
import { createGallery } from './gallery'
import { createHouseFacts } from './houseFacts'
import { createHouseLogs } from './houseLogs'
import { createHouses } from './houses'
import { createLockKeys } from './lockKeys'
import { createLocks } from './locks'
import { createMoments } from './moments'
import { createMarketingNotes } from './marketingNotes'
import { createNeighbourhood } from './neighbourhood'
import { createNotices } from './notices'
import { createOrganisation } from './organisation'
import { createPaperNotes } from './paperNotes'
import { createPlaces } from './places'
import { createQuotations } from './quotations'
import { createRecommendations } from './recommendations'
import { createFitmentCatalogue } from './renovation/catalogue'
import { createFitmentOverview } from './renovation/overview'
import { createFitmentPlans } from './renovation/plan'
import { createFitments } from './renovation/projects'
import { createSiteWork } from './renovation/siteWork'
import { createWorkers } from './renovation/workers'
import { createSavedForms } from './savedForms'
import { createSchools } from './schools'
import { seed } from './seeds'
import { createStores } from './stores'
import { createTeam } from './team'
import { createUnlockApplications } from './unlockApplications'
import { createVerification } from './verification'
import { createVisitors } from './visitors'

/** All that the platform knows, in memory: each part a set of plain records that one area of the API works on. */
export function createWorld() {
  // The first three parts need no other part. Moving a line above something it takes would throw,
  // because a const can't be read before its declaration has run.
  const files = createFiles()
  const places = createPlaces()
  const collections = createCollections()
  // Communities and schools both take the gallery, so it precedes them; schools also take the
  // communities.
  const gallery = createGallery(files)
  const communities = createCommunities(files, places, gallery)
  const schools = createSchools(files, places, communities, gallery)
  // Most parts below take the organisation, to turn member and company ids into people and
  // companies. It has to stay above the stores and notices, which are the first to need it.
  const organisation = createOrganisation(files, places)
  const stores = createStores(files, organisation, communities)
  const notices = createNotices(organisation)
  const contacts = createContacts(files, organisation, notices)
  const applications = createApplications(organisation, notices)
  const team = createTeam(organisation, notices)
  // Facts and logs are built ahead of the houses, which use them for filtering, records and visit
  // counts. Other parts receive the same two, so they must not be created a second time.
  const houseFacts = createHouseFacts(files, places, communities)
  const houseLogs = createHouseLogs(files, organisation)
  const houses = createHouses(files, organisation, collections, houseFacts, houseLogs)
  // The dependency runs one way: locks know the houses, while a house merely holds its lock. Which
  // house a lock hangs on is found by searching the houses, so nothing has to be kept in step on
  // both sides.
  const locks = createLocks(houses, houseFacts)
  // Takes no locks, since its methods are given the lock they work on and store its id. Removing a
  // lock from locks leaves its keys here; forget is the separate call that drops them.
  const lockKeys = createLockKeys(organisation)
  const customers = createCustomers(places, communities, organisation, contacts, collections)
  const contracts = createContracts(files, organisation, houses)
  const fitmentCatalogue = createFitmentCatalogue()
  // Begins the chain of renovation parts: the plans need the projects and the catalogue, site work
  // and workers need the plans, and the overview needs the site work. The catalogue is shared, so
  // projects and plans draw on the same one.
  const fitments = createFitments(files, organisation, houses, houseFacts, fitmentCatalogue)
  const cameras = createCameras(fitments, houses, houseFacts)
  const unlockApplications = createUnlockApplications(organisation, houses, houseFacts)
  const fitmentPlans = createFitmentPlans(fitments, fitmentCatalogue)
  const siteWork = createSiteWork(files, contacts, fitments, fitmentPlans)
  const workers = createWorkers(contacts, fitments, fitmentPlans)
  const fitmentOverview = createFitmentOverview(fitments, siteWork)
  const recommendations = createRecommendations(organisation, team, houses, houseFacts, notices)
  const developments = createDevelopments(files, places, organisation, collections)
  const neighbourhood = createNeighbourhood(communities, schools)
  // Relies on the customers built further up, besides houses and their facts.
  const demands = createDemands(contacts, places, communities, houses, houseFacts, customers)
  const quotations = createQuotations(communities, places, contacts)
  const savedForms = createSavedForms(organisation)
  const companyCases = createCompanyCases(files)
  const companyVideos = createCompanyVideos(files, organisation)
  // Cases and videos come first because the cards take both.
  const companyCards = createCompanyCards(files, organisation, companyCases, companyVideos)
  const visitors = createVisitors(organisation, stores, places, communities, schools, houses, contacts, collections, team)
  // Has to follow visitors, team and recommendations, all of which it is given along with the
  // houses and their logs.
  const figures = createFigures(organisation, houses, houseLogs, visitors, team, recommendations)
  const deals = createDeals(files, organisation, houses, contracts)
  const expenses = createExpenses(files, organisation, houses, fitments)
  const esignTemplates = createEsignTemplates(files)
  const esignQuota = createEsignQuota()
  const esignSeals = createEsignSeals(files, organisation)
  // The last of the signing parts, as it takes templates, quota and seals, and also the deals and
  // contracts from above.
  const esignContracts = createEsignContracts(files, organisation, esignTemplates, deals, contracts, esignQuota, esignSeals)
  const activities = createActivities(files, organisation, houses)
  const paperNotes = createPaperNotes(files, organisation)
  const chat = createChat(files, organisation, contacts, notices)
  const moments = createMoments(files, organisation, contacts, notices)
  const assistant = createAssistant(places, communities, houses)
  const articles = createArticles(files)
  const courseware = createCourseware(files)
  const marketingNotes = createMarketingNotes(files)
  const verification = createVerification()
  // A new part has to be listed here as well as built above: the World type is inferred from this
  // object, so a part left out can be reached neither by the seed nor by users of the world.
  const world = {
    files,
    places,
    collections,
    gallery,
    communities,
    schools,
    organisation,
    stores,
    notices,
    contacts,
    applications,
    team,
    houseFacts,
    houseLogs,
    houses,
    locks,
    lockKeys,
    unlockApplications,
    cameras,
    recommendations,
    contracts,
    fitmentCatalogue,
    fitments,
    fitmentPlans,
    siteWork,
    workers,
    fitmentOverview,
    developments,
    neighbourhood,
    customers,
    demands,
    quotations,
    savedForms,
    companyCases,
    companyVideos,
    companyCards,
    visitors,
    figures,
    deals,
    expenses,
    paperNotes,
    activities,
    esignTemplates,
    esignQuota,
    esignSeals,
    esignContracts,
    chat,
    moments,
    assistant,
    articles,
    courseware,
    marketingNotes,
    verification,
  }
  // Runs last because it is given the whole world, and its result is not used: it works by
  // changing the parts in place. Houses, locks and lock keys live in arrays made anew by each
  // createWorld call, so one world's entries don't appear in another's.
  seed(world)
  return world
}

export type World = ReturnType<typeof createWorld>
