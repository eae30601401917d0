import { computed, ref, shallowRef, watch } from 'vue'
import { getAutocomplete, type ScoringDimension } from '@/api/scoring'
import { useRecord } from '@/composables/useRecord'
import { scoringDimensions } from '../scoringDimensions'
import { calculateScore, generateDefaultSelections, getDefaultSelections } from '../scoringRules'

/** The answers to one scoring standard, and their total. The built-in standard stands in for it until it has arrived. */
export function useScoring(id: string) {
  const dimensions = shallowRef<readonly ScoringDimension[]>(scoringDimensions)
  const selections = ref(getDefaultSelections())
  const totalScore = computed(() => calculateScore(dimensions.value, selections.value))

  const { record: standard, status, reload } = useRecord(() => getAutocomplete({ id }))
  if (id) void reload()
  watch(standard, (loaded) => {
    const { title, scoringDimensions: asked } = loaded?.content ?? {}
    if (!asked?.length) return
    if (title) uni.setNavigationBarTitle({ title })
    // An answer is a place in the list: in another one it would mean something else.
    const isSame = JSON.stringify(asked) === JSON.stringify(dimensions.value)
    dimensions.value = asked
    if (!isSame) clear()
  })

  /** What is on the screen is not what the user has chosen. */
  const standIn = computed(() => (id && !standard.value?.content?.scoringDimensions?.length ? status.value : undefined))

  function clear(): void {
    selections.value = generateDefaultSelections(dimensions.value)
  }

  function handleRadioClick(dimension: string, section: string, place: number): void {
    selections.value[dimension][section] = place
  }

  function handleCheckboxClick(dimension: string, section: string, place: number): void {
    const ticked = selections.value[dimension][section] as number[]
    selections.value[dimension][section] = ticked.includes(place) ? ticked.filter((each) => each !== place) : [...ticked, place]
  }

  return { dimensions, selections, totalScore, standIn, reload, clear, handleRadioClick, handleCheckboxClick }
}
