/** The platform gives the same code as a number and as text, and leaves out what is empty. */
const textOf = (value: unknown): string => (Object(value) === value ? JSON.stringify(value) : String(value ?? ''))
const isSame = (one: unknown, other: unknown): boolean => textOf(one) === textOf(other)

/** What is no longer as it was when the record was opened. */
export function changedFields<Form extends object>(now: Partial<Form>, opened: Partial<Form>): (keyof Form)[] {
  const fields = Object.keys({ ...opened, ...now }) as (keyof Form)[]
  return fields.filter((field) => !isSame(now[field], opened[field]))
}

/**
 * A form as it is saved when somebody else may have changed its record since it was opened: the user's `own` fields stay,
 * any other is as it is on the platform by now.
 */
export function withNewest<Form extends object>(form: Form, opened: Partial<Form>, newest: Partial<Form>, own: Set<keyof Form>): Form {
  const changedByOthers = changedFields(newest, opened).filter((field) => !own.has(field))
  return { ...form, ...Object.fromEntries(changedByOthers.map((field) => [field, newest[field]])) }
}
