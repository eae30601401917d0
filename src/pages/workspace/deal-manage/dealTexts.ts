/** What becomes of a deal, in the order of the list's tabs. */
export const dealStatuses: Record<string, { label: string; color: string; ground: string }> = {
  AUDIT: { label: '待审核', color: '#27B148', ground: '#DDFAE4' },
  REVIEWED: { label: '已审核', color: '#4C6DFE', ground: '#EBF4FF' },
  REJECTED: { label: '被驳回', color: '#F5222D', ground: '#FFF1F0' },
  LIFTED: { label: '已解约', color: '#8A7A00', ground: '#FFFFD2' },
  COMPLETED: { label: '已完成', color: '#000000', ground: '#F5F5F5' },
}
