import type { OptionList } from '@/datas/types'

/** In the order of the tabs. The name travels to the result page as its title. */
export const loanKinds = [{ name: '商业贷款' }, { name: '组合贷款' }, { name: '公积金贷款' }]
export const COMMERCIAL = 0
export const COMBINED = 1
export const FUND = 2

export const BY_AMOUNT = 0
export const BY_HOUSE_PRICE = 1
export const calculationWays: OptionList<number> = [{ value: BY_AMOUNT, label: '按贷款总额' }, { value: BY_HOUSE_PRICE, label: '按房屋总价' }]

export const loanYears = (): OptionList<number> => Array.from({ length: 30 }, (_, index) => ({ value: index + 1, label: `${index + 1}年` }))

/** Percent a year by name: two names may stand for the same rate. */
type Rates = Readonly<Record<string, number>>

export const rateOptions = (rates: Rates): OptionList<string> => Object.keys(rates).map((name) => ({ value: name, label: name }))

export const BASE_RATE = 1
export const LPR = 2
export const rateModes: OptionList<number> = [{ value: BASE_RATE, label: '按旧版基准利率' }, { value: LPR, label: '按LPR' }]

export const commercialRates: Readonly<Record<number, Rates>> = {
  [BASE_RATE]: {
    '旧版基准利率82折(4.018%)': 4.018,
    '旧版基准利率95折(4.655%)': 4.655,
    '旧版基准利率(4.9%)': 4.9,
  },
  [LPR]: {
    '3.65%(LPR-20基点)': 3.65,
    '3.85%(LPR+0基点)': 3.85,
    '4.45%(LPR+60基点)': 4.45,
    '4.55%(LPR+70基点)': 4.55,
    '4.93%(LPR+108基点)': 4.93,
    '5.05%(LPR+120基点)': 5.05,
  },
}
export const usualRateNames: Readonly<Record<number, string>> = { [BASE_RATE]: '旧版基准利率(4.9%)', [LPR]: '3.85%(LPR+0基点)' }

export const fundRates: Rates = {
  '最新基准利率(2.85%)': 2.85,
  '2套5年以上利率(3.325%)': 3.325,
  '首套5年内利率(2.35%)': 2.35,
  '首套5年以上利率(2.85%)': 2.85,
}
