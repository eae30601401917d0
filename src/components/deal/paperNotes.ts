import { listAgreementLogZxdmByPage } from '@/api/collectionContract'
import { listTransactionLogByPage } from '@/api/deal'
import { listOutlayLogByPage } from '@/api/expense'
import type { FollowUpLog, Id, LogPage, LogQuery } from '@/api/types'
import type { ApiResponse } from '@/utils/request'

/** What the company keeps on paper about a house: contracts with its owner, its sale, and what was spent on it. */
export type PaperKind = 'collection-contract' | 'deal-manage' | 'payment'

/** Reads what was noted on a paper. */
export function listNotes(kind: PaperKind, id: Id, page: LogQuery): Promise<ApiResponse<LogPage<FollowUpLog>>> {
  const query: LogQuery = { ...page, count7Flag: 1, logTypeList: ['FOLLOW_UP'] }
  if (kind === 'collection-contract') return listAgreementLogZxdmByPage({ id, ...query })
  if (kind === 'deal-manage') return listTransactionLogByPage({ transactionId: id, ...query })
  return listOutlayLogByPage({ projectId: id, ...query })
}
