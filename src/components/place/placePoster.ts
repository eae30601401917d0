import type { UserInfo } from '@/api/account'
import type { SchoolInfo } from '@/api/school'
import type { VillageInfo } from '@/api/village'
import { agentOfShare, type HousePosterInfo } from '@/components/share/shareRecord'

/** What the share records of communities and schools have in common. */
export const placePoster = (place: VillageInfo | SchoolInfo, pictures: string[], user: Partial<UserInfo> | null): HousePosterInfo => ({
  ...agentOfShare(user),
  id: place.id,
  shareType: 'house',
  scene: `id=${place.id}&scuid=${user?.companyUser?.id ?? ''}`,
  banner: pictures[0],
  cover: pictures,
  price: place.saleHouseAvgPrice ? `${place.saleHouseAvgPrice}元/m²` : '暂无',
  typeName: '房源',
})
