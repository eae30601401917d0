import { readFileSync } from 'node:fs'
import type { FastifyInstance } from 'fastify'
import type { Faults } from './faults'

/** Where the app finds the camera maker's script among its own files. */
const PATH = '/static/ezuikit/ezuikit.js'

/** The script is no part of the project: this one takes its place. */
export function cameraPlayer(app: FastifyInstance, faults: Faults): void {
  const script = readFileSync(new URL('./playerStandIn.js', import.meta.url), 'utf8')
  app.get(PATH, async (_, reply) => {
    const fault = await faults.meet(PATH)
    if (fault === 'drop') return faults.drop(reply)
    if (fault) return reply.status(fault.status).send(fault.body)
    return reply.type('text/javascript; charset=utf-8').header('cache-control', 'no-store').send(script)
  })
}
