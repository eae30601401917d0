/** The platform gives the same code as a number and as text, and leaves out what is empty. */
const textOf = (value: unknown): string => (Object(value) === value ? JSON.stringify(value) : String(value ?? ''))
const isSame = (one: unknown, other: unknown): boolean => textOf(one) === textOf(other)

/**
 * A form as it is saved when somebody else may have changed its record since it was opened: what the user has changed
 * stays, any other field is as it is on the platform by now.
 */
export function withNewest<Form extends object>(form: Form, opened: Partial<Form>, newest: Partial<Form>): Form {
  const fields = Object.keys({ ...opened, ...newest }) as (keyof Form)[]
  const changedByOthers = fields.filter((field) => !isSame(newest[field], opened[field]) && isSame(form[field], opened[field]))
  return { ...form, ...Object.fromEntries(changedByOthers.map((field) => [field, newest[field]])) }
}
