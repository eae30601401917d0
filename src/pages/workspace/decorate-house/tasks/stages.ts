import type { FitmentStage, FitmentTask, HouseFitment } from '@/api/renovation'
import type { Id } from '@/api/types'

const PENDING = '#8D9DAF'
const UNDER_WAY = '#4C6DFE'
const COMPLETED = '#00A870'
const PAUSED = '#FF8800'
const REJECTED = '#F53F3F'
const IN_REVIEW = '#8B5CF6'

/** Both stages and tasks are marked by how far they are. */
const colors: Record<string, string> = {
  WAIT_FINISH: UNDER_WAY, IN_PROGRESS: UNDER_WAY, FINISH: COMPLETED, COMPLETED, PAUSED, REJECT: REJECTED, WAIT_AUDIT: IN_REVIEW,
}
export const getColor = (status = ''): string => colors[status] ?? PENDING

export const isFinished = ({ fitmentStatus }: FitmentTask): boolean => fitmentStatus === 'FINISH'
export const isLate = ({ timeoutDays }: FitmentTask): boolean => Number(timeoutDays) > 0

/** A stage without a list of tasks is neither under way nor completed. */
export const filters: { id: string; name: string; fits: (stage: FitmentStage) => boolean }[] = [
  { id: 'all', name: '全部', fits: () => true },
  { id: 'pending', name: '进行中', fits: ({ fitmentItemList: tasks }) => Boolean(tasks && !tasks.every(isFinished)) },
  { id: 'completed', name: '已完成', fits: ({ fitmentItemList: tasks }) => Boolean(tasks?.every(isFinished)) },
]

/** A line of the plan: a stage, or a task that follows it. */
export interface PlanRow {
  id: string
  stage: FitmentStage
  /** "01." and on, among the stages that are shown. */
  number: string
  task?: FitmentTask
}

export const getRows = (stages: FitmentStage[]): PlanRow[] => stages.flatMap((stage, index) => {
  const number = `${String(index + 1).padStart(2, '0')}.`
  const tasks = (stage.fitmentItemList ?? []).map((task) => ({ id: `task-${task.id}`, stage, number, task }))
  return [{ id: `stage-${stage.id}`, stage, number }, ...tasks]
})

interface Place {
  projectId: Id
  houseId?: Id
  project?: HouseFitment
}

/** What the page of a task is told: the task, the stage that it belongs to, and where that is. */
export function getTaskQuery({ stage, task }: Required<PlanRow>, { projectId, houseId, project }: Place) {
  const { villageName = '', buildingNo = '', unitNo = '', houseNo = '' } = project ?? {}
  return {
    id: houseId, fitmentId: task.id, status: task.fitmentStatus, fitmentName: task.fitmentName, data: stage.fitmentItemList, taskId: task.id,
    stageStatus: stage.fitmentStatus, stageId: stage.id, projectId, evaluationStatus: task.evaluationStatus, villageName, buildingNo, unitNo, houseNo,
  }
}
