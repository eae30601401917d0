import type { Box } from '@/components/poster/board'
import type { FitmentSharePoster } from '@/components/poster/fitmentPoster'
import { NO_AVATAR } from '@/components/poster/houseBoard'
import { getImageList, NO_HOUSE_IMAGE } from '@/utils/images'

const PALE = 'rgba(255, 255, 255, 0.9)'

const fact = (label: string, value: string): Box => ({
  row: true,
  children: [{ text: label, size: 28, color: '#8a93a3', width: 140 }, { text: value, size: 28, color: '#1f2329', grow: 1 }],
})

/** Shows an owner what is being done to their house; its code lets them look on from home. */
export function ownerBoard({ banner, projectName, address, startTime, duration, avatar, name, phone, qrcode }: FitmentSharePoster): Box {
  return {
    width: 750, padding: [48, 32, 20, 32], background: 'linear-gradient(135deg, rgb(59, 130, 254), rgb(78, 46, 254))',
    children: [
      { text: '您的房屋装修进度', size: 32, weight: 600, color: '#fff', align: 'center' },
      { text: '装修进度查看', size: 56, weight: 700, color: '#fff', align: 'center' },
      { text: '实时了解您的房屋装修进展，见证家的完美蜕变', size: 28, color: PALE, align: 'center', margin: [8, 0, 36, 0] },
      {
        padding: 40, gap: 16, radius: 20, background: '#fff', shadow: { y: 16, blur: 48, color: 'rgba(12, 28, 92, 0.24)' },
        children: [
          {
            children: [
              { picture: getImageList(banner)[0], fallback: NO_HOUSE_IMAGE, height: 280, radius: 16 },
              {
                text: '施工中', size: 24, weight: 700, color: '#fff', padding: [8, 24], radius: 25, background: 'rgba(76, 175, 80, 0.9)',
                place: { top: 20, right: 20 },
              },
            ],
          },
          { text: projectName || '您的房屋', size: 40, weight: 700, color: '#1f2329', lines: 2, margin: [8, 0, 0, 0] },
          fact('房屋地址:', address || '房屋地址'),
          fact('开工时间:', startTime || '暂无'),
          fact('预计工期:', duration || '暂无'),
          {
            row: true, gap: 24, align: 'center', padding: 24, margin: [12, 0, 0, 0], radius: 16, background: 'linear-gradient(135deg, #f7f8fb, #eceff5)',
            children: [
              { picture: avatar ? getImageList(avatar)[0] : '', fallback: NO_AVATAR, width: 88, radius: 44, border: { width: 4, color: '#fff' } },
              {
                grow: 1, gap: 4,
                children: [
                  { text: name || '项目负责人', size: 32, weight: 700, color: '#1f2329', lines: 1 },
                  phone && { text: phone, size: 26, color: '#6b7280' },
                ],
              },
            ],
          },
        ],
      },
      {
        row: true, gap: 24, align: 'center', padding: [36, 8, 28, 8],
        children: [
          {
            grow: 1, gap: 8,
            children: [
              { text: '扫码查看装修进度', size: 36, weight: 700, color: '#fff' },
              { text: '实时了解装修日志、接收进度通知', size: 26, color: PALE },
            ],
          },
          { width: 192, height: 192, padding: 16, radius: 20, background: '#fff', children: [qrcode && { picture: qrcode, width: 160, radius: 12 }] },
        ],
      },
    ],
  }
}
