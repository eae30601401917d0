/** What becomes of an application, in the order of the lists' tabs. */
export const approvalStatuses = [
  { code: 'INIT', name: '待审核', color: '#4C6DFE' },
  { code: 'PASS', name: '已通过', color: '#00B576' },
  { code: 'REJECT', name: '已拒绝', color: '#F5222D' },
  { code: 'CANCEL', name: '已取消', color: '#FCBC3B' },
] as const
