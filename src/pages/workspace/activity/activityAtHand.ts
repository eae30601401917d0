import type { Activity } from '@/api/activity'
import { keepForSession } from '@/utils/sessionRecords'
import { readStored } from '@/utils/storage'

const KEY = 'nowActivityData'

/** Leaves an activity on the phone for the page that settles it. That needs no houses, whose owners and locks don't belong there. */
export const keepForSettlement = ({ houseZxdmList: _, ...activity }: Activity): boolean => keepForSession(KEY, activity)

/** Only the activity from whose page the user comes. */
export function keptActivity(id: string): Activity | undefined {
  const activity = readStored<Partial<Activity>>(KEY, {})
  return activity.id !== undefined && String(activity.id) === id ? (activity as Activity) : undefined
}
