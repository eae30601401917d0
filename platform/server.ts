import { existsSync } from 'node:fs'
import multipart from '@fastify/multipart'
import serveFiles from '@fastify/static'
import websocket from '@fastify/websocket'
import Fastify from 'fastify'
import { createApi, PREFIX } from './api'
import { accountArea } from './areas/account'
import { Faults } from './faults'
import { createWorld } from './world'

interface PlatformOptions {
  /** 0 takes a free port. */
  port?: number
  /** The folder of the built app, served from the same origin. */
  app?: string
}

/** The local platform. Tests start one each, look into its records and tell it to fail. */
export async function startPlatform({ port = 0, app: appFolder }: PlatformOptions = {}) {
  const app = Fastify({ bodyLimit: 64 * 1024 * 1024, forceCloseConnections: true })
  await app.register(multipart, { limits: { fileSize: 64 * 1024 * 1024 } })
  await app.register(websocket)
  if (appFolder && existsSync(appFolder)) await app.register(serveFiles, { root: appFolder })

  const world = createWorld()
  const faults = new Faults()
  const api = createApi(app, world, faults)
  for (const area of [accountArea]) area(api, world)

  app.setNotFoundHandler((request, reply) => {
    const message = `${request.method} ${request.url.split('?')[0]} is not an endpoint of the platform`
    if (request.url.startsWith(PREFIX)) console.error(message)
    void reply.status(404).send({ code: 404, msg: message })
  })

  const origin = await app.listen({ port, host: '127.0.0.1' })
  return { origin, world, faults, close: () => app.close() }
}

export type Platform = Awaited<ReturnType<typeof startPlatform>>
