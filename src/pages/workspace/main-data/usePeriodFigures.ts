import { computed } from 'vue'
import type { DayRange } from '@/components/date-range/dayRanges'
import { useChosenFigures } from '@/composables/useChosenFigures'
import type { ApiResponse } from '@/utils/request'

/** The figures of a period that the user chooses. Until then it is the initial one of the day on which they are asked for. */
export function usePeriodFigures<Figures>(
  initial: () => DayRange,
  ask: (period: { startTime: string; endTime: string }) => Promise<ApiResponse<Figures>>,
) {
  const { choice, choose, ...figures } = useChosenFigures<{ range?: DayRange }, Figures>({}, ({ range: [start, end] = initial() }) =>
    ask({ startTime: `${start} 00:00:00`, endTime: `${end} 23:59:59` }))
  return { ...figures, period: computed(() => (choice.value.range ?? initial()).join('至')), choose: (range: DayRange) => void choose({ range }) }
}
