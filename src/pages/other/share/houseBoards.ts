import type { ZxdmHouse } from '@/api/consignmentHouse'
import type { Box } from '@/components/poster/board'
import type { HousePosterInfo } from '@/components/share/shareRecord'
import { getLandscapeBoard } from './landscapeBoard'
import { posterContent } from './posterContent'
import { getBoardStyle1, getBoardStyle2 } from './portraitBoards'

export interface Logos {
  shareLogoPrimary: string
  shareLogoSecondary: string
}

/** Two posters for a phone, and two sheets to print and put up: one with a code, one to write a name on. */
export function houseBoards(record: HousePosterInfo, logos: Logos, house?: ZxdmHouse): Box[] {
  const content = posterContent(record, house)
  return [
    getBoardStyle1(record, content, logos),
    getBoardStyle2(record, content, logos),
    getLandscapeBoard(record, content, logos, false),
    getLandscapeBoard(record, content, logos, true),
  ]
}
