import type { UserInfo } from '@/api/account'
import type { Box } from '@/components/poster/board'
import { line } from '@/components/poster/boardParts'
import { getEvaluatePosterTheme } from '@/datas/posterThemes'

const NAVY = 'rgba(18, 43, 136, 1)'

const step = (picture: string, text: string): Box => ({
  grow: 1, align: 'center',
  children: [
    { width: 104, height: 104, padding: 26, radius: 52, background: 'rgba(255, 255, 255, 0.17)', children: [{ picture, width: 52 }] },
    { text, size: 30, weight: 700, color: 'rgba(255, 255, 255, 0.8)', margin: [24, 0, 0, 0] },
  ],
})

/** Invites owners to have their house valued. */
export function evaluateBoard(code: string, { companyUser }: Partial<UserInfo>): Box {
  const { posterFooterIcon, posterHeaderCss } = getEvaluatePosterTheme(companyUser?.clientAgent)
  return {
    width: 750, background: '#fff',
    children: [
      {
        ...posterHeaderCss, align: 'center',
        children: [
          {
            width: 560, height: 50, spread: 'center', background: 'linear-gradient(90deg, rgba(255, 255, 255, 0), rgba(255, 255, 255, 0.24), rgba(255, 255, 255, 0))',
            children: [line('海量真实交易数据·精准评估透明定价', 26, '#fff', { align: 'center' })],
          },
          { text: '不知道房子值多少钱？', size: 64, weight: 700, color: '#fff', margin: [38, 0, 0, 0] },
          {
            width: 600, height: 810, margin: [54, 0, 0, 0], radius: 24, background: '#fff', align: 'center',
            children: [
              { width: 160, height: 24, margin: [24, 0, 0, 0], radius: 12, background: NAVY, children: [] },
              {
                width: 520, height: 40, margin: [48, 0, 0, 0], spread: 'center', background: 'linear-gradient(180deg, rgba(42, 171, 239, 0), rgba(42, 171, 239, 0.3))',
                children: [line('长按识别二维码 加入联卖', 44, '#030363', { weight: 700, align: 'center' })],
              },
              {
                width: 544, height: 46, margin: [48, 0, 0, 0], radius: 23, background: 'rgba(42, 171, 239, 1)', spread: 'center',
                children: [line('专业评估丨全网推广丨专人服务', 24, '#fff', { align: 'center' })],
              },
              {
                width: 440, height: 440, margin: [48, 0, 0, 0], padding: 40, radius: 32, background: '#fff', border: { width: 12, color: 'rgba(227, 239, 254, 1)' },
                children: [{ picture: code, width: 360 }],
              },
              { picture: posterFooterIcon, width: 224, height: 24, margin: [32, 0, 34, 0] },
            ],
          },
          { text: '—— 专注快速卖房的代理平台 ——', size: 40, weight: 700, color: '#fff', margin: [48, 0, 0, 0] },
          {
            row: true, width: 750, margin: [48, 0, 82, 0],
            children: [
              step('/static/poster/grid1.png', '在线提交预约'), step('/static/poster/grid2.png', '免费上门评估'), step('/static/poster/grid3.png', '全城中介售卖'),
            ],
          },
        ],
      },
    ],
  }
}
