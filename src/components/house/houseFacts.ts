import type { ZxdmHouse } from '@/api/consignmentHouse'
import type { HouseAddress } from '@/api/types'
import type { Fact } from './FactList.vue'
import { withOwnUnit } from './houseTexts'

export const MISSING = '暂无数据'

export const amountText = (value: number | string | undefined, unit: string): string => (value ? withOwnUnit(value, unit) : MISSING)

/** "16/26", also of floor 0. */
const floorText = ({ floorOn, floorTotal }: ZxdmHouse): string => (floorOn === null || floorOn === undefined ? MISSING : `${floorOn}/${floorTotal ?? '-'}`)

/** What the pages of all houses for sale tell first. */
export const getHouseFacts = (house: ZxdmHouse, floor = floorText(house)): Fact[] => [
  { label: '单价', content: amountText(house.priceAvg, '元/m²') },
  { label: '楼层', content: floor },
  { label: '朝向', content: house.houseOrientationName || MISSING },
  { label: '产权性质', content: house.housePropertyRightName || MISSING },
  { label: '装修', content: house.houseRenovationName || MISSING },
  { label: '是否唯一', content: house.isOnlyName || MISSING },
  { label: '土地性质', content: house.landNatureName || MISSING },
  { label: '房屋现状', content: house.houseConditionName || MISSING },
  { label: '电梯', content: Number(house.isLift) === 1 ? '有' : '无' },
]

/** The rooms by kind. The names carry the units already, the figures are set without them. */
export const getRooms = (house: ZxdmHouse): { count: string; unit: string }[] => [
  { unit: '室', name: house.houseRoomName, number: house.houseRoom },
  { unit: '厅', name: house.houseHallName, number: house.houseHall },
  { unit: '卫', name: house.houseToiletName, number: house.houseToilet },
].map(({ unit, name, number }) => ({ unit, count: name?.replace(unit, '') || String(number ?? '') || '-' }))

/** Where the house is, for the follow-up pages: they stamp it on the pictures taken there. */
export const getAddress = ({ village, villageName, buildingNo, unitNo, houseNo }: Partial<ZxdmHouse> = {}): HouseAddress =>
  ({ villageName: villageName || village?.villageName || '', buildingNo: buildingNo ?? '', unitNo: unitNo ?? '', houseNo: houseNo ?? '' })
