import type { World } from '..'
import { seedChat } from './chat'
import { seedCompanies } from './companies'
import { seedContracts } from './contracts'
import { seedCustomers } from './customers'
import { seedDemands } from './demands'
import { seedDevices } from './devices'
import { seedEsign } from './esign'
import { seedEsignContracts } from './esignContracts'
import { seedHouses } from './houses'
import { seedLocks } from './locks'
import { seedMarketing } from './marketing'
import { seedRenovation } from './renovation'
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
  seedRenovation,
  seedDevices,
  seedSheets,
  seedEsign,
  seedEsignContracts,
]

export function seed(world: World): void {
  for (const fill of seeds) fill(world)
}
