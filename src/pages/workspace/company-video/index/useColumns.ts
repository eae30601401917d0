import { computed, reactive, type Ref, watch } from 'vue'
import type { Id } from '@/api/types'

/** A cover that has not arrived is taken for upright, as phones film. */
const USUAL_RATIO = 4 / 3
/** The texts of a card, for its width. */
const TEXTS = 0.75

/** Lays cards into two columns: each into the shorter one, where it stays whatever becomes of the others. */
export function useColumns<Row extends { id: Id }>(rows: Ref<Row[]>) {
  const columnOf = reactive(new Map<Id, 0 | 1>())
  const ratios = new Map<Id, number>()
  const columns = computed(() => [0, 1].map((column) => rows.value.filter(({ id }) => columnOf.get(id) === column)))

  watch(rows, (all) => {
    const heights = [0, 0]
    const add = (id: Id, column: 0 | 1) => (heights[column] += TEXTS + (ratios.get(id) ?? USUAL_RATIO))
    const placed = all.filter(({ id }) => columnOf.has(id))
    placed.forEach(({ id }) => add(id, columnOf.get(id)!))
    for (const { id } of all) {
      if (columnOf.has(id)) continue
      const column = heights[0] <= heights[1] ? 0 : 1
      columnOf.set(id, column)
      add(id, column)
    }
  }, { immediate: true })

  return { columns, measure: (id: Id, ratio: number) => void ratios.set(id, ratio) }
}
