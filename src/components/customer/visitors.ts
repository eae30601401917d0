/** How long a visitor stayed, in the largest whole unit. Pages differ in what stands before "毫秒" and before the others. */
export function formatStayDuration(milliseconds: number | undefined, beforeMilliseconds = '', beforeUnit = ''): string {
  if (!milliseconds) return '0秒'
  if (milliseconds < 1000) return `${milliseconds}${beforeMilliseconds}毫秒`
  if (milliseconds < 60_000) return `${Math.floor(milliseconds / 1000)}${beforeUnit}秒`
  if (milliseconds < 3_600_000) return `${Math.floor(milliseconds / 60_000)}${beforeUnit}分钟`
  return `${Math.floor(milliseconds / 3_600_000)}${beforeUnit}小时`
}

const colors: Record<string, string> = { 新用户: '#00a870', 老用户: '#4078e9', '': '#9aa1ad' }

/** New visitors are green, known ones blue, any others red. One of whom nothing is known is grey. */
export const visitorTypeColor = (visitorType?: string | null): string => colors[visitorType ?? ''] ?? '#f53f3f'
