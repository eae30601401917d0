import type { FloorPlan } from '@/api/village'
import { getImageList } from '@/utils/images'

export interface ShownFloorPlan {
  id: string
  text: string
  pictures: string[]
}

/** Reads the floor plans out of their JSON text. The community form leaves an empty one behind when nobody gave any. */
export function readFloorPlans(houseLayout: string | undefined): ShownFloorPlan[] {
  let plans: FloorPlan[]
  try {
    plans = JSON.parse(houseLayout || '[]')
  } catch {
    return []
  }
  if (!Array.isArray(plans)) return []
  return plans.filter((plan) => plan?.imageUrl?.length || plan?.houseArea || plan?.houseRoom).map((plan, index) => ({
    id: `${plan.id}-${index}`,
    text: `${plan.houseRoom || 0}室${plan.houseHall || 0}厅${plan.houseToilet || 0}卫${plan.houseArea ? `（${plan.houseArea}㎡）` : ''}`,
    pictures: getImageList(plan.imageUrl),
  }))
}
