import { nextId, timeText } from '../records'
import type { Member, Organisation } from './organisation'

/** Something new that a phone has not taken yet. The app gets it as JSON text and sends it back when it is done with it. */
export interface Notice {
  id: string
  /** Begins with "SYS_", "SERVICE_" or "MOMENT_"; anything else is the number of a room with new messages. */
  relationId: string
  createTime: string
}

/** What a lock, or another service, reports to a member. */
interface ServiceNotice {
  id: string
  companyUserId: string
  createTime: string
  /** A record that the app's notice page reads: `title`, `message`, `houseProjectId`, `unlockIdentity`. */
  content: object
}

/** Counts what waits for a member's decision. */
type Counter = (member: Member) => number

export function createNotices(organisation: Organisation) {
  const pending = new Map<string, Notice[]>()
  const services: ServiceNotice[] = []
  const counters: Record<string, Counter> = {}
  const of = (companyUserId: string) => pending.get(companyUserId) ?? []

  const add = (companyUserId: string, relationId: string, more: object = {}): Notice => {
    const notice = { ...more, id: nextId(), relationId, createTime: timeText() }
    pending.set(companyUserId, [...of(companyUserId), notice])
    return notice
  }

  return {
    of, add,
    /** Tells the founder and the administrators of a company. */
    addForManagers(companyId: string, relationId: string) {
      organisation.managersOf(companyId).forEach((manager) => add(manager.id, relationId))
    },
    /** Oldest first. */
    services: (companyUserId: string) => services.filter((each) => each.companyUserId === companyUserId),
    addService(companyUserId: string, content: object, createTime = timeText()) {
      const { id } = add(companyUserId, `SERVICE_${nextId()}`)
      services.push({ id, companyUserId, content, createTime })
    },
    remove(companyUserId: string, ids: string[]) {
      pending.set(companyUserId, of(companyUserId).filter((notice) => !ids.includes(notice.id)))
    },
    /** An area adds a counter here under the key that the app reads, such as "copyHouseCount". */
    counters,
    waitingFor: (member: Member) => Object.fromEntries(Object.entries(counters).map(([key, count]) => [key, count(member)])),
  }
}

export type Notices = ReturnType<typeof createNotices>
