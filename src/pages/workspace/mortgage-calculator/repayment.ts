import { twoDecimals, withoutNoise } from './figures'
import { COMBINED, loanKinds } from './loanTables'

/** What the form hands to the result page: amounts in 万, whole years, the annual rate as a fraction. */
export interface SingleRequest {
  money: number
  year: number
  lilv: number
}

/** A commercial part and one of the provident fund. */
export interface CombinedRequest {
  sdmoney: number
  sdyear: number
  sdlilv: number
  gjjmoney: number
  gjjyear: number
  gjjlilv: number
}

/** The loans of a request, the commercial one first; none when it can't be read. */
export function requestedLoans(title: string, request: Partial<SingleRequest & CombinedRequest>): SingleRequest[] {
  const { money, year, lilv, sdmoney, sdyear, sdlilv, gjjmoney, gjjyear, gjjlilv } = request
  const parts = title === loanKinds[COMBINED].name ? [[sdmoney, sdyear, sdlilv], [gjjmoney, gjjyear, gjjlilv]] : [[money, year, lilv]]
  const loans = parts.map((part) => part.map(Number)).map(([money, year, lilv]) => ({ money, year, lilv }))
  return loans.every(({ money, year, lilv }) => money >= 0 && year >= 1 && lilv >= 0) ? loans : []
}

/** The same payment every month, or the same part of the principal. In the order of the result page's tabs. */
export const EQUAL_INSTALMENTS = 0
export const EQUAL_PRINCIPAL = 1

/** One month, in yuan. */
export interface Instalment {
  payment: number
  principal: number
  interest: number
  /** Still owed afterwards. */
  remaining: number
}

export function instalmentsOf({ money, year, lilv }: SingleRequest, method: number): Instalment[] {
  const borrowed = money * 10_000
  const months = year * 12
  const rate = lilv / 12
  /** What a yuan due at the end loses until then; nothing without interest. */
  const discount = 1 - (1 + rate) ** -months
  const level = discount > 0 ? (borrowed * rate) / discount : borrowed / months

  let remaining = borrowed
  return Array.from({ length: months }, (_, month) => {
    const principal = method === EQUAL_PRINCIPAL ? borrowed / months : level * (1 + rate) ** (month - months)
    const interest = method === EQUAL_PRINCIPAL ? remaining * rate : level - principal
    remaining = Math.max(0, remaining - principal)
    return { payment: principal + interest, principal, interest, remaining }
  })
}

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)

/** The result page's figures, as it shows them. */
export function repaymentOf(loans: SingleRequest[], method: number) {
  const schedules = loans.map((loan) => instalmentsOf(loan, method))
  const paidIn = (month: number) => sum(schedules.map((schedule) => schedule[month].payment))
  return {
    firstPayment: twoDecimals(paidIn(0)),
    decrease: twoDecimals(paidIn(0) - paidIn(1)),
    loansTotal: withoutNoise(sum(loans.map(({ money }) => money))),
    interest: twoDecimals(sum(schedules.flat().map(({ interest }) => interest)) / 10_000),
    years: Math.max(...loans.map(({ year }) => year)),
    rows: schedules.length > 1 ? combinedRows(schedules) : singleRows(schedules[0]),
  }
}

const singleRows = (schedule: Instalment[]): string[][] =>
  schedule.map(({ payment, principal, interest, remaining }, month) =>
    [String(month + 1), ...[payment, principal, interest, remaining].map(twoDecimals)])

/** A part that has ended is paid with 0. The total is that of the payments as they are shown, so that a row adds up. */
function combinedRows(schedules: Instalment[][]): string[][] {
  return Array.from({ length: Math.max(...schedules.map(({ length }) => length)) }, (_, month) => {
    const payments = schedules.map((schedule) => twoDecimals(schedule[month]?.payment ?? 0))
    return [String(month + 1), twoDecimals(sum(payments.map(Number))), ...payments]
  })
}
