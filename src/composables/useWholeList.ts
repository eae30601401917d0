import type { ApiResponse } from '@/utils/request'
import { usePagedList } from './usePagedList'

interface WholeListOptions<Row, Query> {
  load: (query: Query) => Promise<ApiResponse<Row[]>>
  query?: () => Query
  refreshOn?: string | string[]
  ownsPage?: boolean
  immediate?: boolean
}

/** A list that the platform sends in one piece: to the page it is a paged list whose first page is all there is. */
export function useWholeList<Row extends object, Query extends object = object>({ load, ...options }: WholeListOptions<Row, Query>) {
  return usePagedList<Row, Query>({
    ...options,
    load: async (query) => {
      const { data, ...reply } = await load(query)
      const dataList = data ?? []
      return { ...reply, data: { dataList, totalSize: dataList.length } }
    },
  })
}
