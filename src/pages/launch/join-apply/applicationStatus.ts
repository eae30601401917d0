import type { CompanyApply } from '@/api/organisation'

interface StatusTag {
  text: string
  color: string
  textColor: string
}

const grey = { color: '#E9E9E9', textColor: '#404040' }

const decided: Record<string, StatusTag> = {
  PASS: { text: '已通过', color: '#E3F7EF', textColor: '#00A870' },
  REJECT: { text: '已拒绝', color: '#FFE9E9', textColor: '#F53F3F' },
  CANCEL: { text: '已取消', color: '#FFF1DE', textColor: '#D97300' },
}

/** While nothing is decided, a list also says whose turn it is. */
const waiting: Record<string, StatusTag> = {
  JOIN_COMPANY: { text: '申请中', color: '#E9EEFF', textColor: '#4C6DFE' },
  INVITE_JOIN_COMPANY: { text: '待通过', ...grey },
}

const underReview: StatusTag = { text: '待审核', ...grey }

export const detailStatus = ({ approvalStatus = '' }: CompanyApply): StatusTag => decided[approvalStatus] ?? underReview

export const listStatus = (application: CompanyApply): StatusTag =>
  decided[application.approvalStatus ?? ''] ?? waiting[application.approvalType ?? ''] ?? underReview
