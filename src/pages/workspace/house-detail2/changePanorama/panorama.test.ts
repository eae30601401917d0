import { expect, it } from 'vitest'
import { findFault, panoramaText, readPanorama } from './panorama'

const point = { type: 1, position: [30, 40.12345], img: [{ fileId: '7', fileUrl: '/7.jpg' }] }
const both = JSON.stringify({ plat: [point], link: 'https://example.com' })

it.each([both, JSON.stringify({ plat: [point] }), JSON.stringify({ link: 'https://example.com' }), ''])('writes what it has read: %s', (text) => {
  expect(panoramaText(readPanorama(text))).toBe(text)
})

it.each([undefined, null, 'broken', '{}', '{"plat":null}'])('reads nothing in %s', (text) => {
  expect(readPanorama(text)).toEqual({ points: [], link: '' })
})

it('names the first point that lacks something', () => {
  expect(findFault([])).toBeUndefined()
  expect(findFault([point, { img: [] }])).toBe('请选择点位2的类型！')
  expect(findFault([{ ...point, img: [] }, { img: [] }])).toBe('请上传点位1的全景图！')
  expect(findFault([{ ...point, img: [{ fileUrl: '/7.jpg' }] }])).toBe('请上传点位1的全景图！')
})
