import { expect, it } from 'vitest'
import { getMediaGroups, getPanoramaPicture, getPlaceMediaGroups, getProjectMediaGroups, groupOfSlide } from './houseMedia'

const files = (...names: string[]) => names.map((fileUrl) => ({ fileUrl }))
const everything = {
  imgStr: files('a', 'b', 'c'),
  vrUrl: 'https://vr',
  panoramaInfo: '{"plat":[{"img":[{"fileUrl":"p"}]}]}',
  houseLayout: files('d', 'e'),
  introVideo: { fileUrl: 'v' },
  introVideoCoverImg: { fileUrl: 'w' },
  finderUserName: 'sph',
  feedId: '9',
}
const summary = (...input: Parameters<typeof getMediaGroups>) => getMediaGroups(...input).map(({ name, images }) => `${name}:${images}`).join(' ')

it.each([
  [everything, true, 'VR:a 全景:a 图片:a,b,c 户型:d,e 视频:w 视频号:a'],
  [everything, false, 'VR:a 全景:a 图片:a,b,c 户型:d,e'],
  [{}, true, '图片:/static/house/house-no-img.png'],
  [{ imgStr: [], imgStrList: files('x'), panoramaInfo: '{"plat":[]}', introVideo: { fileUrl: 'v' }, feedId: '9' }, true, '图片:x'],
])('a kind of media has a tab exactly when it has slides %#', (house, showVideo, expected) => {
  expect(summary(house, showVideo)).toBe(expected)
})

it('a slide belongs to the tab whose slides it stands among', () => {
  const groups = getMediaGroups({ ...everything, panoramaInfo: '' }, false)
  expect([0, 1, 3, 4, 5].map((slide) => groupOfSlide(groups, slide).name)).toEqual(['VR', '图片', '图片', '户型', '户型'])
  expect(groups.map(({ start }) => start)).toEqual([0, 1, 4])
})

it('a school has a tab for each kind, and each slide its place there', () => {
  const groups = getPlaceMediaGroups(everything, ['a', 'b', 'c'], ['p'])
  expect(groups.map(({ name, start, images }) => [name, start, images.length])).toEqual([['VR', 0, 1], ['全景', 1, 1], ['图片', 2, 3], ['视频', 5, 1]])
  expect(getPlaceMediaGroups({ finderUserName: 'sph' }, ['a'], null).map(({ name }) => name)).toEqual(['图片'])
})

it('a project shows its drawings beside the house, and a place for a picture that has no address', () => {
  const show = (...input: Parameters<typeof getProjectMediaGroups>) => getProjectMediaGroups(...input).map(({ name, images }) => `${name}:${images}`).join(' ')
  expect(show({})).toBe('图片:/static/house/house-no-img.png')
  expect(show({ kjlUrl: 'https://vr', imgStr: files('a', 'b'), effectImgStrList: ['c'], layoutImgStrList: [], mappingImgStrList: [{ fileUrl: '' }] }))
    .toBe('VR:a 图片:a,b 效果图:c 测绘图:/static/house/house-no-img.png')
})

it('finds the first picture of a panorama, if it has any of its own', () => {
  expect(getPanoramaPicture(everything.panoramaInfo)).toBe('p')
  expect(getPanoramaPicture('{"link":"https://a"}')).toBeUndefined()
  expect(getPanoramaPicture('broken')).toBeUndefined()
})
