import type { CompanyCase } from '@/api/companyCard'
import { joined, roomsText } from '@/components/house/houseTexts'

/** "狮山星湖花园 | 3室2厅1卫 | 96㎡" */
export const caseFacts = (each: CompanyCase): string =>
  joined([each.villageName, roomsText(each), each.houseArea ? `${each.houseArea}㎡` : ''], ' | ')
