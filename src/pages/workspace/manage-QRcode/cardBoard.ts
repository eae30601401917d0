import type { UserInfo } from '@/api/account'
import type { Box } from '@/components/poster/board'
import { getCardPosterTheme } from '@/datas/posterThemes'

/** The company's card. */
export function cardBoard(code: string, { companyUser }: Partial<UserInfo>): Box {
  const { companyShortName = '', clientAgent } = companyUser ?? {}
  const { posterIcon1, posterIcon2, posterHeaderCss } = getCardPosterTheme(clientAgent)
  return {
    width: 750, background: '#fff',
    children: [
      {
        ...posterHeaderCss,
        children: [
          {
            padding: [0, 40, 118, 40], align: 'center',
            children: [
              { text: companyShortName, size: 56, weight: 700, color: '#fff', align: 'center' },
              { text: '长按识别二维码查看详情', size: 28, color: '#fff', margin: [28, 0, 0, 0] },
              {
                width: 400, height: 464, margin: [40, 0, 0, 0], radius: 24, background: '#fff', align: 'center',
                children: [
                  { picture: code, width: 320, margin: [40, 0, 0, 0] },
                  { picture: posterIcon1, width: 300, height: 32, margin: [40, 0, 0, 0] },
                ],
              },
            ],
          },
          { padding: [40, 0], background: '#fff', align: 'center', children: [{ picture: posterIcon2, width: 320, height: 86 }] },
        ],
      },
    ],
  }
}
