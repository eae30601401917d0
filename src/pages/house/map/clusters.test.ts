import { expect, it } from 'vitest'
import { clusterCommunities, edgesOf, markerOf, regionApart } from './clusters'

const at = (id: string, villagePosX: string, villagePosY: string, saleHouseNum = 1) => ({ id, villageName: `小区${id}`, villagePosX, villagePosY, saleHouseNum })
const [a, b, c] = [at('a', '120.60', '31.30', 5), at('b', '120.61', '31.30', 3), at('c', '120.80', '31.30')]
const ids = (zoom: number) => clusterCommunities([a, b, c], zoom).map(({ communities }) => communities.map(({ id }) => id).join(''))

it('joins the communities whose markers would cover each other', () => {
  expect(ids(8)).toEqual(['abc'])
  expect(ids(12)).toEqual(['ab', 'c'])
  expect(ids(16)).toEqual(['a', 'b', 'c'])
  const [cluster, alone] = clusterCommunities([a, b, c], 12)
  expect(markerOf(cluster, 'b')).toMatchObject({ id: 'a', longitude: 120.6, label: '2个小区 8套', isChosen: true })
  expect(markerOf(alone, 'b')).toMatchObject({ id: 'c', label: '小区c 1套', isChosen: false })
})

it('finds the map that shows a cluster apart, unless its communities share one place', () => {
  const [cluster] = clusterCommunities([a, b], 10)
  const apart = regionApart(cluster, 10)!
  expect(clusterCommunities([a, b], apart.zoom - 1)).toHaveLength(1)
  expect(clusterCommunities([a, b], apart.zoom)).toHaveLength(2)
  expect(regionApart(clusterCommunities([a, { ...a, id: 'twin' }], 10)[0], 10)).toBeUndefined()
})

it('knows the edges of the map', () => {
  const { minPosX, maxPosX, minPosY, maxPosY } = edgesOf({ center: { latitude: 0, longitude: 120 }, zoom: 0 }, { width: 256, height: 128 })
  expect([minPosX, maxPosX, minPosY, maxPosY]).toEqual([-60, 300, -90, 90])
})
