import type { FastifyReply } from 'fastify'

export interface Fault {
  /** The path of an endpoint, a beginning of it, or its last word alone: "switchCompany". */
  path: string
  /**
   * refuse: an ordinary refusal with a message · unauthorized: the session has expired · error: HTTP 500
   * without an envelope · slow: the answer comes after `delay` · drop: the connection breaks off.
   */
  kind: 'refuse' | 'unauthorized' | 'error' | 'slow' | 'drop'
  message?: string
  /** Milliseconds, for "slow". */
  delay?: number
  /** How many calls it meets; without it, all of them. */
  times?: number
}

interface Answer {
  status: number
  body: object | string
}

/** What the real platform may send as `null` where it has nothing: the whole record of a reply, or a kind of value in it. */
export type Missing = 'data' | 'lists' | 'texts' | 'numbers'

const isMissing: Record<Exclude<Missing, 'data'>, (value: unknown) => boolean> = {
  lists: Array.isArray,
  texts: (value) => typeof value === 'string',
  numbers: (value) => typeof value === 'number',
}

/** What records are told apart by and what the app decides by is always there; so is each entry of a list. */
const isAlwaysThere = (name: string) => /^\d*$|(id|code|type|status|state|flag)$/i.test(name)

/** The switches that make the platform fail, for tests and for trying the app by hand. */
export class Faults {
  private active: Fault[] = []
  /** All replies lack this. */
  missing?: Missing

  /** The record of a reply as it leaves. */
  leave(data: unknown = null): unknown {
    const { missing } = this
    if (!missing) return data
    if (missing === 'data') return null
    return JSON.parse(JSON.stringify(data, (name, value) => (isMissing[missing](value) && !isAlwaysThere(name) ? null : value)))
  }

  add(fault: Fault): void {
    this.active.push({ ...fault })
  }

  clear(): void {
    this.active = []
  }

  async meet(path: string): Promise<Answer | 'drop' | undefined> {
    const fault = this.active.find((each) => each.times !== 0 && (path.startsWith(each.path) || path.endsWith(`/${each.path}`)))
    if (!fault) return undefined
    if (fault.times !== undefined) fault.times -= 1
    switch (fault.kind) {
      case 'refuse':
        return { status: 200, body: { code: 500, msg: fault.message ?? '操作失败，请稍后再试' } }
      case 'unauthorized':
        return { status: 200, body: { code: 401, msg: fault.message ?? '登录状态已过期' } }
      case 'error':
        return { status: 500, body: 'Internal Server Error' }
      case 'slow':
        await new Promise((resolve) => setTimeout(resolve, fault.delay ?? 3000))
        return undefined
      case 'drop':
        return 'drop'
    }
  }

  /** Breaks off in the middle of the answer: a browser quietly sends a call again whose connection broke before it. */
  drop(reply: FastifyReply): void {
    reply.hijack()
    reply.raw.writeHead(200, { 'content-length': 100 })
    reply.raw.write('{', () => reply.raw.destroy())
  }
}
