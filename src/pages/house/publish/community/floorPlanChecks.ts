import { shallowRef } from 'vue'
import type { FloorPlan } from '@/api/village'

const isMissing = (value: unknown): boolean => value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length)

const isIncomplete = ({ imageUrl, houseRoom, houseHall, houseToilet, houseArea }: FloorPlan): boolean =>
  [imageUrl, houseRoom, houseHall, houseToilet, houseArea].some(isMissing)

/** A community may have none: then its form holds one that nobody has filled in. */
const isNone = (plans: readonly FloorPlan[]): boolean => plans.length <= 1 && plans.every((plan) => Object.values(plan).every(isMissing))

/** What is wrong with the floor plans of a form. An edit makes another record of one, which is right until the next check. */
export function useFloorPlanChecks() {
  const wrong = shallowRef<FloorPlan[]>([])
  return {
    check: (plans: readonly FloorPlan[]) => void (wrong.value = isNone(plans) ? [] : plans.filter(isIncomplete)),
    messages: (plans: readonly FloorPlan[]) =>
      Object.fromEntries(plans.map((plan, index) => [`houseLayout.${index}`, wrong.value.includes(plan) && '请将户型信息输入完整'])),
  }
}
