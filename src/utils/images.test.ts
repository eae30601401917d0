import { expect, it, vi } from 'vitest'
import { config } from './config'
import { fileIds, getImageList, getSafeImageList, NO_HOUSE_IMAGE } from './images'

it.each([
  ['/files/a.jpg,https://cdn.example/b.jpg', [`${config.uploadUrl}/files/a.jpg`, 'https://cdn.example/b.jpg']],
  [['HTTP://cdn.example/b.jpg'], ['HTTP://cdn.example/b.jpg']],
  ['/files/a.jpg,', [`${config.uploadUrl}/files/a.jpg`]],
  [NO_HOUSE_IMAGE, [NO_HOUSE_IMAGE]],
  ['', [NO_HOUSE_IMAGE]],
  [[], [NO_HOUSE_IMAGE]],
  [null, [NO_HOUSE_IMAGE]],
])('lists the pictures of %j', (field, addresses) => {
  expect(getImageList(field)).toEqual(addresses)
})

it('skips what is no address', () => {
  expect(getSafeImageList([null, { fileId: 1 }, '/files/a.jpg'])).toEqual([`${config.uploadUrl}/files/a.jpg`])
})

it('sends the id that a picture came with, else the one in its address, and none for a built-in picture', () => {
  expect(fileIds([
    { fileId: '7', fileUrl: '/profile/upload/8.jpg' },
    { fileUrl: 'https://cdn.example/2024/05/12345.JPEG' },
    '/profile/upload/987.png',
    '/static/team/1.png',
    'https://cdn.example/prod-api/profile/static/vod_static_20250730_1.png',
  ])).toEqual(['7', '12345', '987'])
})

it.each([['/profile/upload/photo.png'], ['/profile/upload/12.png?size=2'], ['']])('sends nothing when a picture is unknown: "%s"', (address) => {
  const showToast = vi.fn()
  vi.stubGlobal('uni', { showToast })
  expect(() => fileIds(['/profile/upload/1.png', address])).toThrow()
  expect(showToast.mock.lastCall).toMatchObject([{ title: '第2张图片无法保存，请删除后重新上传' }])
})
