import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import type { Faults } from './faults'
import type { Member, Session, User } from './world/organisation'
import type { World } from './world'

/** What a request brings: the query of a GET, the JSON body of a POST. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the platform reads whatever the app sends
export type Input = Record<string, any>

export interface Call {
  input: Input
  /** The query, also of a POST. */
  query: Input
  world: World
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
const KNOWN_CLIENTS = ['776229', '100005', '100001']

export function tokenOf(request: FastifyRequest): string {
  const header = request.headers.authorization ?? (request.query as Input).Authorization ?? ''
  return String(header).replace(/^Bearer /, '')
}

export function createApi(app: FastifyInstance, world: World, faults: Faults): Api {
  const register = (method: 'GET' | 'POST', path: string, handler: Handler, options: RouteOptions = {}) => {
    app.route({
      method,
      url: PREFIX + path,
      handler: async (request, reply) => {
        const fault = await faults.meet(path)
        if (fault) return reply.status(fault.status).send(fault.body)
        if (!KNOWN_CLIENTS.includes(String(request.headers.cid))) return { code: 403, msg: '未知的客户端' }

        const session = world.organisation.session(tokenOf(request))
        if (!session && !options.open) return { code: 401, msg: '登录状态已过期' }
        const query = (request.query ?? {}) as Input
        const call = {
          input: method === 'GET' ? query : ((request.body ?? {}) as Input),
          query, world, session, request, reply,
          get user() { return world.organisation.userOf(session!) },
          get member() {
            const member = world.organisation.memberOf(session!)
            if (!member) throw new Refusal('您还没有加入公司')
            return member
          },
        } as Call
        try {
          const data = await handler(call)
          if (reply.sent) return reply
          return options.bare ? data : { code: 200, msg: '操作成功', data: data ?? null }
        } catch (error) {
          if (error instanceof Refusal) return { code: error.code, msg: error.message }
          request.log.error(error)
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

/** One page of rows, as every paged list answers. */
export function page<Row>(rows: Row[], input: Input): { dataList: Row[]; totalSize: number } {
  const size = Math.max(1, Number(input.pageSize ?? input.size) || 10)
  const number = Math.max(1, Number(input.pageNo ?? input.page) || 1)
  return { dataList: rows.slice((number - 1) * size, number * size), totalSize: rows.length }
}

/** "YYYY-MM-DD HH:mm:ss", local time. */
export function timeText(time: Date | number = Date.now()): string {
  const date = new Date(time)
  const two = (value: number) => String(value).padStart(2, '0')
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-')
  return `${day} ${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`
}

let lastId = 100_000
export const nextId = (): string => String(++lastId)
