import { getCurrentInstance, onUnmounted } from 'vue'
import { pause } from '@/utils/pause'
import { DOUBLE_TAP } from './doubleTap'

/** The kit hears of the row on which a wheel has come to rest a moment later. */
const NEWS = 50
/** No wheel turns for longer, however hard it was pushed. */
const LONGEST_TURN = 1500

/**
 * For the kit's wheels in this component, whose `@confirm` then takes what they show. They close when they stand still, and
 * when the second tap of a double tap has come, which would hit the form below.
 *
 *     const wheels = useWheels()
 *     <wd-picker v-bind="wheels" … @confirm="({ value }) => change(value)">
 */
export function useWheels() {
  const instance = getCurrentInstance()
  let isConfirmed = false
  const giveUp = () => void (isConfirmed = false)
  onUnmounted(giveUp)

  /** While a wheel turns, the row that the kit has for chosen is not the one in its middle. */
  const areTurning = () => new Promise<boolean>((resolve) =>
    uni.createSelectorQuery().in(instance?.proxy)
      .selectAll('.wd-picker-view__roller').boundingClientRect()
      .selectAll('.wd-picker-view-column__item--active').boundingClientRect()
      .exec(([middles, rows]: UniApp.NodeInfo[][]) => resolve(rows.some(({ top }, index) => Math.abs(Number(top) - Number(middles[index]?.top)) > 1))))

  async function beforeConfirm(_: unknown, close: (isPass: boolean) => void) {
    if (isConfirmed) return
    isConfirmed = true
    const patience = Date.now() + LONGEST_TURN
    await pause(DOUBLE_TAP - NEWS)
    while (isConfirmed && Date.now() < patience && (await areTurning())) await pause(NEWS)
    await pause(NEWS)
    if (isConfirmed) close(true)
    isConfirmed = false
  }

  return { beforeConfirm, onCancel: giveUp }
}
