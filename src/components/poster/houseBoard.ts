import type { HousePosterInfo } from '@/components/share/shareRecord'
import { NO_HOUSE_IMAGE } from '@/utils/images'
import type { Box, Text } from './board'
import { roundCode } from './boardParts'

export const NO_AVATAR = '/static/contact/contact-avatar-1.png'
export const BLUE = 'linear-gradient(160deg, #4c8dff, #2f54eb)'
const RED = '#e93d3d'

/** The number stands out, its unit stays small. */
function priceTexts(price = ''): Text[] {
  const [, number, unit] = /^([\d.]+)(.*)$/.exec(price) ?? []
  if (!number) return [{ text: price, size: 48, weight: 700, color: RED }]
  return [
    { text: '￥', size: 36, weight: 700, color: RED },
    { text: number, size: 84, weight: 700, color: RED, lineHeight: 92 },
    { text: unit, size: 34, weight: 700, color: RED, margin: [0, 0, 0, 6] },
  ]
}

function tagTexts({ tag1, tag2, tag3, tag4, tag5, orientation, property }: HousePosterInfo): Text[] {
  const names = [tag1, tag2, tag3, tag4, tag5].map((tag) => (typeof tag === 'object' ? tag.name : tag))
  const facts = [property, orientation].filter((fact) => fact !== '暂无数据')
  return [...new Set([...names, ...facts].filter((name): name is string => Boolean(name)))].slice(0, 4).map((text, index) => ({
    text, size: 24, padding: [4, 18], radius: 6,
    ...(index ? { color: '#5f6b85', background: '#f0f3fa' } : { color: '#fff', background: '#ff7a2f' }),
  }))
}

/** The poster of one listing, with its agent above and the mini-program's code below. */
export function houseBoard(info: HousePosterInfo): Box {
  const { avatar, name, address, banner, title = '', type, area, price, qrcode = '', css } = info
  const tags = tagTexts(info)
  return {
    width: 750, padding: [44, 40, 48, 40], gap: 36, background: css || BLUE,
    children: [
      {
        row: true, gap: 24, align: 'center',
        children: [
          { picture: avatar || '', fallback: NO_AVATAR, width: 108, radius: 54, border: { width: 5, color: '#fff' } },
          {
            grow: 1, gap: 4,
            children: [
              { text: name ?? '', size: 36, weight: 700, color: '#fff', lines: 1 },
              address && { text: address, size: 24, color: 'rgba(255, 255, 255, 0.86)', lines: 1 },
            ],
          },
        ],
      },
      {
        padding: [28, 28, 36, 28], gap: 20, radius: 24, background: '#fff', shadow: { y: 20, blur: 56, color: 'rgba(12, 28, 92, 0.28)' },
        children: [
          { picture: banner || NO_HOUSE_IMAGE, width: 614, height: 614, radius: 14 },
          { text: title, size: 44, weight: 700, color: '#1f2329', lines: 2, margin: [12, 0, 0, 0] },
          {
            row: true, align: 'baseline',
            children: [
              ...priceTexts(price),
              { text: [type, area].filter(Boolean).join('  |  '), size: 28, color: '#7a8294', align: 'right', lines: 1, grow: 1, margin: [0, 0, 0, 20] },
            ],
          },
          tags.length > 0 && { row: true, wrap: true, gap: 14, children: tags },
        ],
      },
      {
        row: true, align: 'center',
        children: [
          {
            grow: 1, gap: 8,
            children: [
              { text: '长按识别小程序码', size: 38, weight: 700, color: '#fff' },
              { text: '查看为你精选房源', size: 28, color: 'rgba(255, 255, 255, 0.86)' },
            ],
          },
          roundCode(qrcode, 248),
        ],
      },
    ],
  }
}
