import { type Api, Refusal } from '../api'
import type { User } from '../world/organisation'
import type { World } from '../world'

/** Signing in and out, and the company of the session. */
export function accountArea(api: Api, world: World): void {
  const { organisation } = world

  const reply = (user: User) => {
    const session = organisation.signIn(user)
    return { token: session.token, user: organisation.userRecord(session) }
  }

  api.post('/api/vorar/org/loginByPwd', ({ input }) => {
    const user = organisation.users.find((each) => each.phone === input.phone)
    if (!user || user.password !== input.password) throw new Refusal('账号或密码错误')
    return reply(user)
  }, { open: true })

  api.get('/api/vorar/org/logout', ({ session }) => {
    if (session) organisation.endSession(session.token)
  }, { open: true })

  api.post('/api/vorar/org/switchCompany', ({ input, session, user }) => {
    const member = organisation.members.find((each) => each.userId === user.id && each.companyId === String(input.companyId))
    if (!member) throw new Refusal('您不是该公司的成员')
    session.companyId = member.companyId
    return organisation.userRecord(session)
  })
}
