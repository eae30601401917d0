/** The platform's flags come as numbers and as text, and the text "0" is no yes. */
export const isOn = (flag: unknown): boolean => Number(flag) > 0
