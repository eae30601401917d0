import type { Page } from '@/api/types'
import type { ApiResponse } from '@/utils/request'
import { usePagedList } from './usePagedList'

interface WholeListOptions<Row, Query> {
  load: (query: Query) => Promise<ApiResponse<Row[]>>
  query?: () => Query
  refreshOn?: string | string[]
  ownsPage?: boolean
  immediate?: boolean
}

/** All rows as a first page that is all there is. */
export function asPage<Row>({ data, ...reply }: ApiResponse<Row[]>): ApiResponse<Page<Row>> {
  const dataList = Array.isArray(data) ? data : []
  return { ...reply, data: { dataList, totalSize: dataList.length } }
}

/** The reply of an endpoint that sends the bare list: only a refusal of its comes in an envelope. */
export async function enveloped<Row>(call: Promise<Row[]>): Promise<ApiResponse<Row[]>> {
  const data = await call
  return { code: Array.isArray(data) ? 200 : 500, data }
}

/** A list that the platform sends in one piece: to the page it is a paged list whose first page is all there is. */
export function useWholeList<Row extends object, Query extends object = object>({ load, ...options }: WholeListOptions<Row, Query>) {
  return usePagedList<Row, Query>({
    ...options,
    // Some of these endpoints can page, too: they would send ten rows and no more.
    load: async ({ pageNo: _no, pageSize: _size, ...query }) => asPage(await load(query as unknown as Query)),
  })
}
