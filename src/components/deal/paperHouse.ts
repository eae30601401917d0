import type { Id } from '@/api/types'
import { isOn } from '@/components/house/listing'
import { openPage } from '@/utils/navigation'

/** How far the house of a paper is: "INIT" (included), "SIGNED" (received) or "COMPLETE_DEAL" (sold); and whether it is on the shelf. */
interface HouseStage {
  projectStatus?: string
  agentPublishFlag?: number | string
}

/** The page on which a house stands now. */
export function housePageOf({ projectStatus, agentPublishFlag }: HouseStage): { page: string; type: string } {
  const page = '/pages/workspace/house-detail2/received'
  if (projectStatus === 'SIGNED') return { page, type: isOn(agentPublishFlag) ? 'selling' : 'received' }
  if (projectStatus === 'COMPLETE_DEAL') return { page, type: 'selled' }
  return { page: '/pages/workspace/house-detail2/include', type: 'include' }
}

export function openPaperHouse(id: Id | undefined, stage: HouseStage): void {
  const { page, type } = housePageOf(stage)
  openPage(page, { id, type })
}
