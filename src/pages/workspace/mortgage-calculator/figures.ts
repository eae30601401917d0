/** As it would be written by hand: 100.1 less 60 is 40.1, not 40.099999999999994. */
export const withoutNoise = (value: number): number => Number(value.toPrecision(14))

/** With two decimals; half a cent counts as a whole one. */
export const twoDecimals = (value: number): string => (Math.round(withoutNoise(value * 100)) / 100).toFixed(2)
