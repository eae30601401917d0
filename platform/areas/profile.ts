/*
 * Lets users read and change their own profile, prove their identity and change phone numbers, and
 * look up other agents. Personal data is written to `user`, while the work phone belongs to
 * `member`, the user's place in one company. Changes that need a text message code run their other
 * tests first and write only after `verification` has accepted the code.
 */
import { type Api, Refusal } from '../api'
import { mentions, page } from '../records'
import type { User } from '../world/organisation'
import type { World } from '../world'

/**
 * Acts as the whitelist for `updateAgentInfo`. Phone, real name and identity number are left out
 * because they have routes of their own with checks.
 */
const EDITABLE = [
  'nickname', 'intro', 'wechat', 'email', 'profileNicknameShow', 'masterCompanyId',
  'profileHomepageWechatChannels', 'profileHomepageDouyin', 'profileHomepageXiaohongshu',
] as const satisfies (keyof User)[]

/**
 * Thirty days in milliseconds, to compare with `Date.now()`.
 */
const MONTH = 30 * 86_400_000

/** Eighteen characters whose last one checks the others. */
function isIdCardNo(text: string): boolean {
  if (!/^\d{17}[\dXx]$/.test(text)) return false
  const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
  // Each of the first 17 digits is multiplied by its weight. With seventeen ones the sum is 100,
  // 100 % 11 is 1, and position 1 of the string below is '0', so the last character must be 0. A
  // remainder of 2 calls for X.
  const sum = weights.reduce((total, weight, index) => total + weight * Number(text[index]), 0)
  return '10X98765432'[sum % 11] === text[17].toUpperCase()
}

/** The signed-in agent's own profile, and the cards of others. */
export function profileArea(api: Api, { organisation, verification, files }: World): void {
  const card = (companyUserId: unknown) => {
    const member = organisation.member(companyUserId)
    if (!member) throw new Refusal('该成员不存在')
    return organisation.memberRecord(member)
  }

  api.post('/api/agent/center/getAgentInfo', ({ input, session, user }) => {
    // With a `companyId` the caller's own membership there is meant, otherwise the member with the
    // given id. If neither is found, the answer falls back to the signed-in user.
    const member = input.companyId ? organisation.memberIn(user.id, input.companyId) : organisation.member(input.id)
    const { profileHomepageWechatChannels, profileHomepageDouyin, profileHomepageXiaohongshu, masterCompanyId } =
      member ? organisation.user(member.userId)! : user
    return {
      ...(member ? organisation.memberRecord(member) : organisation.userRecord(session)),
      profileHomepageWechatChannels, profileHomepageDouyin, profileHomepageXiaohongshu, masterCompanyId,
      masterCompanyName: organisation.company(masterCompanyId)?.companyName ?? '',
    }
  })

  api.post('/api/agent/center/updateAgentInfo', ({ input, user }) => {
    // An empty string is written and so clears a field; only `undefined` leaves it alone. The
    // avatar below differs: an empty one is ignored.
    for (const field of EDITABLE) if (input[field] !== undefined) Object.assign(user, { [field]: input[field] })
    if (input.avatar) user.avatar = files.idOf(String(input.avatar))
  })

  api.post('/api/agent/center/verifyPersonIdentity', ({ input, session, user }) => {
    // Upper case makes a final x and X the same number, which the search for duplicates below
    // relies on.
    const idCardNo = String(input.idCardNo ?? '').toUpperCase()
    if (!String(input.realName ?? '').trim()) throw new Refusal('请输入姓名')
    if (!isIdCardNo(idCardNo)) throw new Refusal('身份证号码不正确')
    if (organisation.users.some((each) => each !== user && each.idCardNo === idCardNo)) throw new Refusal('该身份证已认证其他账号')
    verification.use(input.phone, '实名认证', input.code)
    Object.assign(user, { realName: String(input.realName).trim(), idCardNo })
    return organisation.userRecord(session)
  })

  api.post('/api/agent/center/checkSmsForBindPhone', ({ input, user }) => {
    if (String(input.phone) !== user.phone) throw new Refusal('请输入原手机号')
    verification.check(input.phone, '更换手机号', input.code)
  })

  api.post('/api/agent/center/bindPhone', ({ input, user }) => {
    const phone = String(input.bindPhone)
    if (organisation.userByPhone(phone)) throw new Refusal('该手机号已被注册')
    // The new number's code is checked before either code is used, so a refusal here leaves the
    // old number's code unused.
    verification.check(phone, '更换手机号', input.newPhoneCode)
    verification.use(user.phone, '更换手机号', input.oldPhoneCode)
    verification.use(phone, '更换手机号', input.newPhoneCode)
    user.phone = phone
  })

  api.post('/api/agent/center/updateWorkPhone', ({ input, member }) => {
    // Changes older than the window drop out, and the write below keeps just the recent ones plus
    // the new one, so at most three times are stored. After changes on days 0, 10 and 20, a fourth
    // is refused on day 25 but possible on day 31.
    const recent = member.workPhoneChanges.filter((time) => time > Date.now() - MONTH)
    if (recent.length >= 3) throw new Refusal('一个月最多修改3次业务手机号码')
    verification.use(input.workPhone, '业务手机号', input.code)
    Object.assign(member, { workPhone: String(input.workPhone), workPhoneChanges: [...recent, Date.now()] })
  })

  api.post('/api/vorar/center/updatePushClientId', ({ input, user }) => void organisation.pushClients.set(String(input.pushClientId), user.id))

  api.get('/api/agent/agent/getAgent', ({ input }) => {
    const agent = card(input.id)
    return { ...agent, nikename: agent.nickname, sex: agent.sex ? '女' : '男' }
  })

  api.post('/api/agent/agent/listAgentByPage', ({ input }) => {
    // Records are built before filtering because the keyword is matched against their fields. The
    // search covers the members of all companies.
    const agents = organisation.members.map(organisation.memberRecord)
      .filter((each) => mentions(input.keyword, each.realName, each.nickname, each.phone, each.storeName))
    return page(agents.map((each) => ({ ...each, introduction: each.intro })), input)
  })
}
