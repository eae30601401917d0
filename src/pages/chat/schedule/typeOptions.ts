/** The kinds of entries in a schedule. */
export const typeOptions = [
  { value: 1, label: '日程', color: '#00A870' },
  { value: 2, label: '会议', color: '#F53F3F' },
  { value: 3, label: '任务', color: '#4C6DFE' },
  { value: 4, label: '其他' },
]
