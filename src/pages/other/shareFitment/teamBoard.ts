import type { UserInfo } from '@/api/account'
import { isEmpty } from '@/components/form-controller/fieldValue'
import { shownName } from '@/components/person/shownName'
import type { Box, PosterItem } from '@/components/poster/board'
import type { FitmentSharePoster } from '@/components/poster/fitmentPoster'
import { getImageList } from '@/utils/images'

const BANNER = '/static/poster/team.jpg'
const ORANGE = '#ff8a00'
const PALE = 'rgba(255, 255, 255, 0.8)'
const PANEL = { padding: 24, gap: 20, radius: 24, background: 'rgba(255, 255, 255, 0.1)' }
const BORDER = { width: 2, color: '#3b82f6' }

/** Who has never chosen how to be called goes by their certified name here. */
const nameOf = (user: Partial<UserInfo>): string => (isEmpty(user.companyUser?.profileNicknameShow) && user.realName) || shownName(user)

const contactLine = (label: string, value: string): PosterItem => ({
  row: true, gap: 16, align: 'center',
  children: [
    { width: 12, height: 12, radius: 6, background: ORANGE, children: [] },
    { text: `${label}：${value}`, size: 24, color: '#fff', grow: 1 },
  ],
})

/** Tells workers which company looks for them; its code leads to the team. */
export function teamBoard({ title, projectName, address, banner, description, cityName, name, phone, qrcode }: FitmentSharePoster, user: Partial<UserInfo>): Box {
  const contactPhone = phone || user.companyUser?.workPhone
  return {
    width: 680, padding: [40, 24, 24, 24], gap: 24, background: 'linear-gradient(180deg, #1e40af, #3b82f6)',
    children: [
      { text: title || '邀请加入装修团队', size: 60, weight: 700, color: '#fff', align: 'center' },
      {
        row: true, gap: 12, align: 'center', spread: 'center',
        children: [
          { picture: '/static/share/logo2.png', width: 36, radius: 8 },
          { text: 'Tessaro', size: 24, color: 'rgba(255, 255, 255, 0.9)' },
        ],
      },
      {
        ...PANEL, border: BORDER,
        children: [
          {
            row: true, gap: 20, align: 'center',
            children: [
              { text: '店', size: 36, weight: 700, color: '#fff', align: 'center', width: 72, height: 72, lineHeight: 72, radius: 36, background: ORANGE },
              {
                grow: 1, gap: 4,
                children: [
                  { text: projectName || '装修公司', size: 32, weight: 700, color: '#fff', lines: 2 },
                  { text: address || '暂无地址', size: 24, color: PALE, lines: 2 },
                ],
              },
            ],
          },
          { picture: banner ? getImageList(banner)[0] : BANNER, fallback: BANNER, height: 240, radius: 16 },
          { text: description || '诚邀您加入我们的装修团队，共同打造精品工程！', size: 28, color: '#fff' },
          cityName && { row: true, children: [{ text: cityName, size: 24, color: '#fff', padding: [6, 20], radius: 23, background: 'rgba(255, 255, 255, 0.15)' }] },
        ],
      },
      {
        ...PANEL, border: BORDER,
        children: [
          { text: '联系人信息', size: 28, weight: 700, color: '#fff' },
          contactLine('姓名', name || nameOf(user)),
          contactPhone && contactLine('电话', contactPhone),
        ],
      },
      {
        ...PANEL, align: 'center',
        children: [
          {
            width: 256, height: 256, padding: 16, radius: 24, background: '#fff', shadow: { y: 8, blur: 32, color: 'rgba(12, 28, 92, 0.24)' },
            children: [qrcode && { picture: qrcode, width: 224, fit: 'contain' }],
          },
          { text: '长按识别二维码加入团队', size: 24, color: PALE },
        ],
      },
    ],
  }
}
