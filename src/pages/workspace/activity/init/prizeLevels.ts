const levels = ['一等奖', '二等奖', '三等奖', '四等奖', '五等奖', '特等奖', '参与奖']

/** What a prize can be called. One that came after all of these keeps its name among them. */
export const levelOptions = (current: string) =>
  (levels.includes(current) || !current ? levels : [...levels, current]).map((level) => ({ label: level, value: level }))

/** The first level that no prize has yet. */
export function nextLevel(used: string[]): string {
  const free = levels.find((level) => !used.includes(level))
  if (free) return free
  let number = used.length + 1
  while (used.includes(`${number}等奖`)) number++
  return `${number}等奖`
}
