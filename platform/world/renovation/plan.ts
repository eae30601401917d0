/*
 * Turns templates into the plans of projects and carries each plan from its first stage to its
 * last task. A change looks up its row by id, across the shared list of projects, and alters it in
 * place. When tasks are added, removed or finished, settle then brings the stage into line with
 * them, so it has to run after the change. Reading a plan derives the due time and the lateness of
 * tasks, neither of which is stored.
 */
import { type Input, Refusal } from '../../api'
import { isSet, nextId, timeText } from '../../records'
import type { Member } from '../organisation'
import { type FitmentCatalogue, type ItemType, STAGE, TASK, type Template } from './catalogue'
import type { Fitment, Fitments } from './projects'

const DAY = 86_400_000

const workNames = { INIT: '未开始', WAIT_FINISH: '进行中', WAIT_AUDIT: '待审核', REJECT: '已驳回', FINISH: '已完成' }
export type WorkStatus = keyof typeof workNames

/** A row of a project's plan. */
interface PlanItem {
  id: string
  /**
   * The catalogue's own entry, not a copy, so the plan shows its present name and description.
   */
  type: ItemType
  /**
   * Copied from the kind when the row is made, so later changes to the kind's days leave it alone.
   */
  fitmentDay: number | null
  fitmentStatus: WorkStatus
  /** Both are empty until it begins, or ends. */
  startTime: string
  endTime: string
}
export interface Task extends PlanItem {
  /** 1: workers may apply for it. */
  fitmentPublicFlag: 0 | 1
}
export interface Stage extends PlanItem {
  tasks: Task[]
}

/**
 * The row gets an id of its own; the id of its kind stays in `type`. Lookups in a plan go by the
 * row's id.
 */
const planItem = (type: ItemType): PlanItem => ({ id: nextId(), type, fitmentDay: type.fitmentDay, fitmentStatus: 'INIT', startTime: '', endTime: '' })
export const newTask = (type: ItemType): Task => ({ ...planItem(type), fitmentPublicFlag: 0 })
export const stagesOf = (template: Template): Stage[] =>
  template.stages.map(({ type, tasks }) => ({ ...planItem(type), tasks: tasks.map(newTask) }))

/** The last second of the last day that was planned. */
const plannedEnd = ({ startTime, fitmentDay }: PlanItem): number => (startTime && fitmentDay ? Date.parse(startTime) + fitmentDay * DAY - 1000 : NaN)

/**
 * The list is new but the tasks in it are the plan's own, so changing one changes the plan.
 */
export const tasksOf = (fitment: Fitment): Task[] => fitment.stages.flatMap((stage) => stage.tasks)

/** A stage ends with its last task, and goes on when another one comes. */
function settle(stage: Stage): void {
  // A stage that has not begun stays INIT, whatever happens to its tasks.
  if (!stage.startTime) return
  // `every` is true for an empty list, so the length is checked too: a stage without tasks is not
  // done.
  const isDone = stage.tasks.length > 0 && stage.tasks.every((each) => each.fitmentStatus === 'FINISH')
  // Nothing has changed, so the endTime that was set earlier stays.
  if (isDone === (stage.fitmentStatus === 'FINISH')) return
  Object.assign(stage, isDone ? { fitmentStatus: 'FINISH', endTime: timeText() } : { fitmentStatus: 'WAIT_FINISH', endTime: '' })
}

/** What is done on a project, stage by stage. */
export function createFitmentPlans(fitments: Fitments, catalogue: FitmentCatalogue) {
  // Without a companyId the projects of all companies are searched, which review relies on. A task
  // doesn't know where it stands, so its stage and project are returned with it.
  const findTask = (id: unknown, companyId?: string) => {
    for (const fitment of fitments.all) {
      if (companyId && fitment.companyId !== companyId) continue
      for (const stage of fitment.stages) {
        const task = stage.tasks.find((each) => each.id === String(id))
        if (task) return { fitment, stage, task }
      }
    }
    throw new Refusal('任务不存在')
  }
  /** The stage in which a row stands, or that it is. */
  const findStage = (id: unknown, companyId: string): { fitment: Fitment; stage: Stage } => {
    for (const fitment of fitments.all.filter((each) => each.companyId === companyId)) {
      const stage = fitment.stages.find((each) => [each, ...each.tasks].some((row) => row.id === String(id)))
      if (stage) return { fitment, stage }
    }
    throw new Refusal('阶段不存在')
  }
  // Only the stored FINISH closes a plan; one can be edited before the project starts and when it
  // is late.
  const assertOpen = ({ status }: Fitment) => {
    if (status === 'FINISH') throw new Refusal('项目已完工，无法修改')
  }

  const itemRecord = ({ id, type, fitmentDay, fitmentStatus, startTime, endTime }: PlanItem) => ({
    id, fitmentId: type.id, fitmentName: type.fitmentName, fitmentType: type.fitmentType, fitmentDesc: type.fitmentDesc, fitmentDay,
    fitmentStatus, fitmentStatusName: workNames[fitmentStatus], startTime, endTime,
  })
  /** An unfinished task shows when it should be done. */
  const taskRecord = (task: Task) => {
    // NaN when the task has not begun or has no days. Begun at midnight on the 1st with 3 days, it
    // ends at 23:59:59 on the 3rd.
    const end = plannedEnd(task)
    // Started days of delay count in full: 30 hours late is 1.25 days and shows as 2. A NaN end
    // fails the comparison below and gives 0.
    const isRunning = task.startTime && task.fitmentStatus !== 'FINISH'
    return {
      ...itemRecord(task), fitmentPublicFlag: task.fitmentPublicFlag, endTime: task.endTime || (Number.isNaN(end) ? '' : timeText(end)),
      timeoutDays: isRunning && end < Date.now() ? Math.ceil((Date.now() - end) / DAY) : 0,
    }
  }

  return {
    findTask,
    /** A project's plan as the app reads it; `more` adds what others know of a task. */
    record: ({ houseId, stages }: Fitment, more: (task: Task) => object) => ({
      houseId, fitmentGroupList: stages.map((stage) => ({ ...itemRecord(stage), fitmentItemList: stage.tasks.map((task) => ({ ...taskRecord(task), ...more(task) })) })),
    }),
    /** Adds a stage or a task to the plan, or makes the row `id` another one. */
    saveItem(member: Member, input: Input) {
      const fitment = fitments.find(input.projectId, member)
      assertOpen(fitment)
      // Without a parentId the row is a stage. The next line refuses a parentId that was given but
      // not found, which would otherwise be taken for a stage as well.
      const parent = isSet(input.parentId) ? fitment.stages.find((each) => each.id === String(input.parentId)) : undefined
      if (isSet(input.parentId) && !parent) throw new Refusal('阶段不存在')
      const type = catalogue.typeOf(input.fitmentId, parent ? TASK : STAGE)
      // This is the plan's own array, not a copy.
      const rows: PlanItem[] = parent?.tasks ?? fitment.stages
      // Kinds can be compared as objects, since typeOf returns the catalogue's own entry. A row
      // being edited doesn't collide with itself.
      if (rows.some((each) => each.type === type && each.id !== String(input.id))) throw new Refusal(parent ? '该任务已存在' : '该阶段已存在')
      if (isSet(input.id)) {
        const row = rows.find((each) => each.id === String(input.id))
        if (!row) throw new Refusal('任务不存在')
        // The row takes over the days of its new kind but keeps its id, status and times.
        return void Object.assign(row, { type, fitmentDay: type.fitmentDay })
      }
      if (!parent) return void fitment.stages.push({ ...planItem(type), tasks: [] })
      // In a stage that has begun, the task begins at once. Otherwise startTime is an empty text,
      // whose spreading adds nothing, and the task stays INIT.
      parent.tasks.push({ ...newTask(type), ...(parent.startTime && { fitmentStatus: 'WAIT_FINISH' as const, startTime: timeText() }) })
      // A stage that was finished is opened again by the new, unfinished task.
      settle(parent)
    },
    removeItem(member: Member, id: unknown) {
      const { fitment, stage } = findStage(id, member.companyId)
      assertOpen(fitment)
      if (stage.id !== String(id)) {
        // Taking away the last unfinished task can finish the stage, so it is settled afterwards.
        stage.tasks = stage.tasks.filter((task) => task.id !== String(id))
        return settle(stage)
      }
      if (stage.tasks.length) throw new Refusal('该阶段下还有任务，无法删除')
      // The project gets a new array, so one taken from it earlier no longer shows its plan.
      fitment.stages = fitment.stages.filter((each) => each !== stage)
    },
    /** A stage begins together with its tasks. */
    startStage(member: Member, { id, startTime, fitmentDay }: Input) {
      const { fitment, stage } = findStage(id, member.companyId)
      assertOpen(fitment)
      if (stage.startTime) throw new Refusal('该阶段已开始')
      const days = Number(fitmentDay)
      // A missing number of days becomes NaN and is refused here, as are 0, 2.5 and an unreadable
      // start.
      if (!Number.isInteger(days) || days < 1 || Number.isNaN(Date.parse(startTime))) throw new Refusal('请填写完整信息')
      const begun = { startTime: String(startTime), fitmentStatus: 'WAIT_FINISH' as const }
      // The days go to the stage alone; its tasks share the start but keep the days of their own.
      Object.assign(stage, begun, { fitmentDay: days })
      stage.tasks.forEach((task) => Object.assign(task, begun))
    },
    finishTask(member: Member, id: unknown) {
      const { fitment, stage, task } = findTask(id, member.companyId)
      assertOpen(fitment)
      if (!stage.startTime) throw new Refusal('当前阶段尚未开始')
      if (task.fitmentStatus === 'FINISH') throw new Refusal('任务已完成')
      // This must come before settle, which reads the status of each task.
      Object.assign(task, { fitmentStatus: 'FINISH', endTime: timeText() })
      settle(stage)
    },
    /** A worker says that it is done, or the platform's inspector sends it back. */
    review(id: unknown, fitmentStatus: 'WAIT_AUDIT' | 'REJECT') {
      // No company is given, because those who call this need not belong to the one that owns the
      // project.
      const { task } = findTask(id)
      // A task that has not begun or is finished can't be reviewed. The stage needs no settling,
      // since neither the old nor the new status is FINISH.
      if (!['WAIT_FINISH', 'WAIT_AUDIT', 'REJECT'].includes(task.fitmentStatus)) throw new Refusal('任务未在进行中')
      task.fitmentStatus = fitmentStatus
    },
    // A flag sent as text works too: '0' becomes 0 and closes the task to workers.
    togglePublic: (member: Member, id: unknown, isPublic: unknown) =>
      void (findTask(id, member.companyId).task.fitmentPublicFlag = Number(isPublic) ? 1 : 0),
  }
}

export type FitmentPlans = ReturnType<typeof createFitmentPlans>
