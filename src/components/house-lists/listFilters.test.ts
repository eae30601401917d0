import { expect, it } from 'vitest'
import type { FilterLabel } from '@/components/filters/filterModel'
import { groupLabels } from './listFilters'

const chip = (prop: string, value: string | number, more: Partial<FilterLabel> = {}): FilterLabel => ({ prop, type: 'checkbox', label: '', value, multiple: false, ...more })
const chips = [
  chip('houseStatus', '1'), chip('houseRoom', 2, { multiple: true }), chip('area', 3, { type: 'range' }), chip('isOnly', 1, { multiple: true }), chip('houseRoom', 3, { multiple: true }),
]

it('groups the chips by section and leaves ranges out', () => {
  const several = [{ prop: 'houseRoom', type: 'checkbox', value: [2, 3] }, { prop: 'isOnly', type: 'checkbox', value: [1] }]
  expect(groupLabels(chips)).toEqual([{ prop: 'houseStatus', type: 'checkbox', value: '1' }, ...several])
  expect(groupLabels(chips, { alwaysLists: true })).toEqual([{ prop: 'houseStatus', type: 'checkbox', value: ['1'] }, ...several])
})
