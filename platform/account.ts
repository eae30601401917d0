import type { Platform } from './server'

/** For tests: an account with its calls, made as the app makes them. Each answers with the whole reply. */
export function account({ origin, world: { organisation } }: Platform, phone: string) {
  const session = organisation.signIn(organisation.userByPhone(phone)!)
  const headers = { cid: '776229', authorization: session.token, 'content-type': 'application/json' }
  const call = async (path: string, init: RequestInit) => (await fetch(`${origin}/prod-api/api/${path}`, { ...init, headers })).json()
  return {
    id: organisation.memberOf(session)!.id,
    token: session.token,
    read: (path: string, query: object = {}) => call(`${path}?${new URLSearchParams(query as Record<string, string>)}`, {}),
    send: (path: string, body: object = {}) => call(path, { method: 'POST', body: JSON.stringify(body) }),
  }
}

/** What a reply brought, or what the refusal says. */
export const outcome = async (reply: ReturnType<ReturnType<typeof account>['send']>) => {
  const { code, msg, data } = await reply
  return code === 200 ? data : msg
}
