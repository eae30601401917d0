import { type Api, Refusal, tokenOf } from '../api'
import type { User } from '../world/organisation'
import type { World } from '../world'

const PASSWORD_RULE = /^[\x21-\x7e]{6,18}$/

/** Signing in and out, registration, passwords, and the company of the session. */
export function accountArea(api: Api, world: World): void {
  const { organisation, verification } = world

  const reply = (user: User) => {
    const session = organisation.signIn(user)
    return { token: session.token, user: organisation.userRecord(session) }
  }
  const assertPassword = (password: unknown, again: unknown) => {
    if (!PASSWORD_RULE.test(String(password))) throw new Refusal('密码必须是6-18位英文字母、数字、符号或组合。')
    if (password !== again) throw new Refusal('两次密码不一致')
  }
  const known = (phone: unknown): User => {
    const user = organisation.userByPhone(phone)
    if (!user) throw new Refusal('该手机号尚未注册')
    return user
  }

  api.get('/api/vorar/common/puzzle', () => verification.newPuzzle(), { open: true })
  api.post('/api/vorar/common/checkPuzzle', ({ input }) => ({ captchaVerification: verification.answerPuzzle(input.id, input.x) }), { open: true })

  /** An SMS of one purpose: a fresh puzzle, a real phone number, and whatever `check` demands of it. */
  const sms = (path: string, purpose: string, check?: (phone: string) => unknown, options = { open: true }) =>
    api.post(path, ({ input }) => {
      verification.takeProof(input.captcha)
      if (!/^1\d{10}$/.test(String(input.phone))) throw new Refusal('请输入正确的11位手机号码')
      check?.(String(input.phone))
      verification.send(String(input.phone), purpose)
    }, options)

  sms('/api/vorar/org/sendSmsForLogin', '登录', known)
  sms('/api/vorar/org/sendSmsForResetPwd', '重置密码', known)
  sms('/api/vorar/org/sendSmsForRegister', '注册', (phone) => {
    if (organisation.userByPhone(phone)) throw new Refusal('该手机号已被注册，您可以尝试找回密码')
  })
  sms('/api/agent/center/sendSmsForBindPhone', '更换手机号', undefined, { open: false })
  sms('/api/agent/center/sendSmsForUpdateWorkPhone', '业务手机号', undefined, { open: false })
  sms('/api/agent/center/sendSmsForVerifyPersonIdentity', '实名认证', undefined, { open: false })

  api.post('/api/vorar/org/loginByPwd', ({ input }) => {
    const user = organisation.userByPhone(input.phone)
    if (!user?.password || user.password !== input.password) throw new Refusal('账号或密码错误')
    return reply(user)
  }, { open: true })

  api.post('/api/vorar/org/loginBySms', ({ input }) => {
    verification.use(input.phone, '登录', input.code)
    return reply(known(input.phone))
  }, { open: true })

  // The code of the app's stand-in for WeChat is the WeChat account itself; Apple names its account by an open id.
  const doors = [['WxOAuth2', 'wechatId', 'code'], ['Apple', 'appleId', 'openId']] as const
  for (const [name, key, field] of doors) {
    api.post(`/api/vorar/org/loginBy${name}`, ({ input }) => {
      const id = String(input[field] ?? '')
      if (!id) throw new Refusal('授权失败，请重试')
      const user = organisation.users.find((each) => each[key] === id)
      return user ? reply(user) : { token: organisation.greetStranger({ key, id }) }
    }, { open: true })

    api.post(`/api/vorar/org/registerBy${name}`, ({ input, request }) => {
      const stranger = organisation.stranger(tokenOf(request))
      if (stranger?.key !== key) throw new Refusal('授权已失效，请重新登录')
      verification.use(input.phone, '注册', input.code)
      return reply(organisation.addUser(String(input.phone), '', { [key]: stranger.id }))
    }, { open: true })

    api.post(`/api/agent/center/bind${name === 'Apple' ? 'Apple' : 'WechatByWxOAuth2'}`, ({ input, user }) => {
      const id = String(input[field] ?? '')
      if (!id || organisation.users.some((each) => each !== user && each[key] === id)) throw new Refusal('该账号已绑定其他用户')
      user[key] = id
    })
  }

  api.post('/api/vorar/org/checkSmsForResetPwd', ({ input }) => void verification.check(input.phone, '重置密码', input.code), { open: true })

  api.post('/api/vorar/org/resetPwd', ({ input }) => {
    assertPassword(input.password, input.passwordCheck)
    verification.use(input.phone, '重置密码', input.code)
    known(input.phone).password = input.password
  }, { open: true })

  api.post('/api/agent/org/modifyPwd', ({ input, user }) => {
    if (input.oldPassword !== user.password) throw new Refusal('原密码错误')
    assertPassword(input.newPassword, input.rePassword)
    user.password = input.newPassword
  })

  api.get('/api/vorar/org/logout', ({ input, session }) => {
    organisation.pushClients.delete(String(input.pushClientId))
    if (session) organisation.endSession(session.token)
  }, { open: true })

  api.get('/api/agent/org/getLoginUser', ({ session }) => ({ user: organisation.userRecord(session) }))

  api.post('/api/vorar/org/switchCompany', ({ input, session, user }) => {
    const member = organisation.memberIn(user.id, input.companyId)
    if (!member) throw new Refusal('您不是该公司的成员')
    session.companyId = member.companyId
    return organisation.userRecord(session)
  })
}
