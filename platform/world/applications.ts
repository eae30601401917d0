import { Refusal } from '../api'
import { nextId, sorted, timeText } from '../records'
import type { Notices } from './notices'
import { ADMINISTRATOR, type Company, FOUNDER, type Member, type Organisation, roles, type User } from './organisation'

export type ApprovalStatus = 'INIT' | 'PASS' | 'REJECT' | 'CANCEL'

export interface Application {
  id: string
  approvalType: 'JOIN_COMPANY' | 'INVITE_JOIN_COMPANY' | 'CREATE_COMPANY'
  userId: string
  /** The company to join; a new company has one once it is approved. */
  companyId: string
  approvalStatus: ApprovalStatus
  approvalDesc: string
  createTime: string
  /** What the founder of a new company filled in. */
  form?: Partial<Company> & Pick<Company, 'companyName' | 'companyShortName' | 'cityId'>
}

/** Where a newcomer is put. */
type Desk = Partial<Record<'orgId' | 'storeId' | 'roleId', string | null>>

/** How people come to companies: they ask to join, are invited, or ask to create one. Each waits as INIT until it is decided or taken back. */
export function createApplications(organisation: Organisation, notices: Notices) {
  const applications: Application[] = []

  const add = (fields: Omit<Application, 'id' | 'approvalStatus' | 'createTime' | 'approvalDesc'> & Partial<Application>): Application => {
    const application: Application = { approvalStatus: 'INIT', approvalDesc: '', createTime: timeText(), ...fields, id: nextId() }
    applications.push(application)
    return application
  }
  const waiting = (id: unknown): Application => {
    const application = applications.find((each) => each.id === String(id))
    if (!application) throw new Refusal('申请不存在')
    if (application.approvalStatus !== 'INIT') throw new Refusal('该申请已处理')
    return application
  }

  function placeOf(companyId: string, { orgId, storeId, roleId }: Desk): Partial<Member> {
    const place: Partial<Member> = {}
    if (orgId) place.orgId = String(orgId)
    if (storeId) place.storeId = String(storeId)
    if (roleId) place.roleId = String(roleId)
    if (place.orgId && organisation.department(place.orgId)?.companyId !== companyId) throw new Refusal('部门不存在')
    if (place.storeId && organisation.stores.find((each) => each.id === place.storeId)?.companyId !== companyId) throw new Refusal('门店不存在')
    if (place.roleId && (!roles[place.roleId] || [FOUNDER, ADMINISTRATOR].includes(place.roleId))) throw new Refusal('岗位不存在')
    return place
  }

  notices.counters.joinCompanyCount = (member) =>
    organisation.isManager(member)
      ? applications.filter(({ approvalType, approvalStatus, companyId }) =>
        approvalType === 'JOIN_COMPANY' && approvalStatus === 'INIT' && companyId === member.companyId).length
      : 0

  return {
    all: applications,
    add, waiting,
    /** Newest first. */
    list: (isWanted: (application: Application) => boolean) =>
      sorted(applications.filter(isWanted).reverse(), 'CREATE_TIME_DESC', { CREATE_TIME: (each) => each.createTime }),
    join(user: User, company: Company): Application {
      if (!user.realName) throw new Refusal('用户还未实名')
      if (!company.joinByCodeFlag) throw new Refusal('该公司未开启通过企业编号申请加入')
      if (organisation.memberIn(user.id, company.companyId)) throw new Refusal('该用户已是公司成员')
      if (applications.some((each) => each.approvalStatus === 'INIT' && each.userId === user.id && each.companyId === company.companyId)) {
        throw new Refusal('申请正在审核中，请勿重复提交')
      }
      const application = add({ approvalType: 'JOIN_COMPANY', userId: user.id, companyId: company.companyId })
      notices.addForManagers(company.companyId, `SYS_${application.id}`)
      return application
    },
    /** The decision of a manager, of the invited person, or of the platform's staff on a new company. */
    decide(id: unknown, approvalStatus: unknown, desk: Desk = {}): Application {
      if (approvalStatus !== 'PASS' && approvalStatus !== 'REJECT') throw new Refusal('审批结果不正确')
      const application = waiting(id)
      const user = organisation.user(application.userId)!
      if (approvalStatus === 'PASS' && application.form) {
        const company = organisation.addCompany(application.form)
        application.companyId = company.companyId
        organisation.addMember(user, company, { roleId: FOUNDER })
      } else if (approvalStatus === 'PASS') {
        organisation.addMember(user, organisation.company(application.companyId)!, placeOf(application.companyId, desk))
      }
      application.approvalStatus = approvalStatus
      return application
    },
    /** The application as the applicant sees it. */
    record(application: Application) {
      const company = organisation.company(application.companyId)
      const owner = company && organisation.membersOf(company.companyId).find((each) => each.roleId === FOUNDER)
      const { form, ...fields } = application
      return {
        ...fields,
        companyName: (company ?? form)?.companyName,
        registeredAddress: (company ?? form)?.registeredAddress,
        ownerName: owner && organisation.user(owner.userId)?.realName,
        ownerWorkPhone: owner?.workPhone,
      }
    },
  }
}
