/*
 * Lets a user look up a company by its code, apply to join or found one, and leave it, and lets a
 * member read and update details of their own company. Joining and founding go through
 * applications: the endpoints here hand a request to that store, and the user can then list it,
 * cancel it or, if it was an invitation, answer it. The two lookup helpers throw a Refusal instead
 * of returning nothing, so the handlers use their results unchecked.
 */
import { type Api, Refusal } from '../api'
import { companyTypes, FOUNDER } from '../world/organisation'
import type { World } from '../world'

/** The companies of a user: finding, joining, creating and leaving one. */
export function companyArea(api: Api, { organisation, applications, places, files, notices }: World): void {
  // Both sides are compared as text and the input is trimmed, so 1024 and " 1024 " find the same
  // company.
  const companyByCode = (code: unknown) => {
    const company = organisation.companies.find((each) => each.companyCode === String(code ?? '').trim())
    if (!company) throw new Refusal('公司不存在，请检查企业编号')
    return company
  }
  // The id comes from the request, so the owner is compared here; without that, knowing an id
  // would be enough to cancel or accept another user's application.
  const ownApplication = (userId: string, id: unknown) => {
    const application = applications.waiting(id)
    if (application.userId !== userId) throw new Refusal('申请不存在')
    return application
  }

  api.post('/api/vorar/org/listMyCompanyOrgRole', ({ user }) => organisation.companiesOf(user.id))
  api.post('/api/vorar/org/getMyCompanyUser', ({ member }) => organisation.memberRecord(member))

  // The handler doesn't ask for a membership, so it picks five fields instead of answering with
  // the whole company.
  api.post('/api/vorar/org/getCompany', ({ input }) => {
    const { companyId, companyCode, companyName, companyShortName, registeredAddress } = companyByCode(input.companyCode)
    return { companyId, companyCode, companyName, companyShortName, registeredAddress }
  })
  api.post('/api/vorar/org/submitJoinCompanyApply', ({ input, user }) => void applications.join(user, companyByCode(input.companyCode)))

  // The equality splits the applications in two: with `creation` true just CREATE_COMPANY passes,
  // with false every other type, invitations included.
  const listOf = (userId: string, creation: boolean) =>
    applications.list((each) => each.userId === userId && (each.approvalType === 'CREATE_COMPANY') === creation).map(applications.record)
  api.post('/api/vorar/org/listJoinCompanyApply', ({ user }) => listOf(user.id, false))
  api.post('/api/vorar/org/listCreateCompanyApply', ({ user }) => listOf(user.id, true))

  api.post('/api/agent/org/sendMsgForJoinCompany', ({ input, user }) => {
    const application = ownApplication(user.id, input.id)
    notices.addForManagers(application.companyId, `SYS_${application.id}`)
  })
  // `void` keeps the assigned 'CANCEL' from becoming the answer.
  api.post('/api/agent/org/cancelJoinCompanyApply', ({ input, user }) => void (ownApplication(user.id, input.id).approvalStatus = 'CANCEL'))
  // The applicant may decide an invitation alone; without the type check they could approve their
  // own request to join.
  api.post('/api/agent/org/confirmInviteJoinCompanyApply', ({ input, user }) => {
    if (ownApplication(user.id, input.id).approvalType !== 'INVITE_JOIN_COMPANY') throw new Refusal('该申请由公司审核')
    applications.decide(input.id, input.approvalStatus)
  })

  api.post('/api/vorar/org/createCompany', ({ input, user }) => {
    if (!user.realName) throw new Refusal('用户还未实名')
    const { companyName, companyShortName, registeredAddress, licenceNo = '', companyType = 'DECORATION_AGENT' } = input
    if (!companyName || !companyShortName || !registeredAddress) throw new Refusal('请填写完整的公司信息')
    const city = places.city(input.cityId)
    if (!city) throw new Refusal('请选择公司所属城市')
    // The type must be a key of `companyTypes`, whose labels getCompanyInfo4Join shows later.
    if (!companyTypes[companyType]) throw new Refusal('公司类型不正确')
    if (!files.take(input.licencePic).length) throw new Refusal('请上传营业执照')
    if (organisation.companies.some((each) => each.companyName === companyName)) throw new Refusal('该公司已存在')
    // `companyId` is empty because the company doesn't exist yet; what is needed to found it
    // travels in `form`.
    applications.add({
      approvalType: 'CREATE_COMPANY', userId: user.id, companyId: '',
      form: { companyName, companyShortName, registeredAddress, licenceNo, companyType, cityId: city.id },
    })
  })

  // Without an id, or with null, the company of the session is left.
  api.post('/api/vorar/org/exitCompany', ({ input, session, user }) => {
    const member = organisation.memberIn(user.id, input.id ?? session.companyId)
    if (!member) throw new Refusal('您不是该公司的成员')
    organisation.leave(member)
  })

  api.post('/api/agent/orgManager/getCompanyInfo4Join', ({ member }) => {
    const company = organisation.company(member.companyId)!
    const members = organisation.membersOf(company.companyId)
    const owner = members.find((each) => each.roleId === FOUNDER)
    // The spread comes first so that the URL replaces the stored avatar. The owner's name is
    // undefined if no member has the founder's role.
    return {
      ...company, companyAvatar: files.url(company.companyAvatar), companyTypeName: companyTypes[company.companyType],
      companyOwnerName: owner && organisation.user(owner.userId)?.realName, memberNum: members.length,
    }
  })

  api.get('/api/vorar/org/getCompanyWxChatCode', ({ input }) => {
    // An unknown company and one without pictures both end as an empty list, and so as null.
    const pictures = organisation.company(input.id)?.wxChatImgList ?? []
    return pictures.length ? { imgStrList: files.records(pictures) } : null
  })
  api.post('/api/vorar/org/uploadCompanyWxChatCode', ({ input, member }) => {
    // Must precede the write, which replaces the whole list of pictures.
    organisation.assertManager(member)
    organisation.company(member.companyId)!.wxChatImgList = files.take(input.imgStrList)
  })
}
