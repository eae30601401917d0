import type { Box } from '@/components/poster/board'

/** The poster that a newcomer scans: the code hands the company's number to the page on which they apply. */
export const joinBoard = (companyCode: string | number, companyName = ''): Box => ({
  width: 686, padding: [64, 48, 56, 48], background: '#fff', align: 'center',
  children: [
    { text: `企业编号 : ${companyCode}`, size: 44, weight: 700, color: '#1f2329', align: 'center' },
    { width: 80, height: 8, radius: 4, background: '#4c6dfe', margin: [24, 0, 28, 0], children: [] },
    { text: companyName, size: 30, color: '#6b7280', align: 'center' },
    { text: '邀请企业员工一起加入高效沟通协作', size: 28, color: '#4c6dfe', align: 'center', margin: [16, 0, 32, 0] },
    { code: JSON.stringify({ type: 'company', info: companyCode }), width: 428 },
    { text: '扫一扫二维码申请加入企业', size: 26, color: '#9aa1ad', align: 'center', margin: [32, 0, 0, 0] },
  ],
})
