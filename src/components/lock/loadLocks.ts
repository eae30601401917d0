import { listLock, type LockInfo } from '@/api/lock'
import type { Page } from '@/api/types'
import type { ApiResponse } from '@/utils/request'

interface LockRows extends Partial<Page<LockInfo>> {
  records?: LockInfo[]
}

/** A page of the company's locks. The rows come as `dataList`, as `records` or with nothing around them. */
export async function loadLocks(query: Parameters<typeof listLock>[0]): Promise<ApiResponse<Page<LockInfo>>> {
  const { data, ...reply } = await listLock(query)
  const { dataList, records, totalSize = 0 }: LockRows = Array.isArray(data) ? { dataList: data } : (data ?? {})
  return { ...reply, data: { dataList: dataList ?? records ?? [], totalSize } }
}
