// @unocss-include

/** Short ways to kinds of houses. Those with a `page` lead somewhere today. */
interface GridEntry {
  title: string
  icon: string
  color: string
  page?: string
}

const map: GridEntry = { title: '地图找房', icon: 'i-ri-map-pin-2-fill', color: '#00B4E6', page: '/pages/house/map/index' }
const area: GridEntry = { title: '主营商圈', icon: 'i-ri-store-2-fill', color: '#FE9B2B' }
const subway: GridEntry = { title: '临近地铁', icon: 'i-ri-train-fill', color: '#4C6DFE' }
const community: GridEntry = { title: '关注小区', icon: 'i-ri-heart-3-fill', color: '#F05A5A' }
const neighbours: GridEntry = { title: 'Mls邻居', icon: 'i-ri-team-fill', color: '#2DB755' }
const best: GridEntry = { title: '必看好房', icon: 'i-ri-medal-fill', color: '#FE9B2B' }

export const SecondHouseGrids: readonly GridEntry[] = [
  map, area, subway,
  { title: '学区找房', icon: 'i-ri-graduation-cap-fill', color: '#8A6BF2' },
  community, neighbours,
  { title: '法拍房', icon: 'i-ri-auction-fill', color: '#8A6BF2' },
  best,
  { title: '房东急售', icon: 'i-ri-flashlight-fill', color: '#F05A5A' },
]

export const RentalHouseGrids: readonly GridEntry[] = [
  map, area, subway,
  { title: '合租房源', icon: 'i-ri-home-heart-fill', color: '#8A6BF2' },
  community, neighbours,
  { title: '找室友', icon: 'i-ri-user-search-fill', color: '#00B4E6' },
  best,
  { title: '房东急租', icon: 'i-ri-flashlight-fill', color: '#F05A5A' },
  { title: '长租公寓', icon: 'i-ri-hotel-fill', color: '#4C6DFE' },
]
