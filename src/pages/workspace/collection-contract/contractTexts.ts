import type { ZxdmAgreement } from '@/api/collectionContract'
import { getDays, type TimeValue } from '@/utils/dates'

interface ContractStatus {
  label: string
  color: string
  ground: string
  /** What the days of its tag are, on the contract's page and in lists. */
  day: string
  listDay?: string
}

const ended = { color: '#5A5A5A', ground: '#EAEAEA' }

export const contractStatuses: Record<string, ContractStatus> = {
  INIT: { label: '履约中', color: '#4C6DFE', ground: '#EBF4FF', day: '剩余' },
  RENEW: { label: '续约中', color: '#F5222D', ground: '#FFF1F0', day: '逾期' },
  FILLED: { label: '已成交', color: '#00B8A9', ground: '#DDFAE4', day: '成交', listDay: '售卖' },
  FINISH: { label: '已完成', color: '#27B148', ground: '#DDFAE4', day: '售卖' },
  LIFTED: { label: '已解约', ...ended, day: '解约' },
}
export const otherStatus = ended

/** Since a day that may be unknown. */
const since = (time: TimeValue, now: Date): number | string => getDays(time, now) || '-'

function daysOf({ status, endTime, transactionTime, finishTime, liftedTime }: Partial<ZxdmAgreement>, now: Date): number | string {
  if (status === 'INIT') return getDays(now, endTime)
  if (status === 'RENEW') return getDays(endTime, now)
  return since({ FILLED: transactionTime, FINISH: finishTime, LIFTED: liftedTime }[status ?? ''], now)
}

/** "剩余12天": how long a contract still runs, or what became of it since when. */
export function dayText(contract: Partial<ZxdmAgreement>, isInList = false, now = new Date()): string {
  const known = contractStatuses[contract.status ?? '']
  if (!known) return isInList ? '' : '天'
  return `${(isInList && known.listDay) || known.day}${daysOf(contract, now)}天`
}
