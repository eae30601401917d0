import type { HousePayments, Outlay } from '@/api/expense'
import type { PaperRow } from '@/components/deal/PaperRows.vue'
import type { DictEntry } from '@/utils/dictionaries'

/** What becomes of an expense sheet, in the order of the list's tabs. */
export const expenseStatuses: Record<string, { label: string; color: string; ground: string }> = {
  INIT: { label: '待审核', color: '#27B148', ground: '#DDFAE4' },
  PAY: { label: '待支付', color: '#7A08FA', ground: '#EBF4FF' },
  CONFIRM: { label: '待确认', color: '#4C6DFE', ground: '#EBF4FF' },
  FINISH: { label: '已完成', color: '#8A7A00', ground: '#FFFFD2' },
  REJECT: { label: '已驳回', color: '#F5222D', ground: '#FFF1F0' },
  DISUSE: { label: '已作废', color: '#1F4E5F', ground: '#F4F7F7' },
  CANCEL: { label: '已取消', color: '#000000', ground: '#F5F5F5' },
}

/** What a house has cost and brought, in ten thousand yuan. Its expenses come in yuan. */
export function paymentRows({ priceTotal, agreementPrice, transactionPrice, outlayPrice }: HousePayments): PaperRow[] {
  const spent = (outlayPrice ?? 0) / 10_000
  const amount = (value: number | string | undefined) => (value ? `${value}万元` : '暂无')
  return [
    { label: '售卖金额：', value: `${priceTotal || '-'}万元` },
    { label: '收房合同金额：', value: amount(agreementPrice) },
    { label: '成交金额：', value: amount(transactionPrice) },
    { label: '支出金额：', value: amount(spent && spent.toFixed(5)) },
    ...(transactionPrice && agreementPrice ? [{ label: '预估盈利：', value: `${(transactionPrice - agreementPrice - spent).toFixed(5)}万元`, marked: true }] : []),
  ]
}

export interface ExpenseGroup {
  label: string
  sheets: Outlay[]
}

/** One group for each type that can be chosen, then those of types that no longer can. */
export function groupByType(sheets: Outlay[], types: DictEntry[]): ExpenseGroup[] {
  const groups = new Map(types.map(({ value, label }): [string, ExpenseGroup] => [value, { label, sheets: [] }]))
  for (const sheet of sheets) {
    const { outlayType = '', outlayTypeName = '' } = sheet
    if (!groups.has(outlayType)) groups.set(outlayType, { label: outlayTypeName, sheets: [] })
    groups.get(outlayType)!.sheets.push(sheet)
  }
  return [...groups.values()]
}
