import type { HouseAddress, Id } from '@/api/types'
import { doorText, withUnit } from '@/components/house/houseTexts'
import { isOn } from '@/utils/flags'
import { openPage } from '@/utils/navigation'
import type { PaperRow } from './PaperRows.vue'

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

/** Which house it is, on the page of a paper. */
export const houseRows = (house: HouseAddress & { houseArea?: number }): PaperRow[] => [
  { label: '小区名称：', value: house.villageName },
  { label: '物业地址：', value: doorText(house, '室') },
  { label: '产证面积：', value: withUnit(house.houseArea, '㎡') },
]
