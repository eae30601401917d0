import { computed, nextTick, ref, watch } from 'vue'
import type { OptionList, OptionValue } from '@/datas/types'

/** A form binds a controller by `value` and `change`, or by `v-model`. */
export interface FieldProps<Value> {
  value?: Value | null
  modelValue?: Value | null
}

/** What the form holds, and how to report a change of it. */
export function useFieldValue<Value>(props: FieldProps<Value>, emit: (event: never, value: Value) => void) {
  const held = computed(() => (props.modelValue === undefined ? props.value : props.modelValue))
  function change(value: Value): void {
    emit('change' as never, value)
    emit('update:modelValue' as never, value)
  }
  return { held, change }
}

/**
 * What an input shows: the text that its form holds. The framework's input takes back what was typed only when its value
 * changes, so a text that the form holds otherwise, or refuses, is first shown as it was typed.
 */
export function useShownText(held: () => string, change: (typed: string) => void) {
  const shown = ref(held())
  watch(held, (text) => (shown.value = text))

  function enter({ detail }: { detail: { value: string } }): void {
    shown.value = detail.value
    change(detail.value)
    void nextTick(() => (shown.value = held()))
  }
  return { shown, enter }
}

/** Nothing chosen: a 0 is a choice. */
export const isEmpty = (value: unknown): boolean => value === undefined || value === null || value === ''

/** What was typed into a field for numbers, as the platform wants it. A text that is no number stays what it is. */
export const asNumber = (typed: string | number | null | undefined) => (isEmpty(typed) || Number.isNaN(Number(typed)) ? typed : Number(typed))

export const isNumber = (typed: string | number | null | undefined): boolean => typeof asNumber(typed) === 'number'

/** The platform gives the same code as a number and as text. */
export const isSameOption = (one: OptionValue | null | undefined, other: OptionValue | null | undefined): boolean =>
  !isEmpty(one) && String(one) === String(other ?? '')

/** Whether an option is marked as chosen. One with an empty value is while the form holds just that. */
export const isMarked = (held: OptionValue | null | undefined, option: OptionValue | undefined): boolean =>
  held === option || isSameOption(held, option)

/** What the form holds as the options write it: a record may have the same code as a number and as text, at times both. */
export const asWritten = (held: readonly OptionValue[], options: OptionList): OptionValue[] =>
  [...new Set(held.map((value) => options.find((option) => isMarked(value, option.value))?.value ?? value))]
