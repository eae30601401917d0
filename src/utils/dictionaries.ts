type Value = string | number

/** One row of a dictionary, as the platform delivers it. */
export interface DictRecord {
  dictLabel: string
  dictValue: string
  /** The tag style of the value; "default" or empty is plain text. */
  listClass?: string
  cssClass?: string
}

/** One row of a dictionary, as pages use it. */
export interface DictEntry {
  label: string
  value: string
  raw: DictRecord
}

type LabelledValue = DictRecord | { label: string; value: Value }

const MISSING_DICTIONARY = '传入的参数有误'

const toNumber = (value: Value): number => (value === '' ? NaN : Number(value))

const toOption = (entry: LabelledValue) => ('dictValue' in entry ? { label: entry.dictLabel, value: entry.dictValue } : entry)

/** The label of one value, or "-" for none. */
export function getDictLabel(records: readonly DictRecord[] | undefined, value: Value | null | undefined): string | undefined {
  if (!value) return '-'
  if (!records) throw new Error(MISSING_DICTIONARY)
  return records.find(({ dictValue }) => String(dictValue) === String(value))?.dictLabel
}

/**
 * The labels of several values, joined by ",": in the dictionary's order for a list of numbers, in the text's order
 * for a field that joins its values by ",". An empty one, and a word where a code should be, give "-".
 */
export function getDictLabels(dictionary: readonly LabelledValue[] | undefined, values: readonly Value[] | string | null | undefined): string {
  if (values?.length === 0) return '-'
  if (!dictionary) throw new Error(MISSING_DICTIONARY)
  const options = dictionary.map(toOption)
  const labels = typeof values === 'string'
    ? values.split(',').flatMap((part) => options.filter(({ value }) => String(value) === part))
    : options.filter((option) => values?.some((value) => toNumber(value) === toNumber(option.value)))
  const isWord = typeof values === 'string' && !values.includes(',') && Number.isNaN(Number(values))
  return labels.map(({ label }) => label).join(',') || (isWord ? '-' : '')
}
