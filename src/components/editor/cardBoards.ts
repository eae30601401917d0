import type { Box } from '@/components/poster/board'
import { NO_HOUSE_IMAGE } from '@/utils/images'

/** A house as it stands in a text. */
export interface HouseCard {
  type: 'secondhand' | 'newly' | 'rental'
  id: string | number
  /** An address. */
  img: string
  name: string
  desc: string
  price: string
  /** Of a new house: the price per m². */
  priceAvg?: string
}

const PAPER = '#f5f6f8'

export const houseCardBoard = ({ img, name, desc, price, priceAvg }: HouseCard): Box => ({
  width: 750, padding: 24, row: true, gap: 28, align: 'center', background: PAPER,
  children: [
    { picture: img, fallback: NO_HOUSE_IMAGE, width: 220, height: 176, radius: 12 },
    {
      grow: 1, gap: 12,
      children: [
        { text: name, size: 34, weight: 700, color: '#1f2329', lines: 1 },
        desc && { text: desc, size: 26, color: '#6b7280', lines: 2 },
        {
          row: true, gap: 16, align: 'baseline',
          children: [
            { text: price, size: 34, weight: 700, color: '#e23b2e' },
            priceAvg && { text: priceAvg, size: 24, color: '#6b7280', lines: 1, grow: 1 },
          ],
        },
      ],
    },
  ],
})

export const placeCardBoard = ({ name, address }: { name: string; address: string }): Box => ({
  width: 750, padding: [28, 32], row: true, gap: 32, align: 'center', background: PAPER,
  children: [
    // A pin: a drop that stands on its corner.
    {
      width: 56, height: 56, radius: [28, 28, 4, 28], turn: 45, background: '#4c6dfe', padding: 18, margin: [0, 12],
      children: [{ width: 20, height: 20, radius: 10, background: '#fff', children: [] }],
    },
    {
      grow: 1, gap: 8,
      children: [
        { text: name, size: 34, weight: 700, color: '#1f2329', lines: 1 },
        address && { text: address, size: 26, color: '#6b7280', lines: 2 },
      ],
    },
  ],
})
