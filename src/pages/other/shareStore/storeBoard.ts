import type { Box } from '@/components/poster/board'
import { line, roundCode } from '@/components/poster/boardParts'
import { NO_AVATAR } from '@/components/poster/houseBoard'
import type { HousePosterInfo } from '@/components/share/shareRecord'
import { NO_HOUSE_IMAGE } from '@/utils/images'

/** Stands in for the photo of a store that has none. */
const DRAWN_STORE = '/static/poster/store.png'

/** The store on a white card, and below it the agent with the code. */
export const storeBoard = ({ banner, title = '', avatar = '', name = '', mobile = '', qrcode }: HousePosterInfo): Box => ({
  width: 750, padding: [30, 0, 100, 0], background: 'linear-gradient(30deg, #2b85e4, #024c8a)',
  children: [
    {
      width: 670, margin: [0, 40], padding: 32, gap: 30, radius: 16, background: '#fff', shadow: { y: 20, blur: 58, color: 'rgba(0, 0, 0, 0.15)' },
      children: [
        { picture: banner && banner !== NO_HOUSE_IMAGE ? banner : DRAWN_STORE, width: 606 },
        line(title, 46, '#333333', { lines: 2 }),
      ],
    },
    {
      row: true, align: 'center', spread: 'between', margin: [72, 58, 0, 80],
      children: [
        {
          gap: 24,
          children: [
            {
              row: true, align: 'center', gap: 20,
              children: [
                { picture: avatar, fallback: NO_AVATAR, width: 92, radius: 46, border: { width: 5, color: '#fff' }, background: '#fff' },
                { width: 290, gap: 10, children: [line(name, 32, '#fff', { weight: 700 }), line(mobile, 32, '#fff', { weight: 700 })] },
              ],
            },
            line('---长按识别小程序码---', 28, '#f3f4f5'),
          ],
        },
        qrcode && roundCode(qrcode, 188),
      ],
    },
  ],
})
