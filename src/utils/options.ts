import type { OptionList, OptionValue } from '@/datas/types'

/** The label of the option with exactly this value. */
export function getOptionLabel(value: OptionValue | null | undefined, options: OptionList, fallback = ''): string {
  return options.find((option) => option.value === value)?.label || fallback
}
