import type { FloorPlan } from '@/api/village'
import { getImageList } from '@/utils/images'

export interface ShownFloorPlan {
  id: string
  text: string
  pictures: string[]
}

/** The floor plans in the JSON text of a community. */
export function parseFloorPlans(houseLayout: string | undefined): FloorPlan[] {
  try {
    const plans: unknown = JSON.parse(houseLayout || '[]')
    return Array.isArray(plans) ? plans.filter(Boolean) : []
  } catch {
    return []
  }
}

/** As a community's page shows them. Its form leaves an empty one behind when nobody gave any. */
export const readFloorPlans = (houseLayout: string | undefined): ShownFloorPlan[] =>
  parseFloorPlans(houseLayout).filter((plan) => plan.imageUrl?.length || plan.houseArea || plan.houseRoom).map((plan, index) => ({
    id: `${plan.id}-${index}`,
    text: `${plan.houseRoom || 0}室${plan.houseHall || 0}厅${plan.houseToilet || 0}卫${plan.houseArea ? `（${plan.houseArea}㎡）` : ''}`,
    pictures: getImageList(plan.imageUrl),
  }))
