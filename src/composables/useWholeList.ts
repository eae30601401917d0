import type { ApiResponse } from '@/utils/request'
import { usePagedList } from './usePagedList'

interface WholeListOptions<Row> {
  load: () => Promise<ApiResponse<Row[]>>
  refreshOn?: string | string[]
  ownsPage?: boolean
  immediate?: boolean
}

/** A list that the platform sends in one piece: to the page it is a paged list whose first page is all there is. */
export function useWholeList<Row extends object>({ load, ...options }: WholeListOptions<Row>) {
  return usePagedList<Row>({
    ...options,
    load: async () => {
      const { data, ...reply } = await load()
      const dataList = data ?? []
      return { ...reply, data: { dataList, totalSize: dataList.length } }
    },
  })
}
