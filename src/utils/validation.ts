const ID_CARD_WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
const ID_CARD_CHECKS = '10X98765432'

/** A mainland mobile number. */
export const isPhone = (text: string): boolean => /^1[3-9]\d{9}$/.test(text)

/** A mainland identity card: the old 15 digits, or 17 and their check character. */
export function isIdCard(text: string): boolean {
  if (/^\d{15}$/.test(text)) return true
  if (!/^\d{17}[\dXx]$/.test(text)) return false
  const sum = ID_CARD_WEIGHTS.reduce((total, weight, position) => total + weight * Number(text[position]), 0)
  return ID_CARD_CHECKS[sum % 11] === text[17].toUpperCase()
}
