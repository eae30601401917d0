import { expect, it } from 'vitest'
import { changedFields, withNewest } from './withNewest'

const picture = (fileId: string) => ({ fileId, fileUrl: `/profile/${fileId}.jpg` })
const opened = { price: 320, area: 89, tags: ['1', '2'], pictures: [picture('1')], remark: null }
/** As the form shows it. */
const untouched = { price: '320', area: 89, tags: ['1', '2'], pictures: [picture('1')], remark: '' }

it.each([
  ['nothing has changed', {}, {}, {}],
  ['others have changed what the user has not', {}, { price: 300, tags: [], pictures: [picture('2')], remark: '急售' }, { price: 300, tags: [], pictures: [picture('2')], remark: '急售' }],
  ['both have changed the same', { price: '310', pictures: [] }, { price: 300, pictures: [picture('2')], area: 90 }, { price: '310', pictures: [], area: 90 }],
  ['others have emptied a field, which the platform then leaves out', { area: '91' }, { tags: undefined }, { area: '91', tags: undefined }],
])('%s', (_, typed, changedByOthers, saved) => {
  const form = { ...untouched, ...typed }
  const own = new Set(changedFields<object>(form, opened))
  expect(withNewest<object>(form, opened, { ...opened, ...changedByOthers }, own)).toEqual({ ...untouched, ...saved })
})

it('lets the user take back what an earlier save has brought to the platform', () => {
  const sent = { price: '366', title: '满五唯一' }
  const own = new Set(changedFields<object>({ ...untouched, ...sent }, opened))
  const form = { ...untouched, title: '' }
  expect(withNewest<object>(form, opened, { ...opened, ...sent, area: 90 }, own)).toEqual({ ...form, area: 90 })
})
