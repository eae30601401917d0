import { onShow } from '@dcloudio/uni-app'
import type { Id } from '@/api/types'
import { usePagedList } from '@/composables/usePagedList'
import type { ApiResponse } from '@/utils/request'

const PAGE_SIZE = 10

/**
 * Who wants to work for the company. These lists count with "pageNum" and name no total: they go on until a page is not
 * full. They load again whenever their page shows.
 */
export function useApplications<Application extends { id: Id }>(ask: (page: { pageNum: number; pageSize: number }) => Promise<ApiResponse<Application[]>>) {
  const list = usePagedList<Application>({
    pageSize: PAGE_SIZE,
    load: async ({ pageNo, pageSize }) => {
      const { data, ...reply } = await ask({ pageNum: pageNo, pageSize })
      const dataList = data ?? []
      // Several pages may be asked for at a time, and fewer come.
      const isFull = dataList.length > 0 && dataList.length % PAGE_SIZE === 0
      return { ...reply, data: { dataList, totalSize: isFull ? Infinity : dataList.length } }
    },
    immediate: false,
  })
  onShow(list.refresh)
  return list
}
