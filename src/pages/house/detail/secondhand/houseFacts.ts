import type { HouseLog, ZxdmHouse } from '@/api/consignmentHouse'
import { formatStayDuration as formatStay } from '@/components/customer/visitors'
import type { Fact } from '@/components/house/FactList.vue'
import { getHouseFacts, MISSING, amountText } from '@/components/house/houseFacts'
import { liftText } from '@/components/house/houseTexts'
import { getImageList } from '@/utils/images'

/** "16/26"; the storeys of the building are told even when nobody knows the floor. */
const floorText = ({ floorOn, floorTotal }: ZxdmHouse): string => (floorOn || floorTotal ? `${floorOn || '-'}/${floorTotal || '-'}` : MISSING)

export const getInfoList = (house: ZxdmHouse): Fact[] => [
  ...getHouseFacts(house, floorText(house)),
  { label: '套内面积', content: amountText(house.internalArea, 'm²') },
  { label: '产权年限', content: house.housePropertyYearName || MISSING },
  { label: '梯户分比', content: liftText(house.liftRate) },
  { label: '发布时间', content: house.createTime || MISSING, fullWidth: true },
  { label: '更新时间', content: house.followUpTime || MISSING, fullWidth: true },
]

export const formatStayDuration = (milliseconds: number | undefined): string => formatStay(milliseconds, ' ', ' ')

/** What an entry of the log says: plain text, or a record in JSON with the text of a visit or a note. */
export function readLog({ contentInfo = '' }: HouseLog): { content: string; pictures: string[] } {
  try {
    const { remark, notes, sceneImg } = JSON.parse(contentInfo) as { remark?: string; notes?: string; sceneImg?: string }
    return { content: remark ?? notes ?? contentInfo, pictures: sceneImg ? getImageList(sceneImg) : [] }
  } catch {
    return { content: contentInfo, pictures: [] }
  }
}
