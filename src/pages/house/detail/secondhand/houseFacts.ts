import type { HouseLog, ZxdmHouse } from '@/api/consignmentHouse'
import { formatStayDuration as formatStay } from '@/components/customer/visitors'
import type { Fact } from '@/components/house/FactList.vue'
import { liftText } from '@/components/house/houseTexts'
import { getImageList } from '@/utils/images'

export const MISSING = '暂无数据'

const withUnit = (value: number | string | undefined, unit: string): string => (value ? value + unit : MISSING)

/** "16/26"; the storeys of the building are told even when nobody knows the floor. */
const floorText = ({ floorOn, floorTotal }: ZxdmHouse): string => (floorOn || floorTotal ? `${floorOn || '-'}/${floorTotal || '-'}` : MISSING)

export const getInfoList = (house: ZxdmHouse): Fact[] => [
  { label: '单价', content: withUnit(house.priceAvg, '元/m²') },
  { label: '楼层', content: floorText(house) },
  { label: '朝向', content: house.houseOrientationName || MISSING },
  { label: '产权性质', content: house.housePropertyRightName || MISSING },
  { label: '装修', content: house.houseRenovationName || MISSING },
  { label: '是否唯一', content: house.isOnlyName || MISSING },
  { label: '土地性质', content: house.landNatureName || MISSING },
  { label: '房屋现状', content: house.houseConditionName || MISSING },
  { label: '电梯', content: Number(house.isLift) === 1 ? '有' : '无' },
  { label: '套内面积', content: withUnit(house.internalArea, 'm²') },
  { label: '产权年限', content: house.housePropertyYearName || MISSING },
  { label: '梯户分比', content: liftText(house.liftRate) },
  { label: '发布时间', content: house.createTime || MISSING, fullWidth: true },
  { label: '更新时间', content: house.followUpTime || MISSING, fullWidth: true },
]

/** The rooms by kind. The names carry the units already, the figures are set without them. */
export const getRooms = (house: ZxdmHouse): { count: string; unit: string }[] => [
  { unit: '室', name: house.houseRoomName },
  { unit: '厅', name: house.houseHallName },
  { unit: '卫', name: house.houseToiletName },
].map(({ unit, name }) => ({ unit, count: name?.replace(unit, '') || '-' }))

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
