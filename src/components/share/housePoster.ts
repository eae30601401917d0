import type { UserInfo } from '@/api/account'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { MISSING } from '@/components/house/houseFacts'
import { isOnlyHome } from '@/components/house/houseTags'
import { timestampToTime2 } from '@/utils/dates'
import { isOn } from '@/utils/flags'
import { NO_HOUSE_IMAGE } from '@/utils/images'
import { agentOfShare, HOUSE_PAGE, type HousePosterInfo } from './shareRecord'

/** What the share sheet and the posters show of the house and of the agent who shares it. */
export function getPoster(house: ZxdmHouse, user: Partial<UserInfo> | null): HousePosterInfo {
  const { id, priceTotal, priceAvg, houseRoom = 0, houseHall = 0, houseToilet = 0, houseArea = 0, floorOn, floorTotal } = house
  const pictures = house.imgStr?.map(({ fileUrl }) => fileUrl) ?? []
  const cover = pictures.length ? pictures : [NO_HOUSE_IMAGE]
  return {
    ...agentOfShare(user),
    id,
    shareType: 'house',
    page: HOUSE_PAGE,
    scene: `id=${id}&scuid=${user?.companyUser?.id ?? ''}`,
    title: house.villageName,
    banner: cover[0],
    cover,
    solgan: '今日推荐好房',
    price: priceTotal ? `${priceTotal}万` : undefined,
    avgPrice: priceAvg ? `${priceAvg}元/m²` : MISSING,
    type: `${houseRoom}室${houseHall}厅${houseToilet}卫`,
    typeName: '户型',
    area: `${houseArea}㎡`,
    floor: floorOn && floorTotal ? `${floorOn}/${floorTotal}层` : undefined,
    orientation: house.houseOrientationName || MISSING,
    renovation: house.houseRenovationName || MISSING,
    property: house.housePropertyRightName || MISSING,
    lift: Number(house.isLift) === 1 ? '有' : '无',
    publishTime: timestampToTime2(house.createTime).replace(' ', '日 '),
    tag1: isOn(house.recommendHzFlag) ? 'ruza' : '',
    tag2: isOn(house.recommendBkFlag) ? '必看好房' : '',
    tag3: isOn(house.nearSubway) ? '临近地铁' : '',
    tag4: isOnlyHome(house) ? '满五唯一' : '',
    css: 'linear-gradient(135.75deg, #6f8aff 1.09%, #254dff 99.91%)',
  }
}
