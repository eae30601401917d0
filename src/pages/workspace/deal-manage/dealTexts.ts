import type { ZxdmTransaction } from '@/api/deal'
import type { PaperPerson } from '@/components/deal/PaperPeople.vue'

/** What becomes of a deal, in the order of the list's tabs. */
export const dealStatuses: Record<string, { label: string; color: string; ground: string }> = {
  AUDIT: { label: '待审核', color: '#27B148', ground: '#DDFAE4' },
  REVIEWED: { label: '已审核', color: '#4C6DFE', ground: '#EBF4FF' },
  REJECTED: { label: '被驳回', color: '#F5222D', ground: '#FFF1F0' },
  LIFTED: { label: '已解约', color: '#8A7A00', ground: '#FFFFD2' },
  COMPLETED: { label: '已完成', color: '#000000', ground: '#F5F5F5' },
}

/** What is wanted of the owner's and the buyer's papers. */
export const scansHint = '（房产证、身份证、户口本、结婚证等...）'

/** Who sells and who buys, with their fields of a deal. */
export const parties = [
  { whose: '业主', name: 'ownerName', phone: 'ownerPhone', idCard: 'ownerIdcard' },
  { whose: '客户', name: 'customName', phone: 'customPhone', idCard: 'customIdcard' },
] as const

/** Who had a part in the deal, from the house's first record to its sale. */
export function peopleOf(deal: ZxdmTransaction): PaperPerson[] {
  const publisher = { avatar: deal.publishUserAvatar, name: deal.publishNickname, id: deal.publishCompanyUserId }
  return [
    { label: '录房人', ...publisher },
    { label: '收房人', avatar: deal.agreementUserAvatar, name: deal.agreementUserName, id: deal.agreementCompanyUserId },
    { label: '代理人', avatar: deal.agentUserAvatar, name: deal.agentUserName, id: deal.agentCompanyUserId },
    { label: '成交录入人', ...publisher },
    { label: '成交人', avatar: deal.transactionUserAvatar, name: deal.transactionNickname, id: deal.transactionCompanyUserId },
  ]
}
