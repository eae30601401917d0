import type { Box } from '@/components/poster/board'
import { line, roundCode } from '@/components/poster/boardParts'
import { NO_AVATAR } from '@/components/poster/houseBoard'
import type { HousePosterInfo } from '@/components/share/shareRecord'

const BLUE = '#4c6dfe'
const PALE = '#f3f4f5'

/** The agent stands half on a white card, half above it. */
export const agentBoard = ({ avatar = '', name = '', mobile = '', title = '', company = '', qrcode }: HousePosterInfo): Box => ({
  width: 750, padding: [160, 0, 100, 0], background: 'linear-gradient(135.29deg, #3b82fe, #4e2efe)',
  children: [
    {
      width: 670, height: 188, margin: [0, 40], radius: [90, 0, 90, 0], background: '#fff', shadow: { y: 20, blur: 58, color: 'rgba(0, 0, 0, 0.15)' },
      children: [
        {
          row: true, gap: 30, place: { top: -118, left: 70 },
          children: [
            { picture: avatar, fallback: NO_AVATAR, width: 176, height: 244, radius: 12, border: { width: 5, color: BLUE }, background: '#f4f4f5' },
            {
              width: 380, margin: [30, 0, 0, 0],
              children: [
                line(name, 38, '#fff', { weight: 700 }),
                line(mobile, 38, '#000', { weight: 700, margin: [56, 0, 0, 0] }),
                line(title, 28, '#000', { margin: [16, 0, 0, 0] }),
              ],
            },
          ],
        },
      ],
    },
    {
      padding: [0, 40, 0, 80], margin: [118, 0, 0, 0],
      children: [
        line(company, 48, '#fff', { weight: 700, lines: 2 }),
        { width: 450, height: 10, margin: [20, 0, 0, 0], background: 'linear-gradient(90deg, #fff, rgba(255, 255, 255, 0))', children: [] },
        line('海量真房源', 48, '#fff', { weight: 500, margin: [90, 0, 0, 0] }),
        line('专业顾问·真诚服务', 48, '#fff', { weight: 500, margin: [20, 0, 0, 0] }),
      ],
    },
    {
      row: true, align: 'center', spread: 'between', margin: [100, 58, 0, 80],
      children: [
        { gap: 20, children: [line('长按识别小程序码', 38, PALE, { weight: 700 }), line('查看店铺房源', 28, PALE, { weight: 700 })] },
        qrcode && roundCode(qrcode, 188),
      ],
    },
  ],
})
