import type { Box, PosterItem } from '@/components/poster/board'
import { line } from '@/components/poster/boardParts'
import { NO_AVATAR } from '@/components/poster/houseBoard'
import type { HousePosterInfo } from '@/components/share/shareRecord'
import { getNowDay } from '@/utils/dates'
import type { Logos } from './houseBoards'
import { photo } from './photo'
import type { PosterContent } from './posterContent'

const RED = '#e63939'
const INK = '#333'

const getPriceLine = ({ price, unitPrice }: PosterContent): Box => ({
  row: true, align: 'baseline', margin: [48, 0, 0, 0],
  children: [
    line(price.value, 240, RED, { weight: 700, lineHeight: 240 }),
    line(price.unit, 96, RED, { weight: 700, margin: [0, 0, 0, 16] }),
    unitPrice && line(unitPrice, 96, RED, { margin: [0, 0, 0, 64] }),
  ],
})

const getFacts = ({ facts }: PosterContent): Box => ({
  gap: 48, margin: [80, 0, 48, 0],
  children: [0, 2, 4].map((first) => ({
    row: true, children: facts.slice(first, first + 2).map(([name, value]) => line(`${name}: ${value}`, 96, INK, { grow: 1 })),
  })),
})

const contactLine = (text: string): PosterItem => line(text, 96, INK)

const getContact = ({ avatar = '', name, mobile }: HousePosterInfo): Box => ({
  row: true, gap: 80, margin: [120, 0, 0, 0],
  children: [
    { picture: avatar, fallback: NO_AVATAR, width: 240, radius: 120 },
    { width: 1320, gap: 48, children: [contactLine(`姓名: ${name || '经纪人'}`), contactLine(`电话: ${mobile || '暂无'}`)] },
  ],
})

/** To be filled in by hand. */
const getBlankContact = (): Box => ({
  height: 240, spread: 'between', margin: [120, 0, 0, 0],
  children: ['姓名: ', '电话: '].map((text) => ({
    row: true, gap: 40, children: [line(text, 80, INK), { width: 1200, height: 4, background: INK, margin: [72, 0, 0, 0], children: [] }],
  })),
})

const getCode = ({ qrcode = '' }: HousePosterInfo): Box => ({
  row: true, height: 320, gap: 40, margin: [80, 0, 0, 0], spread: 'end',
  children: [{ gap: 8, align: 'end', children: [line('微信扫一扫', 88, INK), line('查看更多房源详情', 88, INK)] }, { picture: qrcode, width: 320 }],
})

const getAdvice = (): Box => ({
  row: true, height: 100, margin: [150, 0, 0, 0], spread: 'end', align: 'end', children: [line('请联系经纪人了解房源详情', 88, INK)],
})

/** A sheet to print and put up. Without the agent's contact and code it has lines to write on. */
export function getLandscapeBoard(record: HousePosterInfo, content: PosterContent, { shareLogoSecondary }: Logos, hasBlankLines: boolean): Box {
  const { title = '', cover = [] } = record
  return {
    width: 3080, height: 2180, padding: 80, gap: 80, background: '#fff',
    children: [
      {
        row: true, height: 200, padding: [0, 120], align: 'center', spread: 'between', background: '#1977ff',
        children: [line(`发布日期: ${getNowDay()}`, 80, '#fff'), { picture: shareLogoSecondary, width: 720, height: 80, fit: 'contain' }],
      },
      {
        row: true, spread: 'between',
        children: [
          {
            width: 1680,
            children: [
              line(title, 128, INK, { weight: 700 }),
              // That of a place is longer than the rooms of a house.
              line(content.summary, typeof content.rooms === 'string' ? 96 : 128, INK, { weight: 700, margin: [40, 0, 0, 0] }),
              getPriceLine(content),
              getFacts(content),
              hasBlankLines ? getBlankContact() : getContact(record),
            ],
          },
          {
            width: 1160,
            children: [
              photo(cover[0], { height: 880 }),
              {
                row: true, spread: 'between', margin: [40, 0, 0, 0],
                children: [cover[1], cover[2]].map((picture) => photo(picture, { width: 560, height: hasBlankLines ? 500 : 400 })),
              },
              hasBlankLines ? getAdvice() : getCode(record),
            ],
          },
        ],
      },
    ],
  }
}
