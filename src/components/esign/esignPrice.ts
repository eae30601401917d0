import { isEmpty } from '@/components/form-controller/fieldValue'

/** From here on a number counts yuan; below, ten thousand of them. */
const LEAST_YUAN = 10_000

/** "1,280,000 元" or "350 万元": electronic contracts give their amounts in either. */
export function formatPrice(value: number | string | null | undefined): string {
  if (isEmpty(value)) return '-'
  const number = Number(value)
  if (Number.isNaN(number)) return String(value)
  if (number < LEAST_YUAN) return `${value} 万元`
  // A phone's engine may not know how numbers are grouped.
  const [whole, decimals] = String(Math.round(number * 1000) / 1000).split('.')
  return `${whole.replace(/\B(?=(\d{3})+$)/g, ',')}${decimals ? `.${decimals}` : ''} 元`
}
