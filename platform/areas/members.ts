/*
 * Manages the people of a company: its tree of departments, its members and administrators, and
 * the requests to join. Two lookups, for a colleague and for a department, keep the handlers to
 * the member's own company. Changes to departments and members ask for a manager first, and naming
 * or dropping administrators asks for the founder. The handlers then alter the organisation's own
 * objects and arrays in place, so the next request sees the change.
 */
import { type Api, Refusal } from '../api'
import { matches, mentions, page } from '../records'
import { ADMINISTRATOR, AGENT, type Department, FOUNDER, type Member, roles } from '../world/organisation'
import type { World } from '../world'

/**
 * A department as the app's tree shows it; a leaf has an empty list, not a missing one.
 */
interface DepartmentNode {
  id: string
  orgName: string
  subOrgList: DepartmentNode[]
}

/** The organisation of a company: departments, members, administrators and who wants to join. */
export function membersArea(api: Api, { organisation, applications, files }: World): void {
  // Someone from another company is refused just like someone who does not exist.
  const colleague = (member: Member, userId: unknown): Member => {
    const found = organisation.memberIn(userId, member.companyId)
    if (!found) throw new Refusal('该成员不存在')
    return found
  }
  const departmentOf = (member: Member, id: unknown): Department => {
    const found = organisation.department(id)
    // Covers both a department that is missing, where the company reads as undefined, and one of
    // another company.
    if (found?.companyId !== member.companyId) throw new Refusal('部门不存在')
    return found
  }
  const below = (id: string) => organisation.departments.filter((each) => each.pid === id)
  // Walks down through pid until a department has nothing below it. The links must not form a
  // ring, or this would not end.
  const tree = ({ id, orgName }: Department): DepartmentNode => ({ id, orgName, subOrgList: below(id).map(tree) })

  api.post('/api/vorar/org/listMyCompanyUser', ({ input, member }) => {
    const rows = organisation.membersOf(member.companyId).map(organisation.memberRecord)
      .filter((each) => mentions(input.keyword, each.realName, each.nickname, each.phone))
    // With a page size only the rows of that page are answered, without one all of them; either
    // way it is a bare list, not a page with a total.
    return input.pageSize ? page(rows, input).dataList : rows
  })

  api.post('/api/agent/orgManager/listOrgTree', ({ member }) => tree(organisation.rootOf(member.companyId)))
  api.post('/api/agent/orgManager/listOrgAndMember', ({ input, member }) => {
    const root = organisation.rootOf(member.companyId)
    // Without an id the list starts at the root. The answer holds the departments below the chosen
    // one, and the members who sit directly in it.
    const department = input.orgId ? departmentOf(member, input.orgId) : root
    return {
      rootOrgId: root.id,
      subOrgList: tree(department).subOrgList,
      orgUserList: organisation.membersOf(member.companyId).filter((each) => each.orgId === department.id).map(organisation.memberRecord),
    }
  })
  api.post('/api/agent/orgManager/saveOrg', ({ input, member }) => {
    organisation.assertManager(member)
    const orgName = String(input.orgName ?? '').trim()
    if (!orgName) throw new Refusal('请输入部门名称')
    // With an id this is only a rename, and pid is ignored. A new department goes under pid, or
    // under the root when none is given.
    if (input.id) departmentOf(member, input.id).orgName = orgName
    else organisation.addDepartment(member.companyId, orgName, input.pid ? departmentOf(member, input.pid).id : organisation.rootOf(member.companyId).id)
  })
  api.post('/api/agent/orgManager/delOrg', ({ input, member }) => {
    organisation.assertManager(member)
    const department = departmentOf(member, input.id)
    // The root is the department without pid. The checks that follow keep members and departments
    // from pointing at one that no longer exists.
    if (!department.pid) throw new Refusal('根目录无法删除')
    if (organisation.members.some((each) => each.orgId === department.id)) throw new Refusal('请先删除或迁移用户')
    if (below(department.id).length) throw new Refusal('请先删除或迁移子部门')
    // Removed from the shared array itself, since the other handlers read the same one.
    organisation.departments.splice(organisation.departments.indexOf(department), 1)
  })
  api.post('/api/agent/orgManager/moveMember', ({ input, member }) => {
    organisation.assertManager(member)
    const { id } = departmentOf(member, input.orgId)
    // Everyone is looked up before anyone is moved, so one unknown id refuses the request and
    // leaves them all where they were.
    const movers = (input.userIdList as unknown[]).map((userId) => colleague(member, userId))
    movers.forEach((each) => (each.orgId = id))
  })
  api.post('/api/agent/orgManager/dismissMember', ({ input, member }) => {
    organisation.assertManager(member)
    organisation.leave(colleague(member, input.userId))
  })

  // Founder and administrator are left out of the roles offered; administrators are named through
  // their own route.
  api.post('/api/agent/orgManager/listOrgRole', () =>
    Object.entries(roles).filter(([roleId]) => ![FOUNDER, ADMINISTRATOR].includes(roleId)).map(([roleId, role]) => ({ roleId, ...role })))
  api.post('/api/agent/orgManager/listAdminMember', ({ member }) => {
    const administrators = organisation.membersOf(member.companyId).filter((each) => each.roleId === ADMINISTRATOR)
    // A company without administrators gets null, not an empty list.
    return administrators.length ? administrators.map(organisation.memberRecord) : null
  })
  api.post('/api/agent/orgManager/addAdminMember', ({ input, member }) => {
    // Being a manager does not suffice here: administrators cannot name or drop one another.
    if (member.roleId !== FOUNDER) throw new Refusal('仅创建人有权限操作')
    const candidate = colleague(member, input.userId)
    if (organisation.isManager(candidate)) throw new Refusal('该成员已是管理员')
    candidate.roleId = ADMINISTRATOR
  })
  api.post('/api/agent/orgManager/delAdminMember', ({ input, member }) => {
    if (member.roleId !== FOUNDER) throw new Refusal('仅创建人有权限操作')
    const administrator = colleague(member, input.userId)
    if (administrator.roleId !== ADMINISTRATOR) throw new Refusal('该成员不是管理员')
    // The former role was not kept when the member became administrator, so the way back always
    // leads to agent.
    administrator.roleId = AGENT
  })

  api.post('/api/agent/orgManager/listJoinCompanyApply', ({ input, member }) =>
    applications
      .list((each) => each.approvalType === 'JOIN_COMPANY' && each.companyId === member.companyId && matches(input.approvalStatus, each.approvalStatus))
      .map(({ form: _, ...application }) => {
        // The form is taken out of the application before it is answered, and the applicant's
        // picture, nickname and phone are read afresh from the user.
        const { avatar, nickname, phone } = organisation.user(application.userId)!
        return { ...application, avatar: files.url(avatar), nickname, phone }
      }))
  api.post('/api/agent/orgManager/confirmJoinCompanyApply', ({ input, member }) => {
    organisation.assertManager(member)
    // Compared before anything is decided; an application to another company is refused as if it
    // did not exist.
    if (applications.waiting(input.id).companyId !== member.companyId) throw new Refusal('申请不存在')
    applications.decide(input.id, input.approvalStatus, { orgId: input.orgId, storeId: input.storeId, roleId: input.roleId })
  })
  api.post('/api/agent/org/updateCompanySetting', ({ input, member }) => {
    organisation.assertManager(member)
    // Only 1 turns joining by code on; other values, also missing or unreadable ones, turn it off.
    organisation.company(member.companyId)!.joinByCodeFlag = Number(input.joinByCodeFlag) === 1 ? 1 : 0
  })
}
