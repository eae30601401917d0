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

/** The label of one value, or "-" for none. */
export function getDictLabel(records: readonly DictRecord[] | undefined, value: Value | null | undefined): string | undefined {
  if (!value) return '-'
  if (!records) throw new Error(MISSING_DICTIONARY)
  return records.find(({ dictValue }) => String(dictValue) === String(value))?.dictLabel
}

/** The labels of several values, joined by ",", in the dictionary's order; "-" for an empty list. */
export function getDictLabels(dictionary: readonly LabelledValue[] | undefined, values: readonly Value[] | null | undefined): string {
  if (values && !values.length) return '-'
  if (!dictionary) throw new Error(MISSING_DICTIONARY)
  const wanted = values?.map(toNumber) ?? []
  return dictionary
    .map((entry) => ('dictValue' in entry ? [toNumber(entry.dictValue), entry.dictLabel] : [toNumber(entry.value), entry.label]) as const)
    .flatMap(([value, label]) => wanted.filter((one) => one === value).map(() => label))
    .join(',')
}
