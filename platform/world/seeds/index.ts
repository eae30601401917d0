import type { World } from '..'
import { seedActivities } from './activities'
import { seedChat } from './chat'
import { seedCompanies } from './companies'
import { seedCompanyCard } from './companyCard'
import { seedContracts } from './contracts'
import { seedCustomers } from './customers'
import { seedDemands } from './demands'
import { seedDevices } from './devices'
import { seedEsign } from './esign'
import { seedEsignContracts } from './esignContracts'
import { seedHouses } from './houses'
import { seedLocks } from './locks'
import { seedMarketing } from './marketing'
import { seedMoments } from './moments'
import { seedMarketingNotes } from './marketingNotes'
import { seedRenovation } from './renovation'
import { seedScoringStandards } from './scoringStandards'
import { seedSheets } from './sheets'

/** In this order: each may build on the records of those above it. */
const seeds = [
  seedCompanies,
  seedHouses,
  seedContracts,
  seedChat,
  seedCustomers,
  seedDemands,
  seedLocks,
  seedMarketing,
  seedCompanyCard,
  seedScoringStandards,
  seedRenovation,
  seedDevices,
  seedSheets,
  seedEsign,
  seedEsignContracts,
  seedMoments,
  seedActivities,
  seedMarketingNotes,
]

export function seed(world: World): void {
  for (const fill of seeds) fill(world)
}
