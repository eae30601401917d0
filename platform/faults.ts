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

/** The switches that make the platform fail, for tests and for trying the app by hand. */
export class Faults {
  private active: Fault[] = []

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
