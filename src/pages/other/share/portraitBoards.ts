import type { Box, PosterItem } from '@/components/poster/board'
import { line, rule, tagRow } from '@/components/poster/boardParts'
import { NO_AVATAR } from '@/components/poster/houseBoard'
import type { HousePosterInfo } from '@/components/share/shareRecord'
import type { Logos } from './houseBoards'
import { photo } from './photo'
import type { Figure, PosterContent } from './posterContent'

const RED = '#e93d3d'

const figureTexts = ({ value, unit }: Figure): PosterItem[] =>
  [line(value, 36, RED, { weight: 700 }), line(unit, 24, RED, { margin: [0, 4, 0, 2] })]

const column = (grow: number, value: PosterItem, name: string): Box => ({ grow, gap: 10, children: [value, line(name, 24, '#999')] })

function getPriceRow({ price, priceName, rooms, roomsName, area }: PosterContent): Box {
  const values = (figures: Figure[]): Box => ({ row: true, align: 'baseline', children: figures.flatMap(figureTexts) })
  // The two halves of a summary stand one below the other.
  const layout = typeof rooms === 'string' ? line(rooms.replace(' | ', '\n'), 24, RED, { weight: 700, lines: 2 }) : values(rooms)
  return { row: true, align: 'end', gap: 10, children: [column(4, values([price]), priceName), column(4, layout, roomsName), column(3, values([area]), '面积')] }
}

const addressLine = ({ address }: PosterContent, above: number) => line(address || '暂无地址信息', 28, '#5a5a5a', { margin: [above, 0, 0, 0] })

const getAgentRow = ({ avatar = '', name, qrcode = '' }: HousePosterInfo): Box => ({
  row: true, align: 'end',
  children: [
    {
      grow: 1, gap: 20,
      children: [
        {
          row: true, align: 'center', gap: 16,
          children: [{ picture: avatar, fallback: NO_AVATAR, width: 60, radius: 30 }, line(name || '经纪人', 36, '#333', { weight: 700, grow: 1 })],
        },
        line('从业_年 | 服务_人', 24, '#5a5a5a'),
        line('扫码进入小程序查看房源详情', 22, '#5a5a5a'),
      ],
    },
    { picture: qrcode, width: 130 },
  ],
})

/** The cover, the facts, and the agent with the code. */
export function getBoardStyle1(record: HousePosterInfo, content: PosterContent, { shareLogoPrimary }: Logos): Box {
  const { title = '', banner } = record
  return {
    width: 720, height: 1600, padding: [30, 30, 120, 30], align: 'center', background: '#4b70ff',
    children: [
      {
        width: 650, height: 260,
        children: [
          { picture: shareLogoPrimary, width: 240, height: 70, fit: 'contain' },
          { picture: '/static/share/img2.png', width: 440, height: 80, fit: 'contain', margin: [20, 0, 20, 10] },
          { picture: '/static/share/img3.png', width: 210, height: 40, fit: 'contain', margin: [0, 0, 0, 10] },
          { picture: '/static/share/img1.png', width: 140, fit: 'contain', place: { top: 0, right: 0 } },
        ],
      },
      photo(banner, { width: 650, height: 560 }),
      {
        width: 650, height: 610, padding: 30, radius: [0, 0, 10, 10], background: '#fff',
        children: [
          line(title, 32, '#333', { weight: 700, margin: [0, 0, 30, 0] }),
          getPriceRow(content),
          tagRow(content.tags, [40, 0, 0, 0]),
          addressLine(content, 30),
          { width: 590, place: { left: 30, bottom: 30 }, children: [rule('#eee', [0, 0, 30, 0]), getAgentRow(record)] },
        ],
      },
      { picture: '/static/share/img4.png', width: 240, height: 26, fit: 'contain', place: { bottom: 50, left: 240 } },
    ],
  }
}

/** The facts with four pictures: the floor plan, which is read to its edges, and photos. */
export function getBoardStyle2({ title = '', cover = [] }: HousePosterInfo, content: PosterContent, { shareLogoPrimary }: Logos): Box {
  const { floorPlan } = content
  const tile = { width: 270, radius: 8 }
  return {
    width: 720, height: 1470, padding: [40, 40, 160, 40], align: 'center', background: '#3b85ff',
    children: [
      { picture: '/static/share/img2_1.png', width: 288, height: 100, fit: 'contain', margin: [0, 0, 30, 0] },
      {
        width: 640, height: 1140, padding: 40, radius: 12, background: '#fff',
        children: [
          line(title, 40, '#333', { weight: 700 }),
          tagRow(content.tags, [30, 0, 0, 0]),
          addressLine(content, 20),
          rule('#f0f0f0', [30, 0]),
          getPriceRow(content),
          {
            height: 80, margin: [30, 0, 0, 0], padding: [0, 20], spread: 'center', background: '#3072f6',
            children: [line(content.highlight, 32, '#fff', { weight: 700, align: 'center' })],
          },
          {
            row: true, wrap: true, gap: 20, width: 560, place: { left: 40, bottom: 40 },
            children: [
              floorPlan && photo(floorPlan, { ...tile, fit: 'contain', background: '#fff', border: { width: 2, color: '#eee' } }),
              ...Array.from({ length: floorPlan ? 3 : 4 }, (_, index) => photo(cover[index], tile)),
            ],
          },
        ],
      },
      { picture: shareLogoPrimary, width: 200, height: 60, fit: 'contain', place: { bottom: 60, left: 260 } },
    ],
  }
}
