import type { HouseLog } from '@/api/consignmentHouse'
import { getImageList } from '@/utils/images'

/** What an entry of a house's log says. That of a talk with the landlord is a record in JSON, with pictures that prove it. */
export function readVisit({ logType, contentInfo = '' }: HouseLog): { content: string; pictures?: string[] } {
  if (logType !== 'VISIT_LANDLORD') return { content: contentInfo }
  try {
    const { remark = '', sceneImg } = JSON.parse(contentInfo) as { remark?: string; sceneImg?: string }
    return { content: remark, pictures: getImageList(sceneImg) }
  } catch {
    return { content: contentInfo }
  }
}
