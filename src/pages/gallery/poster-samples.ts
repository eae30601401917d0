import type { HousePosterInfo } from '@/components/share/shareRecord'
import { samplePicture } from './house-samples'

export const sampleListing = {
  id: 7, page: 'packageA/pages/house/houseDetail', scene: 'id=7&scuid=7', shareType: 'house',
  title: '湖滨一号', banner: '/static/poster/store.png', cover: [samplePicture(3)],
  price: '328万', type: '3室2厅1卫', typeName: '户型', area: '98㎡', floor: '12/28层', solgan: '今日推荐好房',
  name: '王建国', mobile: '13800000001', company: '@星海房产', address: '地址:苏州工业园区星海街200号',
  tag1: '', tag2: '必看好房', tag3: '临近地铁', tag4: '满五唯一', orientation: '南北', property: '商品房',
} satisfies HousePosterInfo
