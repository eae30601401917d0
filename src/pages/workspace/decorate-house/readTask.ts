import { type FitmentTask, getFitmentInfo } from '@/api/renovation'
import type { Id } from '@/api/types'
import { quietly } from '@/utils/request'

/** A task as it now stands in its project's plan. Nothing when the plan can't be had. */
export async function readTask(projectId: Id, taskId: Id): Promise<FitmentTask | undefined> {
  const reply = await quietly(() => getFitmentInfo({ id: projectId })).catch(() => undefined)
  const tasks = reply?.data?.fitmentGroupList?.flatMap(({ fitmentItemList }) => fitmentItemList ?? [])
  return tasks?.find(({ id }) => String(id) === String(taskId))
}
