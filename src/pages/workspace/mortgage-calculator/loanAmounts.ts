import { withoutNoise } from './figures'

/** Amounts are in 万. The provident fund lends no more than this. */
export const FUND_CEILING = 225
export const CEILING_MESSAGE = '目前苏州公积金贷款总额度不超过225万'

/** The two parts of a combined loan, and what the user has to know about them. */
interface Parts {
  fundPrice: number
  loansPrice: number
  message?: string
}

/** The provident fund's part never exceeds the total, and the commercial part is what it leaves. */
function split(loansTotal: number, wanted: number, message?: string): Parts {
  const fundPrice = withoutNoise(Math.min(wanted, loansTotal))
  return { fundPrice, loansPrice: withoutNoise(loansTotal - fundPrice), message }
}

/** After the provident fund's part was typed. */
export function splitByFund(loansTotal: number, fundPrice: number): Parts {
  if (fundPrice > FUND_CEILING) return split(loansTotal, FUND_CEILING, CEILING_MESSAGE)
  return split(loansTotal, fundPrice, fundPrice > loansTotal ? '公积金金额超过贷款总额' : undefined)
}

/** After the commercial part was typed. One above the total is taken back. */
export function splitByCommercial(loansTotal: number, { fundPrice, loansPrice }: Parts): Parts {
  if (loansPrice > loansTotal) return split(loansTotal, fundPrice, '商贷金额超过贷款总额')
  const rest = loansTotal - loansPrice
  return rest > FUND_CEILING ? split(loansTotal, FUND_CEILING, CEILING_MESSAGE) : split(loansTotal, rest)
}

/** What a bank lends on a house; the ratio is in tenths of its price. */
export const amountOfHouse = (housePrice: number, loansRatio: number): number => withoutNoise((housePrice * loansRatio) / 10)
