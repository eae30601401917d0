/*
 * Builds the whole platform in one process: a Fastify server, a new world of records, and the
 * areas that answer calls from it. Start-up runs from plugins and body parsers through the world
 * and its endpoints to listening, which comes last because it yields the address. `world`,
 * `faults` and `problems` are handed both to the handlers and to the caller, and so a test can
 * read records, order failures and see which calls went wrong.
 */
import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import multipart from '@fastify/multipart'
import serveFiles from '@fastify/static'
import websocket from '@fastify/websocket'
import Fastify from 'fastify'
import { createApi, PREFIX } from './api'
import { accountArea } from './areas/account'
import { activitiesArea } from './areas/activities'
import { camerasArea } from './areas/cameras'
import { assistantArea } from './areas/assistant'
import { commonArea } from './areas/common'
import { companyArea } from './areas/company'
import { companyCardArea } from './areas/companyCard'
import { companyVideosArea } from './areas/companyVideos'
import { contactArea } from './areas/contact'
import { contractsArea } from './areas/contracts'
import { consignmentHousesArea } from './areas/consignmentHouses'
import { coursewareArea } from './areas/courseware'
import { customersArea } from './areas/customers'
import { dealsArea } from './areas/deals'
import { demandsArea } from './areas/demands'
import { developmentsArea } from './areas/developments'
import { esignArea } from './areas/esign'
import { expensesArea } from './areas/expenses'
import { filesArea } from './areas/files'
import { housesArea } from './areas/houses'
import { locksArea } from './areas/locks'
import { marketingNotesArea } from './areas/marketingNotes'
import { membersArea } from './areas/members'
import { messageArea } from './areas/message'
import { momentsArea } from './areas/moments'
import { noticesArea } from './areas/notices'
import { panoramaArea } from './areas/panorama'
import { profileArea } from './areas/profile'
import { quotationsArea } from './areas/quotations'
import { recommendationsArea } from './areas/recommendations'
import { renovationArea } from './areas/renovation'
import { reportArea } from './areas/report'
import { savedFormsArea } from './areas/savedForms'
import { schoolsArea } from './areas/schools'
import { signingPages } from './areas/signingPages'
import { storesArea } from './areas/stores'
import { teamArea } from './areas/team'
import { unlockApplicationsArea } from './areas/unlockApplications'
import { villagesArea } from './areas/villages'
import { visitorsArea } from './areas/visitors'
import { workspaceArea } from './areas/workspace'
import { cameraPlayer } from './cameraPlayer'
import { chatSocket } from './chatSocket'
import { Faults } from './faults'
import { createWorld } from './world'

/**
 * Each entry is a function that is called once per platform with the api and the world. An area
 * that is imported but missing here is not set up.
 */
const areas = [
  accountArea,
  profileArea,
  companyArea,
  membersArea,
  storesArea,
  teamArea,
  commonArea,
  filesArea,
  panoramaArea,
  noticesArea,
  messageArea,
  momentsArea,
  assistantArea,
  contactArea,
  reportArea,
  housesArea,
  contractsArea,
  coursewareArea,
  renovationArea,
  consignmentHousesArea,
  locksArea,
  unlockApplicationsArea,
  camerasArea,
  recommendationsArea,
  developmentsArea,
  villagesArea,
  schoolsArea,
  workspaceArea,
  customersArea,
  visitorsArea,
  demandsArea,
  quotationsArea,
  savedFormsArea,
  companyCardArea,
  marketingNotesArea,
  companyVideosArea,
  dealsArea,
  expensesArea,
  esignArea,
  activitiesArea,
  signingPages,
]

interface PlatformOptions {
  /** 0 takes a free port. */
  port?: number
  /** The folder of the built app, served from the same origin. */
  app?: string
}

/** The local platform. Tests start one each, look into its records and tell it to fail. */
export async function startPlatform({ port = 0, app: appFolder }: PlatformOptions = {}) {
  // The limit is 64 MiB, or 67,108,864 bytes, instead of Fastify's default of 1 MiB; the next line
  // allows the same for each file of a form. Closing also ends connections that clients keep open,
  // so `close` doesn't wait for them.
  const app = Fastify({ bodyLimit: 64 * 1024 * 1024, forceCloseConnections: true })
  await app.register(multipart, { limits: { fileSize: 64 * 1024 * 1024 } })
  // Has to be registered before any websocket route, because the plugin hooks into the adding of
  // routes.
  await app.register(websocket)
  // A folder that doesn't exist is passed over, so the platform also starts without a built app.
  if (appFolder && existsSync(appFolder)) await app.register(serveFiles, { root: resolve(appFolder) })
  // Some calls name a JSON body and send none.
  app.addContentTypeParser('application/json', { parseAs: 'string' }, async (_: unknown, body: string | Buffer) => (body.length ? JSON.parse(String(body)) : {}))
  // All values arrive as text, and of a repeated name the last one counts: `a=1&a=2` gives `{ a:
  // '2' }`.
  app.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, async (_: unknown, body: string | Buffer) =>
    Object.fromEntries(new URLSearchParams(String(body))))

  const world = createWorld()
  const faults = new Faults()
  /** Calls of endpoints that don't exist, and handlers that crashed. A test that cares expects none. */
  const problems: string[] = []
  const api = createApi(app, world, faults, problems)
  // Areas get the world of this call, so platforms started side by side are each given their own.
  for (const area of areas) area(api, world)
  chatSocket(app, world, faults, problems)
  cameraPlayer(app, faults)

  app.setNotFoundHandler((request, reply) => {
    const message = `${request.method} ${request.url.split('?')[0]} is not an endpoint of the platform`
    // Only paths under the prefix count as problems. Another missing path, such as an icon that
    // the browser asks for, gets the same 404 but doesn't fail a test that expects no problems.
    if (request.url.startsWith(PREFIX)) {
      problems.push(message)
      console.error(message)
    }
    void reply.status(404).send({ code: 404, msg: message })
  })

  const origin = await app.listen({ port, host: '127.0.0.1' })
  // With port 0 the system picks the port, so the origin is known only after listening. The files
  // learn it here, since addresses given out for them have to be complete.
  world.files.origin = origin
  // These are the live objects, not copies: a fault added by a test works on the running server.
  return { origin, world, faults, problems, close: () => app.close() }
}

/**
 * Taken from the return value, so a member added there is in the type at once.
 */
export type Platform = Awaited<ReturnType<typeof startPlatform>>
