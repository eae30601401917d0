import { expect, it } from 'vitest'
import type { DealRecord } from '@/api/deal'
import { layOut } from '@/components/poster/layOut'
import { dealBoards } from './dealBoards'

/** Digits are a little wider than half a Chinese character. */
const measure = (text: string, { size }: { size: number }) => [...text].reduce((sum, letter) => sum + size * (letter > '\u2000' ? 1 : 0.58), 0)

it('shows the figures of a large house in full', () => {
  const deal = { dealPrice: 1280.56, houseRoom: 5, houseHall: 3, houseToilet: 2, houseArea: 328.56 } as DealRecord
  const lines = JSON.stringify(layOut(dealBoards(deal, 'code.png', {})[0], measure))
  for (const figure of ['1280.56万', '5室3厅2卫', '328.56m²']) expect(lines).toContain(`["${figure}"]`)
})
