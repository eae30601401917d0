/** What users have starred: stores, houses, communities, schools. */
export function createCollections() {
  const starred = new Set<string>()
  const key = (userId: string, kind: string, id: unknown) => [userId, kind, id].join(' ')

  return {
    has: (userId: string, kind: string, id: unknown) => starred.has(key(userId, kind, id)),
    /** The app sends the wished state as true or 1, in a query as text. */
    set(userId: string, kind: string, id: unknown, status: unknown) {
      if (['true', '1'].includes(String(status))) starred.add(key(userId, kind, id))
      else starred.delete(key(userId, kind, id))
    },
  }
}

export type Collections = ReturnType<typeof createCollections>
