import { onShow } from '@dcloudio/uni-app'
import type { CompanyApply } from '@/api/organisation'
import { useRecord } from '@/composables/useRecord'
import { queryRecord } from '@/utils/navigation'
import type { ApiResponse } from '@/utils/request'

/** The application that a page was opened with. It may be decided meanwhile: whenever the page shows, the list tells how it stands. */
export function useApplication(data: string | undefined, list: () => Promise<ApiResponse<CompanyApply[]>>) {
  const known = queryRecord<CompanyApply | undefined>(data, undefined)
  const { record: application, refresh } = useRecord(async () => {
    const reply = await list()
    return { ...reply, data: reply.data?.find(({ id }) => String(id) === String(known?.id)) ?? known }
  }, known)
  onShow(refresh)
  return { application, refresh }
}
