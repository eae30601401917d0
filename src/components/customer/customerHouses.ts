import type { CustomerHouse, RecommendedHouse } from '@/api/customer'
import type { NewHouse } from '@/api/house'
import type { Id } from '@/api/types'
import type { HouseTextFields } from '@/components/house/houseTexts'
import type { TagButton } from '@/components/house/listing'
import { openPage } from '@/utils/navigation'

/** What a row reads of a house, whichever of the three kinds it is. */
export interface ShownHouse extends HouseTextFields, Partial<NewHouse> {
  priceTotal?: number
  createTime?: string
}

/** The house itself, without which a row has nothing to show. */
export const houseOf = ({ houseOld, houseNew, houseRent }: CustomerHouse): ShownHouse | undefined => houseOld ?? houseNew ?? houseRent

const pages: Record<string, string> = { 1: 'newly', 2: 'secondhand', 3: 'rent' }

/** Opens a house of a customer by its kind. */
export function openHouse(houseType: string | undefined, id: Id | undefined): void {
  const page = pages[houseType ?? '']
  if (page) openPage(`/pages/house/detail/${page}/index`, { id })
}

const decisions: Record<string, TagButton> = {
  INIT: { text: '待处理', color: '#4C6DFE' },
  ACCEPTED: { text: '已预选', color: '#19be6b' },
  REJECTED: { text: '不符合', color: '#909399' },
}

/** What has become of a recommended house. */
export const decisionTag = ({ recommendStatus }: RecommendedHouse): TagButton => decisions[recommendStatus ?? ''] ?? { text: '' }
