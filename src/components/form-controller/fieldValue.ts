import { computed } from 'vue'
import type { OptionValue } from '@/datas/types'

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

/** Nothing chosen: a 0 is a choice. */
export const isEmpty = (value: unknown): boolean => value === undefined || value === null || value === ''

/** The platform gives the same code as a number and as text. */
export const isSameOption = (one: OptionValue | null | undefined, other: OptionValue | null | undefined): boolean =>
  !isEmpty(one) && String(one) === String(other ?? '')
