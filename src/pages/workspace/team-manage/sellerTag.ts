import type { TeamSeller } from '@/api/seller'

const trust: Partial<Record<string, { text: string; color: string }>> = {
  0: { text: '未信任', color: '#333333' },
  1: { text: '已信任', color: '#4C6DFE' },
}

/** What stands below a member's picture: whether the company trusts them (type "1"), or whether they are an agent. */
export function sellerTag({ sellerLevel, isAgent }: TeamSeller, type: string) {
  if (type === '1') return trust[String(sellerLevel)]
  return isAgent ? { text: '经纪人', color: '#FC5757' } : { text: '非经纪人', color: '#333333' }
}

/** What a member has done for the company's houses. */
export const activityText = ({ followUpNumber, shareClickNumber, inviteNum }: TeamSeller): string =>
  `带看${followUpNumber ?? 0}次 | 曝光${shareClickNumber ?? 0}次 | 邀请${inviteNum ?? 0}人`
