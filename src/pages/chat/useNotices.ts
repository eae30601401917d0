import { onShow } from '@dcloudio/uni-app'
import { computed } from 'vue'
import type { ChatMessage } from '@/api/message'
import type { Id } from '@/api/types'
import { useRecord } from '@/composables/useRecord'
import { decodeContent } from '@/utils/chatContent'
import { pageUrl } from '@/utils/navigation'
import type { ApiResponse } from '@/utils/request'

/** Somebody asks the user for a decision. */
export interface Approval {
  approvalType?: string
  id?: Id
}

/** Where the user decides. */
export const approvalUrl = ({ approvalType, id }: Approval): string | undefined => ({
  ADD_FRIEND_APPLY: pageUrl('/pages/contact/friend-new/index', { id }),
  JOIN_COMPANY: '/pages/workspace/enterprise-manage/member-join/apply/index',
}[approvalType ?? ''])

/** The platform's notices of one kind, loaded anew each time the page shows. None of them counts as unread from then on. */
export function useNotices<Content extends object>(load: () => Promise<ApiResponse<ChatMessage[]>>, clearUnread: () => void) {
  const { record, status, reason, reload, refresh } = useRecord(async () => {
    const { data, ...reply } = await load()
    return { ...reply, data: data ?? [] }
  })
  onShow(() => {
    clearUnread()
    void refresh()
  })
  /** Without anything in its content where that is no record. */
  const notices = computed(() => record.value?.map(({ id, createTime, content }) =>
    ({ id, createTime, content: Object(decodeContent(content)) as Partial<Content> })))
  return { notices, status, reason, reload }
}
