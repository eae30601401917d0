import { computed } from 'vue'
import type { DayRange } from '@/components/date-range/dayRanges'
import { useRecord } from '@/composables/useRecord'
import type { ApiResponse } from '@/utils/request'

/**
 * The figures of a period that the user chooses. The period on the screen is always that of the figures below it: when
 * those of a new one don't arrive, both stay as they were.
 */
export function usePeriodFigures<Figures>(
  initial: DayRange,
  ask: (period: { startTime: string; endTime: string }) => Promise<ApiResponse<Figures>>,
) {
  let wanted = initial
  const { record, status, reload } = useRecord(async () => {
    const range = wanted
    const { data, ...reply } = await ask({ startTime: `${range[0]} 00:00:00`, endTime: `${range[1]} 23:59:59` })
    return { ...reply, data: data && { range, figures: data } }
  })
  void reload()

  function choose(range: DayRange): void {
    wanted = range
    void reload()
  }

  return {
    figures: computed(() => record.value?.figures),
    period: computed(() => (record.value?.range ?? initial).join('至')),
    status, reload, choose,
  }
}
