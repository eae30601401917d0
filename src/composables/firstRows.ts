import type { Page, PageQuery } from '@/api/types'
import { type ApiResponse, isSuccess } from '@/utils/request'

/** How many calls run at a time. */
const AT_ONCE = 5

/**
 * The first rows of a list, in one page where the platform sends one that long. From one that caps its pages the missing
 * rows come in pages of that size, several at a time.
 */
export async function firstRows<Row>(ask: (page: PageQuery) => Promise<ApiResponse<Page<Row>>>, count: number): Promise<ApiResponse<Page<Row>>> {
  const first = await ask({ pageNo: 1, pageSize: count })
  if (!isSuccess(first)) return first
  // The platform may have no page at all where there are no rows.
  const totalSize = Number(first.data?.totalSize) || 0
  const dataList = [...(first.data?.dataList ?? [])]
  const pageSize = dataList.length
  const pages = pageSize && Math.ceil(Math.min(count, totalSize) / pageSize)
  for (let next = 2; next <= pages; next += AT_ONCE) {
    const calls = Array.from({ length: Math.min(AT_ONCE, pages - next + 1) }, (_, index) => ask({ pageNo: next + index, pageSize }))
    for (const reply of await Promise.all(calls)) {
      if (!isSuccess(reply)) return reply
      dataList.push(...(reply.data?.dataList ?? []))
    }
  }
  return { ...first, data: { ...first.data, totalSize, dataList } }
}
