import type { Id } from '@/api/types'

/** Whose figures the data page shows: those of a store, a department or one member. One id at most is given. */
export interface Scope {
  storeId: Id
  orgId: Id
  /** The company-user id. */
  userId: Id
  name: string
}

export const NO_SCOPE: Readonly<Scope> = { storeId: '', orgId: '', userId: '', name: '' }
