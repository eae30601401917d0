/*
 * Sells electronic contracts to companies in packages and counts how many each may still make. An
 * order starts as UNPAID, and pay or cancel settles it through find, which lets nothing but unpaid
 * orders pass. The balance is never stored: it is worked out from the paid orders and from the
 * count of uses, which use raises by one.
 */
import { type Input, Refusal } from '../../api'
import { nextId, timeText } from '../../records'
import type { Member } from '../organisation'

const statusNames = { UNPAID: '待支付', PAID: '已支付', CANCELLED: '已取消' }

/** What a company ordered, to be paid by bank transfer. */
interface QuotaOrder {
  id: string
  companyId: string
  outTradeNo: string
  packageName: string
  /**
   * Starts as UNPAID and changes once: find turns away orders that are PAID or CANCELLED.
   */
  payStatus: keyof typeof statusNames
  /** Contracts that it brings. */
  quantity: number
  /** Yuan. */
  payAmt: number
  createTime: string
  payTime: string
}

const packages = [
  { id: '1', packageName: '体验套餐', packageDesc: '适合刚开始使用电子签约的门店', price: 49.5, quantity: 10 },
  { id: '2', packageName: '标准套餐', packageDesc: '', price: 450, quantity: 100 },
  { id: '3', packageName: '连锁套餐', packageDesc: '多门店共用', price: 2000, quantity: 500 },
]

/** Companies buy their electronic contracts in advance. */
export function createEsignQuota() {
  /** Newest first. */
  const orders: QuotaOrder[] = []
  // Contracts used up, by company id. A company that has used none has no entry and counts as 0.
  const used = new Map<string, number>()

  // Paid orders alone count: with orders of 100 and 10 paid, another unpaid and 4 contracts used,
  // this gives 110, 4 and 106.
  const of = (companyId: string) => {
    const totalQuantity = orders.filter((each) => each.companyId === companyId && each.payStatus === 'PAID').reduce((sum, each) => sum + each.quantity, 0)
    const usedQuantity = used.get(companyId) ?? 0
    return { totalQuantity, usedQuantity, remainQuantity: totalQuantity - usedQuantity }
  }
  const find = (outTradeNo: unknown): QuotaOrder => {
    const order = orders.find((each) => each.outTradeNo === String(outTradeNo))
    if (!order) throw new Refusal('订单不存在')
    if (order.payStatus !== 'UNPAID') throw new Refusal('订单已处理')
    return order
  }

  return {
    packages, orders, of,
    use(companyId: string): void {
      // Checked before counting: the last contract brings the rest to 0, and the next call is
      // refused with the count unchanged.
      if (of(companyId).remainQuantity <= 0) throw new Refusal('合同份数不足，请先购买')
      used.set(companyId, (used.get(companyId) ?? 0) + 1)
    },
    order({ companyId }: Member, { packageId, quantity }: Input) {
      const wanted = packages.find((each) => each.id === String(packageId))
      const count = Number(quantity)
      if (!wanted) throw new Refusal('套餐不存在')
      if (!Number.isInteger(count) || count < 1) throw new Refusal('请输入正确的购买数量')
      // One unpaid order at a time for a company: it must be paid or cancelled before the next.
      if (orders.some((each) => each.companyId === companyId && each.payStatus === 'UNPAID')) throw new Refusal('您有未完成的订单，请先处理后再下单')
      const id = nextId()
      const order: QuotaOrder = {
        id, companyId, outTradeNo: `QY${timeText().slice(0, 10).replaceAll('-', '')}${id}`, packageName: wanted.packageName, payStatus: 'UNPAID',
        quantity: wanted.quantity * count, payAmt: wanted.price * count, createTime: timeText(), payTime: '',
      }
      orders.unshift(order)
      return { outTradeNo: order.outTradeNo, amount: order.payAmt }
    },
    /** The transfer has arrived: the company can use what it ordered. */
    pay: (outTradeNo: string): void => void Object.assign(find(outTradeNo), { payStatus: 'PAID', payTime: timeText() }),
    cancel({ companyId }: Member, outTradeNo: unknown): void {
      const order = find(outTradeNo)
      if (order.companyId !== companyId) throw new Refusal('订单不存在')
      order.payStatus = 'CANCELLED'
    },
    // The company's id is left out, and actualAmount stays undefined until the order is paid.
    record: ({ companyId: _, ...order }: QuotaOrder) => ({
      ...order, payStatusName: statusNames[order.payStatus], payChannelName: '线下支付', actualAmount: order.payStatus === 'PAID' ? order.payAmt : undefined,
    }),
  }
}

export type EsignQuota = ReturnType<typeof createEsignQuota>
