const units: Record<string, string> = { year: '年', month: '月', date: '日', hour: '时', minute: '分', second: '秒' }

/** How the wheels of the kit's date pickers are labelled. */
export const withUnit = (column: string, value: string): string => value + (units[column] ?? '')
