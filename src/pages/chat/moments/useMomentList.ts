import { listMomentByPage, type MomentQuery } from '@/api/moment'
import type { PageQuery } from '@/api/types'
import { usePagedList } from '@/composables/usePagedList'
import { onMomentChanged, type ShownMoment } from './useMoment'

export type MomentFilter = 'all' | 'city' | 'interact' | 'my'
export const filters: readonly { name: string; value: MomentFilter }[] = [
  { name: '全部', value: 'all' }, { name: '同城', value: 'city' }, { name: '互动', value: 'interact' }, { name: '我的', value: 'my' },
]

/** Moments, newest first. What was done with one on any page shows here at once. */
export function useMomentList(query: () => Omit<MomentQuery, keyof PageQuery>) {
  const list = usePagedList<ShownMoment, Omit<MomentQuery, keyof PageQuery>>({ query, load: listMomentByPage, pageSize: 20, refreshOn: 'momentsListUpdated' })
  onMomentChanged((changed) => {
    // Another page doesn't know what was unfolded here.
    const updated = (row: ShownMoment) => ({ ...changed, expanded: changed.expanded ?? row.expanded })
    list.rows.value = list.rows.value.map((row) => (String(row.id) === String(changed.id) ? updated(row) : row))
  })
  return list
}
