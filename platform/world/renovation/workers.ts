import { type Input, Refusal } from '../../api'
import { isSet, matches, nextId, timeText } from '../../records'
import type { ApprovalStatus } from '../applications'
import type { Contacts } from '../contacts'
import type { Member } from '../organisation'
import { type FitmentPlans, type Task, tasksOf } from './plan'
import type { Fitment, Fitments } from './projects'

const approvalNames: Record<ApprovalStatus, string> = { INIT: '待审批', PASS: '已通过', REJECT: '已拒绝', CANCEL: '已撤回' }

/** Somebody of a company's renovation team. People are named by their company-user ids throughout. */
interface Worker {
  id: string
  companyId: string
  companyUserId: string
  role: string
  /** The company's own note. */
  remark: string
  status: 'ONLINE' | 'OFFLINE' | 'BUSY'
  tags: string[]
  specialty: string
  /** Years. */
  experience: number | null
  createTime: string
}

/** A worker's place on a task, with what they were given for it. */
interface Assignment {
  id: string
  taskId: string
  companyUserId: string
  rating?: { id: string; score: number; comment: string; evaluator: string; createTime: string }
}

/** Who wants to work: on a task, or in a company's team. */
interface WorkApplication {
  id: string
  companyId: string
  /** Empty for the team. */
  taskId: string
  companyUserId: string
  approvalStatus: ApprovalStatus
  approvalDesc: string
  createTime: string
  remark: string
}

/** The people who do the renovation work. */
export function createWorkers(contacts: Contacts, fitments: Fitments, plans: FitmentPlans) {
  const team: Worker[] = []
  const assignments: Assignment[] = []
  /** Newest first. */
  const applications: WorkApplication[] = []

  const who = (companyUserId: string) => {
    const { nickname, phone, avatar } = contacts.find(companyUserId) ?? {}
    return { nickname, phone, avatar }
  }
  const onTask = (taskId: string) => assignments.filter((each) => each.taskId === taskId)
  const member = (id: unknown, { companyId }: Member): Worker => {
    const worker = team.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!worker) throw new Refusal('该施工人员不存在')
    return worker
  }
  const hire = (companyId: string, companyUserId: string, fields: Partial<Worker> = {}) => {
    if (team.some((each) => each.companyId === companyId && each.companyUserId === companyUserId)) return
    contacts.person(companyUserId)
    team.push({
      companyId, companyUserId, role: '', remark: '', status: 'ONLINE', tags: [], specialty: '', experience: null, createTime: timeText(), ...fields, id: nextId(),
    })
  }
  const assign = (taskId: string, companyUserId: string): Assignment => {
    if (onTask(taskId).some((each) => each.companyUserId === companyUserId)) throw new Refusal('该施工人已在任务中')
    const assignment: Assignment = { id: nextId(), taskId, companyUserId }
    assignments.push(assignment)
    return assignment
  }
  const apply = (fields: Pick<WorkApplication, 'companyId' | 'taskId' | 'companyUserId'> & Partial<WorkApplication>): WorkApplication => {
    const application: WorkApplication = { approvalStatus: 'INIT', approvalDesc: '', createTime: timeText(), remark: '', ...fields, id: nextId() }
    applications.unshift(application)
    return application
  }
  const application = (id: unknown, { companyId }: Member): WorkApplication => {
    const found = applications.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!found) throw new Refusal('申请不存在')
    return found
  }

  return {
    team, assignments, applications, hire, assign, apply,

    teamOf: ({ companyId }: Member) => team.filter((each) => each.companyId === companyId).map((worker) => ({
      ...worker, ...who(worker.companyUserId), taskCount: assignments.filter((each) => each.companyUserId === worker.companyUserId).length,
    })),
    note: (by: Member, id: unknown, remark: unknown) => void (member(id, by).remark = String(remark ?? '')),
    dismiss: (by: Member, id: unknown) => void team.splice(team.indexOf(member(id, by)), 1),

    onTask: (by: Member, taskId: unknown) => onTask(plans.findTask(taskId, by.companyId).task.id).map(({ id, companyUserId, rating }) =>
      ({ id, companyUserId, ...who(companyUserId), evaluationStatus: rating ? 1 : 0, evaluationId: rating?.id })),
    add(by: Member, taskId: unknown, companyUserId: unknown) {
      const { task } = plans.findTask(taskId, by.companyId)
      if (!team.some((each) => each.companyId === by.companyId && each.companyUserId === String(companyUserId))) throw new Refusal('该施工人员不在团队中')
      assign(task.id, String(companyUserId))
    },
    remove(by: Member, id: unknown) {
      const assignment = assignments.find((each) => each.id === String(id))
      if (!assignment) throw new Refusal('该施工人已不在任务中')
      plans.findTask(assignment.taskId, by.companyId)
      assignments.splice(assignments.indexOf(assignment), 1)
    },
    /** What a task's card says of its people. */
    figures({ id }: Task) {
      const people = onTask(id)
      return {
        leaderCount: people.length, evaluationStatus: people.length && people.every((each) => each.rating) ? 1 : 0,
        pendingApprovalCount: applications.filter((each) => each.taskId === id && each.approvalStatus === 'INIT').length,
      }
    },
    /** Everybody on a project's tasks, once, with their latest rating there. */
    ofProject(fitment: Fitment) {
      const tasks = new Set(tasksOf(fitment).map((each) => each.id))
      const places = assignments.filter((each) => tasks.has(each.taskId))
      return [...new Set(places.map((each) => each.companyUserId))].map((companyUserId) => {
        const rating = places.filter((each) => each.companyUserId === companyUserId).flatMap((each) => each.rating ?? [])
          .sort((one, other) => other.createTime.localeCompare(one.createTime))[0]
        return { leaderCompanyUserId: companyUserId, ...who(companyUserId), leaderScore: rating?.score, leaderComment: rating?.comment }
      })
    },

    rate(by: Member, { fitmentInfoId, workerCompanyUserId, score, comment }: Input) {
      const { task } = plans.findTask(fitmentInfoId, by.companyId)
      if (task.fitmentStatus !== 'FINISH') throw new Refusal('只能对已完成的任务进行评价')
      const assignment = onTask(task.id).find((each) => each.companyUserId === String(workerCompanyUserId))
      if (!assignment) throw new Refusal('该施工人已不在任务中')
      if (assignment.rating) throw new Refusal('该工人已评价')
      if (!(Number(score) >= 1 && Number(score) <= 5)) throw new Refusal('请选择1-5分的评分')
      assignment.rating = { id: nextId(), score: Number(score), comment: String(comment ?? ''), evaluator: by.id, createTime: timeText() }
    },
    rating(by: Member, id: unknown) {
      const assignment = assignments.find((each) => each.rating?.id === String(id))
      if (!assignment?.rating) throw new Refusal('评价信息不存在')
      plans.findTask(assignment.taskId, by.companyId)
      const [worker, evaluator] = [who(assignment.companyUserId), who(assignment.rating.evaluator)]
      const { score, comment, createTime } = assignment.rating
      return {
        workerAvatar: worker.avatar, workerNickname: worker.nickname, workerPhone: worker.phone, score, comment, createTime,
        evaluatorAvatar: evaluator.avatar, evaluatorNickname: evaluator.nickname,
      }
    },

    /** A worker asks for a task that is open to them. */
    applyForTask(taskId: unknown, companyUserId: string, approvalDesc = '') {
      const { fitment, task } = plans.findTask(taskId)
      if (!task.fitmentPublicFlag) throw new Refusal('该任务未公开')
      if (onTask(task.id).some((each) => each.companyUserId === companyUserId)) throw new Refusal('您已在该任务中')
      const isWaiting = (each: WorkApplication) => each.taskId === task.id && each.companyUserId === companyUserId && each.approvalStatus === 'INIT'
      if (applications.some(isWaiting)) throw new Refusal('申请正在审核中，请勿重复提交')
      return apply({ companyId: fitment.companyId, taskId: task.id, companyUserId, approvalDesc })
    },
    taskApplications({ companyId }: Member, { projectId, fitmentInfoId }: Input) {
      const project = isSet(projectId) && fitments.all.find((each) => each.id === String(projectId))
      const tasks = project ? tasksOf(project).map((each) => each.id) : undefined
      return applications.filter((each) =>
        each.companyId === companyId && each.taskId && matches(fitmentInfoId, each.taskId) && (!isSet(projectId) || tasks?.includes(each.taskId)))
    },
    taskApplicationRecord({ id, taskId, companyUserId, approvalStatus, approvalDesc, createTime }: WorkApplication) {
      const { nickname, phone, avatar } = who(companyUserId)
      return {
        id, fitmentInfoId: taskId, projectId: fitments.all.find((each) => tasksOf(each).some((task) => task.id === taskId))?.id, approvalType: 'GRAB',
        approvalStatus, approvalStatusName: approvalNames[approvalStatus], approvalDesc, createTime, applyUserName: nickname, applyUserPhone: phone, applyUserAvatar: avatar,
      }
    },
    teamApplications: ({ companyId }: Member) => applications.filter((each) => each.companyId === companyId && !each.taskId),
    teamApplicationRecord({ id, companyUserId, approvalStatus, approvalDesc, createTime, remark }: WorkApplication) {
      const { nickname, phone } = who(companyUserId)
      return {
        id, approvalStatus, approvalStatusName: approvalNames[approvalStatus], approvalDesc, createTime, remark,
        applyUserName: nickname, applyUserNickname: nickname, applyUserPhone: phone,
      }
    },
    application,
    /** Who passes stands on the task, or in the team. */
    decide(by: Member, id: unknown, approvalStatus: unknown) {
      const found = application(id, by)
      if (found.approvalStatus !== 'INIT') throw new Refusal('该申请已处理')
      if (approvalStatus !== 'PASS' && approvalStatus !== 'REJECT') throw new Refusal('审批结果不正确')
      if (approvalStatus === 'PASS') {
        const { taskId, companyUserId } = found
        if (!taskId) hire(found.companyId, companyUserId)
        // Somebody may have put them there meanwhile.
        else if (onTask(taskId).every((each) => each.companyUserId !== companyUserId)) assign(taskId, companyUserId)
      }
      found.approvalStatus = approvalStatus
    },
  }
}

export type Workers = ReturnType<typeof createWorkers>
