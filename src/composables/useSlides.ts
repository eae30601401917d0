import { nextTick, ref } from 'vue'

/**
 * A swiper that fingers and taps move: `shown` is where it stands, `told` what it hears. That isn't what the finger has
 * done: a busy phone would repeat it after the next swipe, and the slides would tremble until the page is left.
 *
 *     const { shown, told, show } = useSlides()
 *     <swiper :current="told" @change="shown = $event.detail.current">
 */
export function useSlides() {
  const shown = ref(0)
  const told = ref(0)
  /** For a swiper that is drawn anew. */
  const begin = (slide: number) => (told.value = shown.value = slide)

  /** The swiper follows changes only: first it hears where the finger has moved it. */
  async function show(slide: number) {
    told.value = shown.value
    await nextTick()
    begin(slide)
  }
  return { shown, told, begin, show }
}
