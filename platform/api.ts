import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import type { Faults } from './faults'
import type { Member, Session, User } from './world/organisation'
import type { World } from './world'

/** What a request brings: the query of a GET, the body of a POST. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the platform reads whatever the app sends
export type Input = Record<string, any>

export interface Call {
  input: Input
  /** The query, also of a POST. */
  query: Input
  /** Missing when nobody is signed in, which only an open endpoint meets. */
  session: Session
  /** Who is signed in. */
  user: User
  /** Their membership of the current company. Refuses when they have none. */
  member: Member
  request: FastifyRequest
  reply: FastifyReply
}

type Handler = (call: Call) => unknown

interface RouteOptions {
  /** Answers without a session. */
  open?: boolean
  /** The answer is the body itself, not the "data" of an envelope. */
  bare?: boolean
  /** An address that pictures, links and the map are loaded from: no session, no client number, no envelope. */
  address?: boolean
  /** Also answers pages of another origin, as those of a phone are. */
  anyOrigin?: boolean
}

/** A refusal that the user reads: thrown anywhere in a handler, it becomes the reply's "code" and "msg". */
export class Refusal extends Error {
  constructor(message: string, readonly code = 500) {
    super(message)
  }
}

export interface Api {
  get(path: string, handler: Handler, options?: RouteOptions): void
  post(path: string, handler: Handler, options?: RouteOptions): void
}

export const PREFIX = '/prod-api'

/** The numbers by which the app names itself on its different roads. */
const KNOWN_CLIENTS = ['776229', '100005', '100001', '100007']

export function tokenOf(request: FastifyRequest): string {
  const header = request.headers.authorization ?? (request.query as Input).Authorization ?? ''
  return String(header).replace(/^Bearer /, '')
}

/** A query in which lists and records travel as "name[0]" and "name[field]". */
function nestedQuery(query: Input): Input {
  const result: Input = {}
  for (const [name, value] of Object.entries(query)) {
    const [, outer, inner] = /^([a-z]\w*)\[([a-z0-9]\w*)\]$/i.exec(name) ?? []
    if (!outer) result[name] = value
    else if (/^\d+$/.test(inner)) (result[outer] ??= []).push(value)
    else (result[outer] ??= {})[inner] = value
  }
  return result
}

/** `problems` collects what no test should overlook. */
export function createApi(app: FastifyInstance, world: World, faults: Faults, problems: string[]): Api {
  const { organisation } = world

  /** Why a call gets no answer, if so. */
  const refusalOf = (request: FastifyRequest, session: Session | undefined, { open, address }: RouteOptions) => {
    if (address) return undefined
    if (!KNOWN_CLIENTS.includes(String(request.headers.cid))) return { code: 403, msg: '未知的客户端' }
    if (open) return undefined
    if (!session) return { code: 401, msg: '登录状态已过期' }
    if (organisation.userOf(session).userStatus === 'DELETED') return { code: 401, msg: '用户注销' }
    return undefined
  }

  const welcome = (reply: FastifyReply) => reply.header('access-control-allow-origin', '*').header('access-control-allow-headers', 'authorization, cid')

  const register = (method: 'GET' | 'POST', path: string, handler: Handler, options: RouteOptions = {}) => {
    // A browser asks first whether it may send the app's headers.
    if (options.anyOrigin) app.options(PREFIX + path, (_, reply) => welcome(reply).status(204).send())
    app.route({
      method,
      url: PREFIX + path,
      handler: async (request, reply) => {
        if (options.anyOrigin) void welcome(reply)
        const fault = await faults.meet(path)
        if (fault === 'drop') return faults.drop(reply)
        if (fault) return reply.status(fault.status).send(fault.body)

        const session = organisation.session(tokenOf(request))
        const refusal = refusalOf(request, session, options)
        if (refusal) return refusal
        const query = nestedQuery((request.query ?? {}) as Input)
        const call = {
          input: method === 'GET' ? query : ((request.body ?? {}) as Input),
          query, session, request, reply,
          get user() { return organisation.userOf(session!) },
          get member() {
            const member = organisation.memberOf(session!)
            if (!member) throw new Refusal('您还没有加入公司')
            return member
          },
        } as Call
        try {
          const data = await handler(call)
          if (reply.sent) return reply
          return options.bare || options.address ? data : { code: 200, msg: '操作成功', data: faults.leave(data) }
        } catch (error) {
          if (error instanceof Refusal) return { code: error.code, msg: error.message }
          problems.push(`${method} ${path}: ${error}`)
          console.error(`${method} ${path}:`, error)
          return { code: 500, msg: '系统内部错误' }
        }
      },
    })
  }
  return {
    get: (path, handler, options) => register('GET', path, handler, options),
    post: (path, handler, options) => register('POST', path, handler, options),
  }
}
