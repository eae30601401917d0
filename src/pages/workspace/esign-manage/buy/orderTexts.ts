import type { EsignQuotaOrder } from '@/api/esign'
import { isEmpty } from '@/components/form-controller/fieldValue'

/** With two decimals. A text that is no number stays what it is. */
export function formatAmount(amount: number | string | null | undefined): string {
  if (isEmpty(amount)) return '0.00'
  return Number.isNaN(Number(amount)) ? String(amount) : Number(amount).toFixed(2)
}

/** What was paid, or what is to be. */
export const amountOf = ({ actualAmount, payAmt }: EsignQuotaOrder): string => formatAmount(actualAmount ?? payAmt)

const colours: Record<string, { color: string; textColor: string }> = {
  PAID: { color: '#E8FFF3', textColor: '#00A870' },
  UNPAID: { color: '#FFF7E6', textColor: '#D46B08' },
}

export const statusTag = ({ payStatus = '', payStatusName }: EsignQuotaOrder) => ({ text: payStatusName || payStatus || '-', ...colours[payStatus] })
