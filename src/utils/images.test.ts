import { expect, it } from 'vitest'
import { config } from './config'
import { getImageList, getSafeImageList, NO_HOUSE_IMAGE } from './images'

it.each([
  ['/files/a.jpg,https://cdn.example/b.jpg', [`${config.uploadUrl}/files/a.jpg`, 'https://cdn.example/b.jpg']],
  [['HTTP://cdn.example/b.jpg'], ['HTTP://cdn.example/b.jpg']],
  ['/files/a.jpg,', [`${config.uploadUrl}/files/a.jpg`]],
  ['', [NO_HOUSE_IMAGE]],
  [[], [NO_HOUSE_IMAGE]],
  [null, [NO_HOUSE_IMAGE]],
])('lists the pictures of %j', (field, addresses) => {
  expect(getImageList(field)).toEqual(addresses)
})

it('skips what is no address', () => {
  expect(getSafeImageList([null, { fileId: 1 }, '/files/a.jpg'])).toEqual([`${config.uploadUrl}/files/a.jpg`])
})
